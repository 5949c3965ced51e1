/** The form of everything the lessons read, tell and solve. The files themselves are content. */

/** One text to retell: a whole short story, a part of a longer work, or the whole work once more. */
export interface Story {
  /** "w3-" and the work's slug; "-p1", "-p2" … on parts, "-bonus" on the retelling of the whole work. */
  id: string;
  title: string;
  /** The work's series. */
  author: string;
  /** One line under the mission's title. */
  desc: string;
  text: string;
  /** What a full retelling covers; the home server scores against it. */
  facts: string[];
  /** Asks for one moment a retelling may leave out. */
  missQ: string;
  /** Difficulty, 1 to 4. */
  level: number;
  /** Position in the library, from 0. */
  order: number;
  /** Number of the part, on parts only. */
  part?: number;
  /** On parts and on the retelling of the whole work. */
  parts_total?: number;
  bonus?: true;
  /** Other words a child may use; read by the home server's scorer. */
  aliases?: Record<string, string[]>;
  /** Groups of words for each fact: it counts as told when one word of every group is heard. Read by the scorer. */
  keywords?: (string[][] | null)[];
}

/** A work of the library as its writer keeps it (stories/<slug>.ts); stories.ts makes the records out of it. */
export interface Work {
  /** The title in Latin letters: names the file, the records and their recordings. Never change it later. */
  slug: string;
  title: string;
  /** Its series, like «Лес у конечной»: shown in the place of an author, and a shelf that a child can complete. */
  series: string;
  level: 1 | 2 | 3 | 4;
  /** One telling is a whole short story; two and more are the parts of a longer one. */
  parts: Telling[];
  /** Longer works only: the request to retell all of it, and what a full retelling covers. */
  whole?: Telling;
}

/** One text to listen to and retell. */
export interface Telling {
  /** One line for each paragraph. */
  text: string;
  facts: Fact[];
  missQ: string;
  /** Word of the text: other words a child may say for it, with spaces between. Only `whole` goes without. */
  aliases?: Record<string, string>;
}

/**
 * «Что …», alone or followed by groups of words with spaces between: of each group one word must be heard, in any form.
 * A verb without a prefix also stands for those with one: «летел» is heard in «прилетел». But «улетел» and «прилетел»
 * are different words.
 */
export type Fact = string | readonly [statement: string, ...groups: string[]];

/** A short text about the person on a reward card. */
export interface CardStory {
  /** "pl-" or "ar-" and the name. */
  id: string;
  /** The card it raises, as the rewards tables name it. */
  card: string;
  title: string;
  author: string;
  desc: string;
  text: string;
  facts: string[];
  keywords?: Story['keywords'];
  missQ: string;
  level: number;
  club?: string;
  sources?: string[];
}

/** What the story and retelling screens can work with. */
export type ActiveStory = (Story | CardStory) & Partial<Pick<Story, 'part' | 'bonus'>> & { card?: string };

/** A text to read aloud against the clock. */
export interface ReadingText {
  /** "rd-" and the title's slug. */
  id: string;
  title: string;
  author: string;
  text: string;
  words: number;
  /** 1 to 4: how fast a child of that grade reads it. */
  level: number;
}

/** A word problem: text, whole answer, worked solution. */
export interface Problem {
  t: string;
  a: number;
  s: string;
}

/** Which recording covers which stretch of a story ("story.json" in the story's audio folder). */
export interface NarrationManifest {
  id: string;
  title: string;
  author: string;
  part: number | null;
  /** Display name of the voice. */
  voice: string;
  sentences: NarrationPiece[];
}

export interface NarrationPiece {
  file: string;
  text: string;
  /** First character in the story's text and length, in 16-bit units. */
  start: number;
  len: number;
  /** Seconds of audio. */
  dur: number;
  /** When each word is heard, in order. Without them the words are lit evenly over the piece. */
  cues?: Cue[];
}

/** A word's first character in the story's text, and the second of its piece at which it begins. */
export type Cue = [character: number, second: number];

import type { Fact, Story } from './types';

/** The facts of a text as its record has them: what they say, and beside it the words that tell each one. */
export function factsOf(facts: readonly Fact[]): Pick<Story, 'facts' | 'keywords'> {
  const keywords = facts.map((fact) =>
    typeof fact === 'string' ? null : fact.slice(1).map((group) => group.split(' ')),
  );
  return {
    facts: facts.map((fact) => (typeof fact === 'string' ? fact : fact[0])),
    ...(keywords.some(Boolean) && { keywords }),
  };
}

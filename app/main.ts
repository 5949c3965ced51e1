// The child's app starts here, from top to bottom; afterwards it only answers taps, timers, the network and messages.

import './shell/page.css';
import { wireFingers } from '../shared/fingers';
import { sleep } from '../shared/time';
import { finishReset, initWorld, wireConsole } from './address';
import { wireBackButtons } from './back';
import { loadCardStories } from './career/card-stories';
import { renderCareer } from './career/panel/panel';
import { loadRewardVoices } from './career/voice';
import { wireGamesHost } from './game-buttons';
import { g3PhotosBack } from './games/portfolio/photos';
import { g3WeekHome } from './games/week/week';
import { wireHome } from './home/home';
import { activateDue, resumeUnfinishedStory } from './lessons/library';
import { pickRuVoice } from './lessons/narration/narration';
import { resumeLesson } from './lessons/resume';
import { initSchedule } from './lessons/schedule';
import { loadNarration, wireLessons } from './lessons/start';
import { SCREENS } from './record-changed';
import { wireRewards } from './reward-buttons';
import { wireAlbum } from './shell/album/album';
import { linkFromAddress, wireCodes } from './shell/family/codes';
import { deleteAgain } from './shell/family/delete';
import { wireFamily } from './shell/family/family';
import { logConsent } from './shell/family/guest';
import { drawEmblems, wireGates } from './shell/gates/gates';
import { wireNickname } from './shell/gates/nickname';
import { instructionAudio, stopInstruction } from './shell/narrator';
import { __shownAt, $, onShow, wireScreens } from './shell/page';
import { loadMascot } from './shell/pet/mascot';
import { takeLasting, wirePull } from './shell/record/pull';
import { loadState, wirePageHide } from './shell/record/state';
import { prepareAudio } from './shell/sound';
import { wireToast } from './shell/toast';
import { checkAppUpdate, hintCabinet, wireCabinet, wireNotices, wireServerField } from './shell/update/update';
import { reportStart } from './shell/usage';
import { renderChallenge, renderWallet, wireWallet } from './shell/wallet/wallet';
import { redrawWorld, wireWorld } from './world';

finishReset();
loadState();
wirePageHide();
wirePull(SCREENS);

wireScreens();
wireFingers();
wireBackButtons();
wireWallet();
wireToast();
wireHome();
// A spoken line of the careers may go on over their screens and home; any other stops when its screen is left.
onShow((id) => {
  const careers = id === 's-home' || $(id)?.classList.contains('rw3-screen');
  if (id !== 's-retell' && !(instructionAudio?.__rw3 && careers)) stopInstruction();
});
// Last week's card greets the child who stays on home.
onShow((id) => {
  if (id === 's-home') setTimeout(g3WeekHome, 700, __shownAt);
});

void loadNarration();
void loadCardStories();
wireServerField();
reportStart();
wireNotices();
wireCabinet();
// If the app was killed soon after the phone changed hands, only the lasting store knows whose the phone is. No new
// family is made before that store has answered: it would replace the right one. The limit is for browsers whose store
// never answers.
const taken = deleteAgain().then(takeLasting);
const known = Promise.race([taken, sleep(20_000)]);
wireFamily(known);
wireCodes();
drawEmblems();
// Before the first save: a device with a stored record counts as a known child's, and offers no choice of worlds.
wireGates(redrawWorld);
wireLessons();

loadMascot();
wireAlbum();
wireWorld();
wireConsole();
void loadRewardVoices();
wireRewards();
wireGamesHost();

initWorld();
renderWallet();
renderCareer();
initSchedule();
// From the built-in library: the file may be slow.
resumeUnfinishedStory();
activateDue();
renderChallenge();
const resumed = taken.then(resumeLesson);
void taken.then(g3PhotosBack);

void logConsent();
void checkAppUpdate();
linkFromAddress(known);
pickRuVoice();
hintCabinet();
wireNickname();
// Every button works now. The starting picture stays a little longer, so that a child who is about to be led back to an
// unpaid lesson doesn't begin another one.
void Promise.race([resumed, sleep(5000)]).then(() => {
  $('starting')?.remove();
  // After the screen has been painted.
  setTimeout(prepareAudio, 200);
});

// The parent's page: what a child did, how it reads and retells, and the devices that belong to it.
import './parent.css';
import { addChild, makeLinkCode } from './children';
import { firstTexts, loadAllInner } from './dashboard';
import { $, keep, showGate } from './page';
import { loadAll, wireRefresh } from './refresh';
import { PK } from './requests';
import { loadTitles } from './retell';
import { parentStartup, wireSignIn } from './sign-in';

wireRefresh({ load: loadAllInner, clear: firstTexts });
wireSignIn();
$('btn-refresh').onclick = async () => {
  $('btn-refresh').textContent = 'Обновляю…';
  await loadAll();
  $('btn-refresh').textContent = 'Обновить';
};
$('btn-link').onclick = () => void makeLinkCode();
$('kid-form').onsubmit = (event) => {
  event.preventDefault();
  void addChild();
};

/** Tokens arrive behind the #, which no server sees, and leave the address at once. Returns the one that signs in. */
function takeTokens(): string {
  const arrived = new URLSearchParams(location.hash.slice(1));
  const connect = arrived.get('connect');
  if (connect) keep('zw_connect', connect);
  if (location.hash) history.replaceState(null, '', location.pathname);
  return arrived.get('login') ?? '';
}

const login = takeTokens();
if (!PK()) showGate();
void loadTitles().then(() => parentStartup(login));
// A mailed link may be opened in a tab that already shows the page.
window.addEventListener('hashchange', () => void parentStartup(takeTokens()));
setInterval(() => void loadAll(), 30_000);

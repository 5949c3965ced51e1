import './world.css';
import { G3 } from '../core/g3';
import { football } from './football';
import { rivodezod } from './rivodezod';

export function defineWorlds(): void {
  G3.defineWorld('football', football);
  G3.defineWorld('rivodezod', rivodezod);
}

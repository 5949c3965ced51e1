// The start of the games page: hangs every module on the page's root object, in the order they build
// on each other, and begins. Games and their sheets come later, as scripts of their own.
import { assign } from '../shared/values';
import '../shared/styles/tokens.css';
import '../shared/styles/parts.css';
import { audio } from './core/audio/engine';
import { rhythm } from './core/audio/rhythm';
import { seq } from './core/audio/seq';
import { voice } from './core/audio/voice';
import { COMMON } from './core/common';
import { G3 } from './core/g3';
import { gfx } from './core/gfx/gfx';
import { hub } from './core/hub/hub';
import { hud } from './core/hud/hud';
import { bot } from './core/input/bot';
import { input } from './core/input/input';
import { juice } from './core/juice';
import { loop } from './core/loop';
import { meta } from './core/meta';
import { quality } from './core/quality';
import { screens } from './core/screens/screens';
import { shell } from './core/shell/round';
import { start } from './core/shell/start';
import { MANIFEST } from './manifest';
import { defineWorlds } from './world/index';

assign(G3, { loop, quality, input, bot, juice, gfx, audio, voice, seq, rhythm, meta });
assign(G3, { COMMON, screens, hud, shell, start, hub });
Object.assign(window, { MANIFEST });
defineWorlds();
void G3.start();

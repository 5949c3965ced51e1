// The six goals, in the order of the catalogue.
import { CHIP } from './goals/chip';
import { HEADER } from './goals/header';
import { LONG_SHOT } from './goals/long-shot';
import { RUN } from './goals/run';
import { SLALOM } from './goals/slalom';
import { VOLLEY } from './goals/volley';

globalThis.FB_LEGEND = { goals: [RUN, CHIP, LONG_SHOT, HEADER, VOLLEY, SLALOM] };

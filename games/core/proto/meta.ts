// Loaded by the page only when no app stands behind it.
import { assign } from '../../../shared/values';
import type { G3Root } from '../types';
import { standaloneModel } from './standalone';

declare const G3: G3Root;

assign(G3.meta, standaloneModel(G3.meta, G3.meta._p, G3.params));

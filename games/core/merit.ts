// What decides a round's medal, as the child reads it: points, a match in percent, or a trial's conditions.
import type { Trial } from '../kit/contract';
import { COMMON } from './common';
import type { Run } from './shell/types';
import { box, pic } from './ui';
import { util } from './util';

export const meritText = ({ merit }: Pick<Run, 'merit'>, n: number): string =>
  merit === null ? util.fmt(Math.round(n)) : `${Math.floor(n)} %`;

/** The conditions in pictures; those that were met shine. */
export const conditions = ({ conds }: Trial, className: string, met?: readonly boolean[] | null): HTMLElement =>
  box(
    className,
    ...conds.slice(0, 3).map(({ icon }, i) => box(`cond ${met?.[i] ? 'is-met' : ''}`, pic(icon || COMMON.spark))),
  );

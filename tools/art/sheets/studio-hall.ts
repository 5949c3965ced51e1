// Where a look is shown: the jury and the runways.
import { jurySheet } from '../studio/jury';
import { runways } from '../studio/runways';

export const sheets = [jurySheet];
export const pictures = runways;

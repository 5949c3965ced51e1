// The built pages must run in web views of 2020 (Chromium 80). The type check knows the language of that year, but not
// what browsers have added to pages and styles since: none of it may stand in the scripts and styles that are shipped.
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, inject, test } from 'vitest';

/** What those browsers lack, and what would break the pages there. What is used only where it exists isn't listed. */
const SCRIPTS =
  /\.(?:replaceChildren|randomUUID|checkVisibility|getAnimations|commitStyles|finished|showPopover|requestSubmit|setHTMLUnsafe|contentBoxSize|createConicGradient|letterSpacing|fontKerning|aria[A-Z]\w+)\b|\b(?:structuredClone\(|CompressionStream|AbortSignal\.)/g;
/** A rule with an unknown selector is dropped whole; an unknown property or unit leaves its place empty. */
const STYLES =
  /:(?:is|where|has|user-valid|user-invalid|modal|popover-open)\b|:not\([^()]*,|[{;](?:inset|aspect-ratio|translate|rotate|scale|margin-inline|padding-inline|inset-\w+|container(?:-type)?|content-visibility|animation-timeline|accent-color)\s*:|@(?:layer|container|property|scope|starting-style)\b|\d(?:dv|sv|lv)(?:h|w|min|max)\b|\dcq\w+|\b(?:oklch|oklab|lch|lab|color-mix|light-dark|round|sin|cos|linear)\(/g;
const GAP = /\{[^{}]*[{;](?:row-|column-)?gap:[^{}]*/g;

const site = inject('site').dir;
const files = readdirSync(site, { recursive: true, encoding: 'utf8' }).filter((file) => !file.includes('assets'));

const found = (ending: string, find: (text: string) => string[]): string[] =>
  files
    .filter((file) => file.endsWith(ending))
    .flatMap((file) => [...new Set(find(readFileSync(join(site, file), 'utf8')))].map((what) => `${file}: ${what}`));

test('scripts call nothing that old web views lack', () => {
  expect(found('.js', (text) => text.match(SCRIPTS) ?? [])).toEqual([]);
});

test('styles say nothing that old web views cannot read', () => {
  expect(found('.css', (text) => text.match(STYLES) ?? [])).toEqual([]);
  // Space between boxes works in grids only.
  const flexGaps = (text: string) => (text.match(GAP) ?? []).filter((rule) => !/display:(?:inline-)?grid/.test(rule));
  expect(found('.css', flexGaps)).toEqual([]);
  // They know no `focus-visible`, and ring whatever is tapped unless told not to.
  const isRinged = (file: string) => !readFileSync(join(site, file), 'utf8').includes(':focus{outline:none}');
  expect(files.filter((file) => file.endsWith('.css') && isRinged(file))).toEqual([]);
});

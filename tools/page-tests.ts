// Before the page tests: one build and one home server for all of them.
import 'vitest';
import type { TestProject } from 'vitest/node';
import { openSite, type Site } from './browser';

declare module 'vitest' {
  interface ProvidedContext {
    /** What a page test hands to `openPage`. */
    site: Omit<Site, 'close'>;
  }
}

export default async function setup(project: TestProject): Promise<() => Promise<void>> {
  const { close, ...site } = await openSite();
  project.provide('site', site);
  return close;
}

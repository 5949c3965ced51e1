// Before the page tests: one build and one home server for all of them.
import 'vitest';
import type { TestProject } from 'vitest/node';
import { onPath } from '../server/run';
import { findShell, install, openSite, SHELL, type Site } from './browser';

declare module 'vitest' {
  interface ProvidedContext {
    /** What a page test hands to `openPage`. */
    site: Omit<Site, 'close'>;
  }
}

export default async function setup(project: TestProject): Promise<() => Promise<void>> {
  // With the whole browser the tests take twice as long, and all of the processor.
  if (!process.env.CHROMIUM && !onPath(SHELL)) install(SHELL);
  findShell();
  const { close, ...site } = await openSite();
  project.provide('site', site);
  return close;
}

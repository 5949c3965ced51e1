// The phone app around the page offers `AndroidBridge`. In a plain browser it is absent, and every call may fail:
// the app works without it either way. What else the phone app must do: native.md.

/** All times are milliseconds since 1970: a `long` in Java. */
interface Bridge {
  /** Tells the home server's address, for the shell's own checks: at start, and when a parent changes it. It has no
   *  slash at its end. "" means the address set in the build, which the next start tells. */
  setSyncServer(address: string): void;
  /** At start and after each paid lesson: the shell may remind a child who has long told nothing. 0: no lesson yet. */
  reportActivity(lastActivity: number, firstStart: number): void;
  /** The installed build; a greater one on the server is offered to the parent. */
  appVersionCode(): number | string;
  /** Whether the shell may show notices: "on", "off" (forbidden in the phone's settings) or "ask". */
  updateNotifyState(): string;
  /** Asks for the permission, or opens the settings after a refusal; then the shell calls `zwUpdNoteRefresh()`. */
  askUpdateNotify(): void;
  /** Asks for the permission to record: after the parent's consent, and when a recording was refused. The page waits
   *  for no answer: the child taps «Проверить снова». */
  askMic(): void;
  /** Opens the app's page in the phone's settings. */
  openMicSettings(): void;
}

function bridge(): Partial<Bridge> | undefined {
  return (window as { AndroidBridge?: Partial<Bridge> }).AndroidBridge;
}

export function hasNative(method?: keyof Bridge): boolean {
  const shell = bridge();
  return !!shell && (!method || typeof shell[method] === 'function');
}

/** Calls one method of the phone app; undefined when it is missing or fails. */
export function native<M extends keyof Bridge>(
  method: M,
  ...args: Parameters<Bridge[M]>
): ReturnType<Bridge[M]> | undefined {
  try {
    // Called on the object itself: the web view refuses its methods when they are detached.
    const shell = bridge() as Record<string, ((...given: unknown[]) => unknown) | undefined> | undefined;
    return shell?.[method]?.(...args) as ReturnType<Bridge[M]> | undefined;
  } catch {
    return undefined;
  }
}

// The phone app around the page offers `AndroidBridge`. In a plain browser it is absent, and every call may fail:
// the app works without it either way.

interface Bridge {
  setSyncServer(address: string): void;
  reportActivity(lastActivity: number, firstStart: number): void;
  appVersionCode(): number | string;
  updateNotifyState(): string;
  askUpdateNotify(): void;
  askMic(): void;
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

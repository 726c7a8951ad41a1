import { type Context, type ReactNode, use, useState } from "react";

/** Wraps a sheet's content in a provider with the screen's current value. */
type ContextBridge = (content: ReactNode) => ReactNode;

/** Hooks that read the screen's contexts, one for each shared context. */
const bridgeHooks: (() => ContextBridge)[] = [];

/**
 * Makes a screen's context available in its sheets. Sheets are rendered outside all screens, so by default they have only the
 * contexts of the whole app:
 *
 *     export const SlipContext = shareWithSheets(createContext(emptySlip));
 */
export function shareWithSheets<Value>(Bridged: Context<Value>) {
  bridgeHooks.push(() => {
    const value = use(Bridged);
    return (content) => <Bridged value={value}>{content}</Bridged>;
  });
  return Bridged;
}

/** Returns a function that wraps a sheet's content in all shared contexts. */
export function useSheetContexts(): ContextBridge {
  // The same hooks are called on every render, as React requires. A context that is added later would also add a provider, and so
  // remount the open sheet's content.
  const [initialHooks] = useState(() => [...bridgeHooks]);
  const bridges = initialHooks.map((callHook) => callHook());
  return (content) => bridges.reduce((wrapped, bridge) => bridge(wrapped), content);
}

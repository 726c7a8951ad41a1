import { type Context, type ReactNode, use, useState } from "react";

/** Wraps content that is rendered elsewhere in providers of the current values. */
type ContextBridge = (content: ReactNode) => ReactNode;

const readers: (() => ContextBridge)[] = [];

/**
 * Makes a screen's context available in its sheets. Sheets are rendered outside all screens, so by default they have only the
 * contexts of the whole app:
 *
 *     export const SlipContext = shareWithSheets(createContext(emptySlip));
 */
export function shareWithSheets<Value>(Bridged: Context<Value>) {
  readers.push(() => {
    const value = use(Bridged);
    return (content) => <Bridged value={value}>{content}</Bridged>;
  });
  return Bridged;
}

/** Used by the sheets only. */
export function useSheetContexts(): ContextBridge {
  // A context that is added later would add a provider, and so remount the open sheet's content.
  const [initialReaders] = useState(() => [...readers]);
  const bridges = initialReaders.map((read) => read());
  return (content) => bridges.reduce((inside, bridge) => bridge(inside), content);
}

import { Children, type PropsWithChildren, type ReactNode, useDeferredValue, useEffect, useState } from "react";
import { View, type ViewProps } from "react-native";

const DELAY_MS = 500;

type DelayedProps = PropsWithChildren<{ before?: ReactNode }>;

/**
 * Shows its children after half a second, so that a loading message doesn't flash when the content arrives sooner.
 * Until then it shows `before`.
 */
export function DelayedContent({ before = null, children }: DelayedProps) {
  const [isDelayOver, setIsDelayOver] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setIsDelayOver, DELAY_MS, true);
    return () => clearTimeout(timer);
  }, []);
  return isDelayOver ? children : before;
}

/**
 * Renders its children at low priority, so that a scrolling list doesn't wait for them. `style` must set their size, to
 * reserve the space.
 */
export function DeferredContent({ children, ...view }: ViewProps) {
  const isDue = useDeferredValue(true, /* initialValue */ false);
  return <View {...view}>{isDue ? children : null}</View>;
}

type ProgressiveProps = { first: number; children: ReactNode };

/** Renders the `first` children at once, and the rest at low priority. */
export function ProgressiveContent({ first, children }: ProgressiveProps) {
  const all = Children.toArray(children);
  return all.slice(0, useDeferredValue(all.length, first));
}

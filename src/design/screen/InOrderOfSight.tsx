import { Children, type ReactNode, useDeferredValue } from "react";

type Props = {
  /** As many as are in sight at first. */
  first: number;
  children: ReactNode;
};

/** Draws what is in sight at once, and the rest when that is there. */
export function InOrderOfSight({ first, children }: Props) {
  const all = Children.toArray(children);
  return all.slice(0, useDeferredValue(all.length, first));
}

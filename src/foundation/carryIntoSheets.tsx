import { type Context, type ReactNode, use, useState } from "react";

/** Provides an element drawn elsewhere with what was read here. */
type Carry = (content: ReactNode) => ReactNode;

const readers: (() => Carry)[] = [];

/**
 * Lets sheets read a context as it stands where they are written. They are drawn outside all screens, so without this
 * they know only what is provided around the whole app:
 *
 *     export const SlipContext = carryIntoSheets(createContext(emptySlip));
 */
export function carryIntoSheets<Value>(Named: Context<Value>) {
  readers.push(() => {
    const value = use(Named);
    return (content) => <Named value={value}>{content}</Named>;
  });
  return Named;
}

/** For the sheets. */
export function useCarriedContexts(): Carry {
  // A context that is named later would bring another provider, and so start the open sheet's content anew.
  const [named] = useState(() => [...readers]);
  const carried = named.map((read) => read());
  return (content) => carried.reduce((inside, carry) => carry(inside), content);
}

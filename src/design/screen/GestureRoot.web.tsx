import type { PropsWithChildren } from "react";

/** The browser's first screen loads without Gesture Handler, so components that need gestures bring their own root. */
export const GestureRoot = ({ children }: PropsWithChildren) => children;

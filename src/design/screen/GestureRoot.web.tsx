import type { PropsWithChildren } from "react";

/** The browser's first screen loads without Gesture Handler. */
export const GestureRoot = ({ children }: PropsWithChildren) => children;

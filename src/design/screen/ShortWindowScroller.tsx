import type { PropsWithChildren } from "react";

/** On phones, screens always have the height that a number pad needs. */
export const ShortWindowScroller = ({ children }: PropsWithChildren<{ step?: unknown }>) => children;

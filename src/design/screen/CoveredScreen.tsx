import type { PropsWithChildren } from "react";

/** On phones the navigation kit freezes covered screens itself. */
export const CoveredScreen = ({ children }: PropsWithChildren<{ isCovered: boolean }>) => children;

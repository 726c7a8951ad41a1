import type { PropsWithChildren } from "react";

/** On phones React Navigation freezes covered screens itself. */
export const CoveredScreen = ({ children }: PropsWithChildren<{ isCovered: boolean }>) => children;

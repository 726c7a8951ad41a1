import type { CoveredScreenProps } from "./CoveredScreen.types";

/** On phones the navigation kit freezes covered screens by itself. */
export const CoveredScreen = ({ children }: CoveredScreenProps) => children;

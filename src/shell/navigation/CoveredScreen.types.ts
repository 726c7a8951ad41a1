import type { PropsWithChildren } from "react";

/** A screen of the root stack that draws nothing while another hides it, and is as it was when it shows again. */
export type CoveredScreenProps = PropsWithChildren<{ isCovered: boolean }>;

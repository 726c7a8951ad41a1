import type { Theme } from "../../../design/tokens/theme";

type Space = keyof Theme["spacing"];

/** Large on the bet's own screen, small on the picture to share. */
export type BetSelectionVariant = "s" | "l";

type Measures = {
  /** Of the line above an icon. */
  stubHeight: number;
  /** Of the line that leads on to the next event. */
  connectorLeft: number;
  connectorHeight: number;
  textTopOfFirst: Space;
  textTop: Space;
  railLeft: Space;
  iconSize: number;
  strikedDotSize: number;
};

export const betSelectionItemStyle: Record<BetSelectionVariant, Measures> = {
  s: {
    stubHeight: 6,
    connectorLeft: 11,
    connectorHeight: 16,
    textTopOfFirst: "s12",
    textTop: "s8",
    railLeft: "s4",
    iconSize: 16,
    strikedDotSize: 10.5,
  },
  l: {
    stubHeight: 14,
    connectorLeft: 17,
    connectorHeight: 32,
    textTopOfFirst: "s20",
    textTop: "s16",
    railLeft: "s8",
    iconSize: 20,
    strikedDotSize: 14.5,
  },
};

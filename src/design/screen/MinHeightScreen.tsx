import { Screen, type ScreenProps } from "./Screen";
import { ShortWindowScroller } from "./ShortWindowScroller";

type Props = ScreenProps & {
  /** The current step, if the screen has several. Each starts at the top. */
  step?: unknown;
  /** Whether a banner lies between the amount and the number pad. They need a higher window then. */
  hasBanner?: boolean;
};

/** The frame of a screen that needs some height, for a number pad or several buttons. In a shorter window it scrolls as a whole. */
export const MinHeightScreen = ({ step, hasBanner, ...screen }: Props) => (
  <ShortWindowScroller step={step} hasBanner={hasBanner}>
    <Screen {...screen} />
  </ShortWindowScroller>
);

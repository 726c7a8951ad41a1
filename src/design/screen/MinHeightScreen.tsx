import { Screen, type ScreenProps } from "./Screen";
import { ShortWindowScroller } from "./ShortWindowScroller";

type Props = ScreenProps & {
  /** The current step, if the screen has several. Each starts at the top. */
  step?: unknown;
};

/** The frame of a screen that needs some height, for a number pad or several buttons. In a shorter window it scrolls as a whole. */
export const MinHeightScreen = ({ step, ...screen }: Props) => (
  <ShortWindowScroller step={step}>
    <Screen {...screen} />
  </ShortWindowScroller>
);

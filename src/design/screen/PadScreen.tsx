import { Screen, type ScreenProps } from "./Screen";
import { ShortWindowScroller } from "./ShortWindowScroller";

type Props = ScreenProps & {
  /** The current step, if the screen has several. Each starts at the top. */
  step?: unknown;
};

/** The frame of a screen with a number pad. */
export const PadScreen = ({ step, ...screen }: Props) => (
  <ShortWindowScroller step={step}>
    <Screen {...screen} />
  </ShortWindowScroller>
);

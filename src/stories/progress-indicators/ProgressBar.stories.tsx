/*
 * Covers the states of a pick's progress bar: won, lost, tied, void, running and not started. The
 * stories start from one of two bases with a line of 20 and no result, and add a value and, where
 * it is settled, a result.
 */
import { Progressbar } from "../../picks/entries/Progressbar";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryMeta } from "../story";

type ProgressbarStory = Story<typeof Progressbar>;

export default {
  title: "Components/ProgressIndicators/ProgressBarVariants",
  component: Progressbar,
  argTypes: {
    result: { options: [null, "WIN", "LOSS", "VOID"] },
    outcome: { options: ["MORE", "LESS"] },
    voidType: { options: [null, "TIE", "REVIVE"] },
  },
  decorators: [getStyledDecorator({ height: 4, margin: 20 })],
} satisfies StoryMeta<typeof Progressbar>;

/**
 * `as const` keeps "MORE" and null as literal types, so that the args fit the component's narrower
 * props.
 */
const more = { max: 20, result: null, outcome: "MORE", voidType: null } as const;
const less = { ...more, outcome: "LESS" } as const;

/**
 * With LESS, staying under the line wins: 15 is below 20.
 */
export const ProgressBarWinLess: ProgressbarStory = { args: { ...less, value: 15, result: "WIN" } };
/**
 * The value may pass `max`: 22 against 20 wins for MORE and, further down, loses for LESS.
 */
export const ProgressBarWinMore: ProgressbarStory = { args: { ...more, value: 22, result: "WIN" } };
export const ProgressBarLossMore: ProgressbarStory = { args: { ...more, value: 15, result: "LOSS" } };
export const ProgressBarLossLess: ProgressbarStory = { args: { ...less, value: 22, result: "LOSS" } };
/** The value equals the line, but the pick counts as lost: a tie that is void would have the void type "TIE". */
export const ProgressBarTie: ProgressbarStory = { args: { ...less, value: 20, result: "LOSS" } };
export const ProgressBarVoided: ProgressbarStory = { args: { ...less, value: 20, result: "VOID" } };
export const ProgressBarStarted: ProgressbarStory = { args: { ...more, value: 10 } };
export const ProgressBarProgressNoScore: ProgressbarStory = { args: { ...more, value: 0 } };
/**
 * Null means that there is no value yet, unlike the 0 above, which is a real score.
 */
export const ProgressBarProgressNotStarted: ProgressbarStory = { args: { ...more, value: null } };
/**
 * Has the same null value as the story above, and only `loading` tells the two apart.
 */
export const ProgressBarProgressLoading: ProgressbarStory = { args: { ...more, value: null, loading: true } };

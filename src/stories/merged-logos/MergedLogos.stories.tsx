/*
 * Pairs six sets of props from the mocks module with stories of the merged logos, shown over a
 * dark mask. The stories hold no data of their own, so a change to a mock changes the story that
 * uses it.
 */
import { common } from "../../design/tokens/common";
import { MergedLogos } from "../../sports/logos/MergedLogos";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryMeta } from "../story";
import * as mocks from "./mergedLogosMocks";

export default {
  title: "Components/MergedLogos/variants",
  component: MergedLogos,
  decorators: [getStyledDecorator(common.backgroundColorDarkMask)],
} satisfies StoryMeta<typeof MergedLogos>;

type LogosStory = Story<typeof MergedLogos>;

export const MergedLogosWithoutFallback: LogosStory = { args: mocks.withoutFallback };
export const MergedLogosWithFallback: LogosStory = { args: mocks.withFallback };
/**
 * Here `getLogoColors` sets the fallback flag itself, whereas the story above forces the flag
 * while the real team colours stay in place.
 */
export const MergedLogosWithFallbackWithoutTeamColors: LogosStory = { args: mocks.withFallbackWithoutTeamColors };
export const MergedLogosPlayer: LogosStory = { args: mocks.mergedLogosPlayer };
export const MergedLogosTeams: LogosStory = { args: mocks.mergedLogosTeams };
export const MergedLogosTeamNames: LogosStory = { args: mocks.mergedLogosTeamNames };

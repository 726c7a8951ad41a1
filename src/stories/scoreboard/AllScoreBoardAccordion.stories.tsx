/*
 * Hands the ScoreBoardAccordion stories to generateAllStories and exports the result as one story.
 * Padding and the dark background come from the decorator here, so the story function returns
 * storiesComponent without a wrapper.
 */
import { common } from "../../design/tokens/common";
import { ScoreBoardAccordion } from "../../sports/scoreboard/ScoreBoardAccordion";
import { getStyledDecorator } from "../decorators";
import { generateAllStories } from "../generateAllStories";
import type { StoryMeta } from "../story";
import * as accordions from "./ScoreBoardAccordion.stories";

export default {
  title: "Components/ScoreBoard/ScoreBoardAccordion",
  decorators: [getStyledDecorator([common.padding, common.backgroundColorDarkMask])],
} satisfies StoryMeta;

const { storiesComponent } = generateAllStories(accordions, ScoreBoardAccordion);

export const AllScoreBoardAccordions = () => storiesComponent;

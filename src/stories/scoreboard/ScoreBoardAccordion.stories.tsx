/*
 * Shows ScoreBoardAccordion with basketball and baseball breakdowns, in live, finished and
 * pre-game forms. The stories spread the same two teams into their args and take their score
 * columns from the breakdowns module. Titles and match details are fixed texts that nothing here
 * derives from the scores.
 */
import { Text } from "../../design/primitives/Text";
import { common } from "../../design/tokens/common";
import { ScoreBoardAccordion } from "../../sports/scoreboard/ScoreBoardAccordion";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryMeta } from "../story";
import { baseball, baseballTotals, basketball, liveBasketball, total } from "./breakdowns";

export default {
  title: "Components/ScoreBoard/ScoreBoardAccordion",
  component: ScoreBoardAccordion,
  decorators: [
    getStyledDecorator([common.flex, common.paddingVertical, common.backgroundColorDarkMask, common.paddingHorizontal]),
  ],
} satisfies StoryMeta<typeof ScoreBoardAccordion>;

type ScoreBoardStory = Story<typeof ScoreBoardAccordion>;

/**
 * Spread first in the args, so a story can replace a team value by setting it afterwards. The icon
 * paths have the form that mockTeam builds: code BOS with #008348 and #FFFFFF gives
 * BOS-008348-FFFFFF.
 */
const teams = {
  homeTeamIcon: "/services/pictures/teams/BOS-008348-FFFFFF.svg",
  homeTeamColor: "#008348",
  homeTeamShortCode: "BOS ",
  awayTeamIcon: "/services/pictures/teams/NY-006CB4-F58426.svg",
  awayTeamColor: "#006CB4",
  awayTeamShortCode: "NY",
};

/**
 * The final column is written by hand and must follow the breakdown: 13 + 15 + 8 + 9 = 45 away and
 * 20 + 10 + 12 + 10 = 52 home.
 */
export const BasicBasketballScoreBoardAccordion: ScoreBoardStory = {
  args: {
    ...teams,
    breakdown: basketball,
    finalScoreColumns: [total("T", 45, 52)],
    backgroundColor: "gray6",
    eventTitle: "NY 20 @ BOS 13",
  },
};

/**
 * Only two periods have scores, so the totals stop there: 13 + 15 = 28 away and 20 + 10 = 30 home.
 */
export const BasicLiveBasketballScoreBoardAccordion: ScoreBoardStory = {
  args: {
    ...teams,
    breakdown: liveBasketball,
    finalScoreColumns: [total("T", 28, 30)],
    matchDetails: "2nd, 15:00",
    isLive: true,
    backgroundColor: "gray6",
    eventTitle: "NY 20 @ BOS 13",
  },
};

export const BasicBaseballScoreBoardAccordion: ScoreBoardStory = {
  args: {
    ...teams,
    breakdown: baseball,
    finalScoreColumns: baseballTotals,
    matchDetails: "Top 2, 2 Outs",
    isLive: true,
    activePeriodIndex: 8,
    backgroundColor: "gray6",
    eventTitle: "NY 20 @ BOS 13",
  },
};

/** Shows long `matchDetails`, which are those of football. The scores are the baseball game's. */
export const BasicFootballScoreBoardAccordion123: ScoreBoardStory = {
  args: {
    ...teams,
    breakdown: baseball,
    finalScoreColumns: baseballTotals,
    matchDetails: "2nd, 15:00, 2nd & 20, SAC 20 longer text more more",
    isLive: true,
    activePeriodIndex: 8,
    backgroundColor: "gray6",
    eventTitle: "NY 20 @ BOS 13",
  },
};

export const PickemPreGameScoreBoardAccordion: ScoreBoardStory = {
  args: {
    ...teams,
    breakdown: baseball,
    finalScoreColumns: baseballTotals,
    matchDetails: "Top 2, 2 Outs",
    isLive: false,
    eventTitle: "NY @ BOS • Today, 4:30 PM",
  },
};

export const PickemFinalScoreBoardAccordion: ScoreBoardStory = {
  args: {
    ...teams,
    breakdown: basketball,
    finalScoreColumns: [total("T", 45, 52)],
    matchDetails: "Top 2, 2 Outs",
    isLive: false,
    activePeriodIndex: 8,
    eventTitle: "NY 11 @ BOS 15 • Final",
  },
};

/**
 * The title is an element here, not a string, so the gallery marks it as set in code and offers no
 * JSON to edit. Its first text stands in braces because JSX would drop the space at the end of the
 * line.
 */
export const PickemLiveScoreBoardAccordionWithNodeTitle: ScoreBoardStory = {
  args: {
    ...teams,
    breakdown: liveBasketball,
    finalScoreColumns: [total("T", 28, 30)],
    matchDetails: "2nd, 15:00",
    isLive: true,
    backgroundColor: "gray6",
    eventTitle: (
      <>
        {"NE @ NYJ • "}
        <Text variant="bodySmall" color="red">
          3rd Qtr, 10:00
        </Text>
      </>
    ),
  },
};

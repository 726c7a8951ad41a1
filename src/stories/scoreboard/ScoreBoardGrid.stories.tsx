/*
 * Draws several ScoreBoardGrids below one another in a single story, each under its own title.
 * Section supplies the teams and background, and the story supplies periods, details and totals.
 * The breakdowns run from four columns to thirteen, with both short and long match details.
 */
import { ScoreBoardGrid, type ScoreBoardGridProps } from "../../sports/scoreboard/ScoreBoardGrid";
import type { Story, StoryMeta } from "../story";
import { Title } from "../Title";
import { baseball, baseballTotals, column, liveBasketball, total } from "./breakdowns";

export default {
  title: "Components/ScoreBoard/ScoreBoardGrid",
  component: ScoreBoardGrid,
} satisfies StoryMeta<typeof ScoreBoardGrid>;

/**
 * Takes the title out so that it doesn't reach the grid. The remaining props are spread last, so a
 * caller can replace a default such as the background colour.
 */
const Section = ({ title, ...grid }: ScoreBoardGridProps & { title: string }) => (
  <>
    <Title text={title} alignCenter />
    <ScoreBoardGrid
      homeTeamIcon="/services/pictures/teams/BOS-008348-FFFFFF.svg"
      homeTeamShortCode="BOS"
      awayTeamIcon="/services/pictures/teams/NY-006CB4-F58426.svg"
      awayTeamShortCode="NY"
      backgroundColor="gray6"
      {...grid}
    />
  </>
);

/**
 * Shared by four grids, so the same long text is seen beside 9, 13, 5 and 9 period columns.
 */
const longDetails = "Top 2, 2 Outs longer text here even longer goes to infinity";

/**
 * A story's own render is preferred to the file's component. Totals are written by hand and must
 * be kept in step with the columns: the hockey ones add up to 3 + 1 + 5 + 2 + 1 = 12 away and 3 +
 * 1 + 5 + 2 + 2 = 13 home.
 */
export const ScoreBoardGridTemplates: Story<typeof ScoreBoardGrid> = {
  render: () => (
    <>
      <Section
        title="BasicBasketballScoreBoardGrid"
        breakdown={liveBasketball}
        matchDetails="2nd, 15:00"
        finalScoreColumns={[total("T", 28, 30)]}
      />
      <Section
        title="BasicBaseballScoreBoardGrid"
        breakdown={baseball}
        matchDetails="Top 2, 2 Outs"
        finalScoreColumns={baseballTotals}
      />
      <Section
        title="BasicBaseballScoreBoardGrid"
        breakdown={baseball}
        matchDetails={longDetails}
        finalScoreColumns={baseballTotals}
      />
      <Section
        title="BaseballOvertimeScoreBoardGrid"
        breakdown={[...baseball, ...["10", "11", "12", "13"].map((inning) => column(inning))]}
        matchDetails={longDetails}
        finalScoreColumns={baseballTotals}
      />
      <Section
        title="HockeyShootoutsScoreBoardGrid"
        breakdown={[column("1", 3, 3), column("2", 1, 1), column("3", 5, 5), column("OT", 2, 2), column("SO", 1, 2)]}
        matchDetails={longDetails}
        finalScoreColumns={[total("T", 12, 13)]}
      />
      <Section
        title="FootballOvertimeScoreBoardGrid"
        breakdown={[
          column("1", 3, 3),
          column("2", 1, 1),
          column("3", 5, 5),
          column("4", 1, 1),
          column("OT", 2, 2),
          column("2OT", 1, 1),
          column("3OT", 1, 1),
          column("4OT", 1, 1),
          column("5OT", 1, 2),
        ]}
        matchDetails={longDetails}
        finalScoreColumns={[total("T", 16, 17)]}
      />
    </>
  ),
};

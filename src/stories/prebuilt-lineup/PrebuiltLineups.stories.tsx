import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import type { Outcome } from "../../foundation/graphql/enumerations";
import type { Projection } from "../../picks/events/events";
import { aLine, aPlayer } from "../../picks/gallery/records";
import { PicksLineup } from "../../picks/lineups/card/PicksLineup";
import type { FeaturedLineup } from "../../picks/lineups/featuredLineups";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryFile } from "../story";

export default {
  title: "Components/PrebuiltLineups",
  component: PicksLineup,
  argTypes: { addLineup: { action: "pressed" } },
  decorators: [getStyledDecorator([common.flex, { backgroundColor: designSystem.colors.gray8 }])],
} satisfies StoryFile<typeof PicksLineup>;

type LineupPick = FeaturedLineup["entry"]["picks"][number];

const aPick = (lastName: string, outcome: Outcome, projection: Projection): LineupPick => ({
  __typename: "PickOutput",
  eventId: "123",
  eventDate: "2024-06-22T17:00Z",
  eventStatus: "SCHEDULED",
  league: "NBA",
  sport: "BASKETBALL",
  teamId: "123",
  teamName: null,
  teamColor: null,
  secondaryTeamColor: null,
  currentValue: null,
  result: null,
  voidType: null,
  player: aPlayer({ id: lastName, firstName: "Player", lastName }),
  outcome,
  projection,
});

const goals = { key: "GOALS", label: "Goals", name: "Goals" };
const fantasyPoints = { key: "FANTASY_POINTS", label: "Fantasy PTS", name: "Fantasy Pts" };
const points = aLine({ key: "POINTS", label: "Points", name: "Points", value: 0.5 });

const picks = [
  aPick("One", "LESS", { ...points, type: "SPECIAL", value: 2, nonRegularValue: 4, nonRegularPercentage: 100 }),
  aPick("Two", "LESS", points),
  aPick(
    "Three",
    "MORE",
    aLine({ ...goals, type: "BOOSTED", value: 0.5, nonRegularValue: 2.5, nonRegularPercentage: 400 }),
  ),
  aPick(
    "Four",
    "MORE",
    aLine({ ...fantasyPoints, type: "SPECIAL", value: 3.5, nonRegularValue: 2.5, nonRegularPercentage: -29 }),
  ),
  aPick("Five", "MORE", points),
  aPick("Six", "MORE", points),
];

export const PrebuiltLineups: Story<typeof PicksLineup> = {
  args: { allEvents: [], picks, logo: "", lineupAdded: false },
};

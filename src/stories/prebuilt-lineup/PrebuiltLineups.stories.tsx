/*
 * Shows a prebuilt lineup of six picks that mixes regular, special and boosted projections, with
 * both outcomes among them. A helper turns a name, an outcome and a projection into a pick, so the
 * table of picks states just what differs.
 */
import { aPick, aPlayer, aProjection } from "../../../local-backend/world/picks/records.ts";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import type { Outcome } from "../../foundation/graphql/enumerations";
import type { Projection } from "../../picks/events/events";
import { PicksLineup } from "../../picks/lineups/card/PicksLineup";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryMeta } from "../story";

export default {
  title: "Components/PrebuiltLineups",
  component: PicksLineup,
  argTypes: { addLineup: { action: "pressed" } },
  decorators: [getStyledDecorator([common.flex, { backgroundColor: designSystem.colors.gray8 }])],
} satisfies StoryMeta<typeof PicksLineup>;

/**
 * The last name is also the player's id, so two picks with the same name would share an id. All
 * picks have the same fixed event date.
 */
const pickOf = (lastName: string, outcome: Outcome, projection: Projection) =>
  aPick({
    eventDate: "2024-06-22T17:00Z",
    player: aPlayer({ id: lastName, firstName: "Player", lastName }),
    outcome,
    projection,
  });

const goals = { key: "GOALS", label: "Goals", name: "Goals" };
const fantasyPoints = { key: "FANTASY_POINTS", label: "Fantasy PTS", name: "Fantasy Pts" };
/**
 * Used unchanged by three picks and as the base of the first, which replaces its type and numbers.
 */
const points = aProjection({ key: "POINTS", label: "Points", name: "Points", value: 0.5 });

/**
 * Percentages give the change from `value` to `nonRegularValue`: 2 to 4 is 100, 0.5 to 2.5 is 400,
 * and 3.5 to 2.5 is about -29.
 */
const picks = [
  pickOf("One", "LESS", { ...points, type: "SPECIAL", value: 2, nonRegularValue: 4, nonRegularPercentage: 100 }),
  pickOf("Two", "LESS", points),
  pickOf(
    "Three",
    "MORE",
    aProjection({ ...goals, type: "BOOSTED", value: 0.5, nonRegularValue: 2.5, nonRegularPercentage: 400 }),
  ),
  pickOf(
    "Four",
    "MORE",
    aProjection({ ...fantasyPoints, type: "SPECIAL", value: 3.5, nonRegularValue: 2.5, nonRegularPercentage: -29 }),
  ),
  pickOf("Five", "MORE", points),
  pickOf("Six", "MORE", points),
];

/**
 * The lineup starts as not yet added, and the list of events is empty, so the picks themselves
 * carry the event date and player.
 */
export const PrebuiltLineups: Story<typeof PicksLineup> = {
  args: { allEvents: [], picks, logo: "", lineupAdded: false },
};

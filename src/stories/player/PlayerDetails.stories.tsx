/*
 * Shows the player details in many states: special, boosted and regular projections, picked,
 * voided and changed ones, and texts long enough to wrap. Small records are combined in steps,
 * from a statistic to a projection, then to a list of projections, then to a variant. The story
 * renders each variant over a common player, team name and event. Several variants share the same
 * objects, so editing one projection can change many entries.
 */
import { type ComponentProps, Fragment } from "react";
import { View } from "react-native";
import { anEvent, aProjection } from "../../../local-backend/world/picks/records.ts";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { aLobbyPlayer } from "../../picks/events/fixtures";
import { PlayerDetails } from "../../picks/players/PlayerDetails";
import { getStyledDecorator } from "../decorators";
import type { StoryMeta } from "../story";
import { Title } from "../Title";

export default {
  title: "Components/Player",
  component: PlayerDetails,
  decorators: [
    getStyledDecorator([common.flex, common.paddingHorizontal, { backgroundColor: designSystem.colors.gray8 }]),
  ],
} satisfies StoryMeta<typeof PlayerDetails>;

const fantasyPoints = { key: "FANTASY_POINTS", label: "Fantasy PTS", name: "Fantasy Pts", order: 1 };
const points = { key: "POINTS", label: "Points", name: "Points", order: 4 };
const goals = { key: "GOALS", label: "Goals", name: "Goals", order: 2 };
/**
 * Holds what a regular projection has whatever its statistic. `as const` keeps the type as the
 * literal "REGULAR", which would widen to a plain string otherwise.
 */
const regular = { type: "REGULAR", value: 0.5, nonRegularValue: 0, nonRegularPercentage: 0 } as const;

/**
 * The percentage is the change from the regular value: from 3.5 to 2.5 is -1 / 3.5, about -28.6,
 * rounded to -29.
 */
const discount = aProjection({
  ...fantasyPoints,
  type: "SPECIAL",
  value: 3.5,
  nonRegularValue: 2.5,
  nonRegularPercentage: -29,
});
/**
 * Has the same type as the discount but goes up: from 2 to 4 is +100 percent.
 */
const increased = aProjection({ ...points, type: "SPECIAL", value: 2, nonRegularValue: 4, nonRegularPercentage: 100 });
/**
 * From 0.5 to 2.5 adds 2, which is four times the starting value, hence 400.
 */
const boosted = aProjection({ ...goals, type: "BOOSTED", value: 0.5, nonRegularValue: 2.5, nonRegularPercentage: 400 });
const regularPoints = aProjection({ ...points, ...regular });
const regularGoals = aProjection({ ...goals, ...regular });

/**
 * The order of the spreads matters: `regular` brings the value 0.5 and the non-regular value 0,
 * and the lines after it replace them with 5.5 and 100.
 */
const changedRegular = aProjection({
  ...fantasyPoints,
  ...regular,
  value: 5.5,
  nonRegularValue: 100,
  allowedOptions: null,
});
/**
 * Copies the boosted projection, so the statistic and the remaining fields stay the same and just
 * the numbers differ: 2.5 to 5 is +100 percent.
 */
const changedBoosted = { ...boosted, value: 2.5, nonRegularValue: 5, nonRegularPercentage: 100 };
const changedDiscount = { ...discount, nonRegularValue: 1.5, nonRegularPercentage: -100 };
const discountWithLongLabel = {
  ...discount,
  label: "Fantasy PTS + ASEDF + Lorem Ipsum dummy dummy + PTS",
  nonRegularPercentage: -100,
};

const player = aLobbyPlayer({ firstName: "Player", lastName: "Name2", position: "RB" });
/**
 * The time is in UTC, so a local date derived from it depends on the time zone: 01:00Z on 29 March
 * is still the evening of 28 March in New York.
 */
const event = anEvent("TeamVersusEvent", { id: "MIABOS", date: "2024-03-29T01:00Z", league: "NHL", sport: "HOCKEY" });

const discountAndBoosted = { projections: [discount, regularPoints, boosted] };
const allSpecial = { projections: [discount, increased, boosted] };
const onlyRegular = { projections: [regularPoints, regularGoals] };
const discountAndRegular = { projections: [discount, regularGoals] };
/**
 * Already contains the new projection, so a variant that spreads this only has to add the selected
 * one to show a change.
 */
const changedDiscountProps = { ...discountAndRegular, newProjection: changedDiscount };

/**
 * Partial, because the story supplies the player, team name and event. The change variants need
 * both `selectedProjection` and `newProjection`, the old pick and its replacement. Titles double
 * as React keys and must be unique.
 */
const variants: Record<string, Partial<ComponentProps<typeof PlayerDetails>>> = {
  "Special Discount With Boosted": discountAndBoosted,
  "Boosted + Special increased + Special discount": allSpecial,
  "Special increased + Special discount": { projections: [discount, increased] },
  "Boosted projection + Regular projections": { projections: [regularGoals, boosted] },
  "Special increased + Regular projections": { projections: [increased, regularGoals] },
  "Special discount + Regular projections": discountAndRegular,
  "Boosted picked projection": { ...allSpecial, selectedProjection: boosted },
  "Special Discount picked projection": { ...discountAndBoosted, selectedProjection: discount },
  "Only regular projections": onlyRegular,
  "Regular picked projection": { ...onlyRegular, selectedProjection: regularPoints },
  "Regular picked projection voided": { ...onlyRegular, selectedProjection: regularPoints, isVoided: true },
  "Regular Projection change - modal": {
    ...onlyRegular,
    selectedProjection: regularPoints,
    newProjection: changedRegular,
  },
  "Boosted Projection change - modal": { ...allSpecial, selectedProjection: boosted, newProjection: changedBoosted },
  "Special Discount Projection change - modal": { ...changedDiscountProps, selectedProjection: discount },
  "2 rows of player description": {
    ...changedDiscountProps,
    selectedProjection: discount,
    player: { ...player, lastName: "Verylonglastname" },
  },
  "2 rows of projection description": { ...changedDiscountProps, selectedProjection: discountWithLongLabel },
};

/**
 * The common props come before the spread, so a variant can replace them, as the one with the long
 * last name does for the player. Without a player of its own, a variant gives the wrapper an
 * undefined style, which React Native accepts, and so keeps the full width.
 */
export const PlayerDetailsOptions = () =>
  Object.entries(variants).map(([title, props]) => (
    <Fragment key={title}>
      <Title text={title} alignCenter />
      {/* Only one variant has a player of its own, whose long name must wrap. */}
      <View style={props.player && common.halfWidth}>
        <PlayerDetails player={player} teamName="KC" event={event} {...props} />
      </View>
    </Fragment>
  ));

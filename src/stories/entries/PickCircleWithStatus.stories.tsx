/*
 * Draws one PickCircleWithStatus for each entry of a table, with the entry's key as the heading
 * above it. The table holds only what distinguishes each case, and `aPick` turns that into the
 * pick that the component receives. A new case therefore needs just another entry.
 */
import { Fragment } from "react";
import { aPick, aPlayer, aProjection } from "../../../local-backend/world/picks/records.ts";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { PickCircleWithStatus } from "../../picks/entries/PickCircleWithStatus";
import { getStyledDecorator } from "../decorators";
import type { StoryMeta } from "../story";
import { Title } from "../Title";

export default {
  title: "Components/Entries",
  component: PickCircleWithStatus,
  decorators: [
    getStyledDecorator([common.flex, common.paddingHorizontal, { backgroundColor: designSystem.colors.gray8 }]),
  ],
} satisfies StoryMeta<typeof PickCircleWithStatus>;

/** An address that ends in "/0.png" stands for a missing photo. */
const withoutPhoto = aPlayer({ icon: "/services/pictures/players/12/0.png" });
/**
 * Without a second argument the projection has no current value: `projectionOf(20, 5)` passes 20
 * and 5, `projectionOf(10)` passes 10 and null.
 */
const projectionOf = (value: number, currentValue: number | null = null) => aProjection({ value, currentValue });
/**
 * `as const` keeps `outcome` as the literal type "LESS" rather than string when this is spread
 * into the picks.
 */
const lessThanTen = { outcome: "LESS", projection: projectionOf(10) } as const;

/**
 * The keys serve as both headings and React keys, and the entries are drawn in the order written
 * here.
 */
const picks: Record<string, Parameters<typeof aPick>[0]> = {
  "In progress (more) - 8/10 ": {
    eventStatus: "IN_PROGRESS",
    league: "CBB",
    player: withoutPhoto,
    projection: projectionOf(10, 8),
    result: "WIN",
  },
  "In progress (less) - 5/20": {
    eventStatus: "IN_PROGRESS",
    outcome: "LESS",
    projection: projectionOf(20, 5),
    result: "WIN",
  },
  Upcoming: lessThanTen,
  Incorrect: { ...lessThanTen, result: "LOSS" },
  Void: { ...lessThanTen, league: "CFB", result: "VOID" },
  Correct: { ...lessThanTen, result: "WIN" },
};

export const PickCircleWithStatusOptions = () =>
  Object.entries(picks).map(([title, pick]) => (
    <Fragment key={title}>
      <Title text={title} />
      <PickCircleWithStatus pick={aPick(pick)} />
    </Fragment>
  ));

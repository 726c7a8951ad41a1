import type { ColorName } from "../../design/tokens/designSystem";
import { ProjectionType } from "../../foundation/graphql/enumerations";

type Family = "regular" | "boosted" | "discounted" | "edge" | "anchor";

const families: Record<ProjectionType, Family> = {
  [ProjectionType.Anchor]: "anchor",
  [ProjectionType.Boosted]: "boosted",
  [ProjectionType.Edge_1]: "edge",
  [ProjectionType.Edge_2]: "edge",
  [ProjectionType.FreePick]: "discounted",
  [ProjectionType.MiniBoosted]: "boosted",
  [ProjectionType.Regular]: "regular",
  [ProjectionType.Special]: "discounted",
  [ProjectionType.SuperBoosted]: "boosted",
};

/** Their players have sections of their own in a league's list. */
export const specialProjectionType: ProjectionType[] = [ProjectionType.Special];

type MaybeType = ProjectionType | null | undefined;

/** A projection without a type is a regular one. */
const getFamily = (type: MaybeType): Family => (type ? families[type] : "regular");

export const checkIfRegularProjection = (type: MaybeType) => getFamily(type) === "regular";
export const checkIfBoostedProjection = (type: MaybeType) => getFamily(type) === "boosted";
export const checkIfDiscountedProjection = (type: MaybeType) => getFamily(type) === "discounted";
export const checkIfEdgeProjection = (type: MaybeType) => getFamily(type) === "edge";
export const checkIfAnchorProjection = (type: MaybeType) => getFamily(type) === "anchor";

/**
 * Returns the colour for a projection's type. `increased` means that the line of a discounted projection was raised.
 */
export function getColorByProjType(type: MaybeType, increased = false): ColorName {
  if (checkIfBoostedProjection(type)) return "boosted";
  if (checkIfDiscountedProjection(type)) return increased ? "surge" : "special";
  return checkIfEdgeProjection(type) ? "edgeBlue" : "white";
}

type Classified = { type?: MaybeType; nonRegularPercentage?: number | null };

/**
 * Summarises the projections that aren't regular. Discounted ones count only if they have the field `nonRegularPercentage`, even if it is
 * null: records without it come from queries that don't ask for it.
 */
export function getNonRegularProjections(projections: readonly Classified[] | null | undefined) {
  const counted = (projections ?? []).filter(
    (projection) => !checkIfDiscountedProjection(projection.type) || "nonRegularPercentage" in projection,
  );
  const count = (isOfFamily: (type: MaybeType) => boolean) => counted.filter(({ type }) => isOfFamily(type)).length;
  const discounted = counted.filter(({ type }) => checkIfDiscountedProjection(type));
  const isIncreased = ({ nonRegularPercentage }: Classified) => (nonRegularPercentage ?? 0) > 0;

  const boostedCount = count(checkIfBoostedProjection);
  const edgeCount = count(checkIfEdgeProjection);
  const anchorCount = count(checkIfAnchorProjection);
  // The service may send types that this version of the app doesn't know. They have no family.
  const isKnownAndNotRegular = (type: ProjectionType) => !!families[type] && families[type] !== "regular";
  return {
    hasBoostedProjections: boostedCount > 0,
    hasSpecialIncreasedProjections: discounted.some(isIncreased),
    hasSpecialDecreasedProjections: discounted.some((projection) => !isIncreased(projection)),
    hasAnchorProjections: anchorCount > 0,
    hasEdgeProjections: edgeCount > 0,
    hasDiscountedProjections: discounted.length > 0,
    nonRegularProjectionTypes: new Set(counted.flatMap(({ type }) => (type && isKnownAndNotRegular(type) ? type : []))),
    boostedCount,
    discountedCount: discounted.length,
    edgeCount,
    anchorCount,
  };
}

type Listed = { type: ProjectionType; order: number | null };

/** Compares two of a player's projections: special ones come first, then the given order counts. */
export function sortProjections(one: Listed, other: Listed) {
  const isOneSpecial = one.type === ProjectionType.Special;
  const isOtherSpecial = other.type === ProjectionType.Special;
  if (isOneSpecial !== isOtherSpecial) return isOneSpecial ? -1 : 1;
  return (one.order ?? 0) - (other.order ?? 0);
}

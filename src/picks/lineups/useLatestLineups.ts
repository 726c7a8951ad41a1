import { useMemo } from "react";
import { productText } from "../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { findLatestLineups, type SharedEntries } from "./featuredLineups";

const DEFAULT_MAX_PICKS = 4;

/** The lineups to show, as long as the state allows. */
export function useLatestLineups(shared: SharedEntries) {
  const maxPicks = useJurisdictionStore(productText("Featured Lineups", "max_picks_in_featured_lineup"));
  return useMemo(() => findLatestLineups(shared, Number(maxPicks || DEFAULT_MAX_PICKS)), [shared, maxPicks]);
}

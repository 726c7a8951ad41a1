import { useMemo } from "react";
import type { FloatingModalConfig } from "../../design/overlays/useFloatingModal";
import { URLS } from "../../foundation/config/urls";
import { encodeFields } from "../../foundation/rest/fields";
import { appSetting, productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import type { EventDetails } from "../live/eventDetails";

/** The supplier has no tracker for these leagues. */
const leaguesWithoutTracker = ["MLB", "NHL"];

/** Opens the statistics of a finished game, once the page has rendered. */
const openTeamStatistics = `
setTimeout(() => {
  const button = [...document.querySelectorAll("button")].find(({ textContent }) => textContent.trim() === "TEAM STATS");
  if (button && !button.disabled && button.offsetParent && getComputedStyle(button).visibility !== "hidden") button.click();
}, 1000);
true;`;

/** Returns how the floating window shows an event's tracker. Undefined for events without one. */
export function useGameTrackerConfig(
  league: { name: string } | undefined,
  details: EventDetails | undefined,
): FloatingModalConfig | undefined {
  const isEnabled = useJurisdictionStore(productFlag("game_tracker_enabled"));
  const productName = useJurisdictionStore(appSetting("ApiKeys", "BET_GENIUS_PRODUCT_NAME")) ?? "kivo";
  const fixtureId = details?.suppliers?.find(({ feed }) => feed === "BETGENIUS")?.external_id;
  // A negative id means that the supplier doesn't have the game. Ids that aren't numbers are valid.
  const isNegative = Number(fixtureId) < 0;
  const hasFixture = !!fixtureId && !isNegative;
  const hasTracker = isEnabled && hasFixture && !!league && !leaguesWithoutTracker.includes(league.name);
  const isFinished = details?.status?.toUpperCase() === "FINISHED";

  return useMemo(
    () =>
      hasTracker
        ? {
            url: `${URLS.BET_GENIUS_GAME_TRACKER_URL}?${encodeFields({ productName, fixtureId })}`,
            minimizedContentScale: 0.6,
            maximizedContentScale: 0.9,
            minimizedContentHeight: 180,
            maximizedContentHeight: 280,
            injectedJavaScript: isFinished ? openTeamStatistics : "",
          }
        : undefined,
    [hasTracker, productName, fixtureId, isFinished],
  );
}

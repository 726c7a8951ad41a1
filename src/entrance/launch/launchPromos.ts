import type { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import type { LaunchPromoSlice } from "../../session/state/stateConfiguration";

export type LaunchPromo = LaunchPromoSlice["items"][number];

const none: LaunchPromo[] = [];

/** What the state's operators show to visitors. */
export const launchPromosSelector = ({ jurisdictionSettings }: ReturnType<typeof useJurisdictionStore.getState>) =>
  jurisdictionSettings?.globalSettings?.launchPromo[0]?.items ?? none;

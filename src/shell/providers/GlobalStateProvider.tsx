import type { PropsWithChildren } from "react";
import { useLocalFlagsStore } from "../../frame/localFlags";
import { useKnownApplicant } from "../../kyc/knownApplicant";
import { useEntryRuleUpdates } from "../../picks/entryRules/useEntryRuleUpdates";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { StartingScreen } from "../StartingScreen";

/** Shows the app once the stores that its first screens read are restored, and keeps the rules of entries current. */
export function GlobalStateProvider({ children }: PropsWithChildren) {
  useEntryRuleUpdates();
  const isJurisdictionRestored = useJurisdictionStore((state) => state._hydrated);
  const areFlagsRestored = useLocalFlagsStore((state) => state._hydrated);
  const isApplicantRestored = useKnownApplicant((state) => state.hydrated);
  return isJurisdictionRestored && areFlagsRestored && isApplicantRestored ? children : <StartingScreen />;
}

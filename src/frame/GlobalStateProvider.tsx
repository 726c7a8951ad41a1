import type { PropsWithChildren } from "react";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";
import { useEntryRuleUpdates } from "./entryRules/useEntryRuleUpdates";
import { useGlobalState } from "./globalState";
import { useLocalFlagsStore } from "./localFlags";
import { StartingScreen } from "./StartingScreen";

/** Shows the app once the stores that its first screens read are restored, and keeps the rules of entries current. */
export function GlobalStateProvider({ children }: PropsWithChildren) {
  useEntryRuleUpdates();
  const isJurisdictionRestored = useJurisdictionStore((state) => state._hydrated);
  const areFlagsRestored = useLocalFlagsStore((state) => state._hydrated);
  const isGlobalStateRestored = useGlobalState((state) => state.hydrated);
  return isJurisdictionRestored && areFlagsRestored && isGlobalStateRestored ? children : <StartingScreen />;
}

import { type ComponentType, createElement, type PropsWithChildren } from "react";
import { FloatingModalProvider } from "../design/overlays/FloatingModalProvider";
import { AlertsProvider } from "../design/sheets/AlertsProvider";
import { AppSheets } from "../design/sheets/AppSheets";
import { useLocalFlagsStore } from "../frame/localFlags";
import { useApplicantStore } from "../kyc/applicantStore";
import { useEntryRuleUpdates } from "../picks/entryRules/useEntryRuleUpdates";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";
import { StartingScreen } from "./StartingScreen";

export type Provider = ComponentType<PropsWithChildren>;

/** Nests the providers around the children. The first one is outermost. */
export const ComposeProviders = ({ providers, children }: PropsWithChildren<{ providers: readonly Provider[] }>) =>
  providers.reduceRight((inside, provider) => createElement(provider, null, inside), children);

/** Provides alerts, sheets and the floating window to all screens. */
export const ModalsProvider = ({ children }: PropsWithChildren) => (
  <AlertsProvider>
    <FloatingModalProvider>
      <AppSheets>{children}</AppSheets>
    </FloatingModalProvider>
  </AlertsProvider>
);

/** Shows the app once the stores of its first screens are restored. Also keeps the rules for entries up to date. */
export function GlobalStateProvider({ children }: PropsWithChildren) {
  useEntryRuleUpdates();
  const isJurisdictionRestored = useJurisdictionStore((state) => state._hydrated);
  const areFlagsRestored = useLocalFlagsStore((state) => state._hydrated);
  const isApplicantRestored = useApplicantStore((state) => state.hydrated);
  return isJurisdictionRestored && areFlagsRestored && isApplicantRestored ? children : <StartingScreen />;
}

import { type RouteProp, useIsFocused, useNavigation, useRoute } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";
import { useAlerts } from "../../design/sheets/useAlerts";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useRunOnce } from "../../foundation/effects/oncePerScreen";
import { markAcknowledged } from "../../foundation/money/outcomes";
import type { Routes } from "../../frame/navigation/routes";
import { usePreventAndroidBackNavigation } from "../../frame/preventLeaving";
import { usePolledOutcome } from "../../frame/usePolling";
import { syncPicks } from "../slip/syncPicks";
import { explainPartialAmount, reportPlacement } from "./placing/placementEffects";
import { findEntryOutcome, type Outcome, submitEntry } from "./placing/submission";
import { SubmissionOutcome } from "./screen/SubmissionOutcome";

// The app may navigate to another entry's outcome while this screen is open. With another key React starts over.
const keyOf = ({ notices }: Outcome) => JSON.stringify(notices);

type SubmissionParams = Exclude<Routes["SubmitEntry"], { outcome: unknown }>;

/** Asks the user about the lines for which the service has rejected the entry. If none has changed, the user sees a general error. */
const refreshLines = () => void syncPicks({ expectError: true, promptIfOddsChanged: true });

/**
 * Shows an entry's outcome, and updates it until it is final. The outcome's notices identify the payments that it is about: a pending
 * notice belongs to a payment whose outcome is still unknown.
 */
function PolledOutcome({ initialOutcome }: { initialOutcome: Outcome | undefined }) {
  const alerts = useAlerts();
  const outcome = usePolledOutcome(initialOutcome, (pendingNotice, shownOutcome) =>
    findEntryOutcome(pendingNotice.intent, shownOutcome.refusal),
  );
  useEffect(() => {
    if (!outcome) return;
    if (outcome.status !== "placed") return void KivoAnalytics.trackScreenView("Submit Entry - Error");
    const [notice] = outcome.notices ?? [];
    if (!notice) return;
    for (const entry of outcome.entries) void reportPlacement(entry, notice);
  }, [outcome]);
  const placedEntries = useIsFocused() && outcome?.status === "placed" ? outcome.entries : undefined;
  useEffect(() => {
    for (const entry of placedEntries ?? []) explainPartialAmount(entry, alerts);
  }, [placedEntries, alerts]);
  return <SubmissionOutcome outcome={outcome} />;
}

function Submitting({ amount, onInvalidProjectionsFound = refreshLines }: SubmissionParams) {
  const { goBack } = useNavigation();
  const settled = useRunOnce(submitEntry, amount);
  // The submission rejects only when the user has signed out, which closes this screen.
  const outcome = settled?.status === "fulfilled" ? settled.value : undefined;

  // The slip explains what has changed. While another screen covers this one, it must not go back.
  const haveLinesChanged = outcome?.status === "linesChanged";
  const shouldReturn = useIsFocused() && (haveLinesChanged || outcome?.status === "unsent");
  const returnToSlip = useEffectEvent(() => {
    void markAcknowledged(...(outcome?.notices ?? []));
    if (haveLinesChanged) onInvalidProjectionsFound();
    goBack();
  });
  useEffect(() => {
    if (shouldReturn) returnToSlip();
  }, [shouldReturn]);

  return <PolledOutcome initialOutcome={outcome} />;
}

export default function SubmitEntryScreen() {
  usePreventAndroidBackNavigation();
  const { params } = useRoute<RouteProp<Routes, "SubmitEntry">>();
  if ("outcome" in params) return <PolledOutcome key={keyOf(params.outcome)} initialOutcome={params.outcome} />;
  return <Submitting {...params} />;
}

import { type RouteProp, useIsFocused, useNavigation, useRoute } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";
import { useAlerts } from "../../design/sheets/useAlerts";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useOutcome } from "../../foundation/effects/oncePerScreen";
import { markAcknowledged } from "../../foundation/money/outcomes";
import type { Routes } from "../../frame/navigation/routes";
import { usePreventAndroidBackNavigation } from "../../frame/preventLeaving";
import { usePolledOutcome } from "../../frame/usePolling";
import { syncPicks } from "../slip/syncPicks";
import { runPlacementEffects } from "./placing/placementEffects";
import { findEntryOutcome, type Outcome, submission } from "./placing/submission";
import { SubmissionOutcome } from "./screen/SubmissionOutcome";

// Another entry's outcome may be opened on the same screen.
const keyOf = ({ notices }: Outcome) => JSON.stringify(notices);

type SubmissionParams = Exclude<Routes["SubmitEntry"], { outcome: unknown }>;

const readLinesAgain = () => void syncPicks({ expectError: true, promptIfOddsChanged: true });

/** Shows an entry's outcome, and updates it until it is final. */
function FollowedOutcome({ first }: { first: Outcome | undefined }) {
  const alerts = useAlerts();
  const outcome = usePolledOutcome(first, ({ intent }, { refusal }) => findEntryOutcome(intent, refusal));
  useEffect(() => {
    if (!outcome) return;
    if (outcome.status !== "placed") return void KivoAnalytics.trackScreenView("Submit Entry - Error");
    const [notice] = outcome.notices ?? [];
    for (const entry of outcome.entries) if (notice) void runPlacementEffects(entry, notice, alerts);
  }, [outcome, alerts]);
  return <SubmissionOutcome outcome={outcome} />;
}

function Submitting({ amount, onInvalidProjectionsFound = readLinesAgain }: SubmissionParams) {
  const { goBack } = useNavigation();
  const settled = useOutcome(submission, amount);
  const outcome = settled?.status === "fulfilled" ? settled.value : undefined;

  // The slip explains what has changed. While another screen covers this one, it must not go back.
  const isOutdated = useIsFocused() && outcome?.status === "outdated";
  const returnToSlip = useEffectEvent(() => {
    void markAcknowledged(...(outcome?.notices ?? []));
    onInvalidProjectionsFound();
    goBack();
  });
  useEffect(() => {
    if (isOutdated) returnToSlip();
  }, [isOutdated]);

  return <FollowedOutcome first={outcome} />;
}

export default function SubmitEntryScreen() {
  usePreventAndroidBackNavigation();
  const { params } = useRoute<RouteProp<Routes, "SubmitEntry">>();
  if ("outcome" in params) return <FollowedOutcome key={keyOf(params.outcome)} first={params.outcome} />;
  return <Submitting {...params} />;
}

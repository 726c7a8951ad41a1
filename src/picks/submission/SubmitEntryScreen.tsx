import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import { useAlerts } from "../../design/sheets/useAlerts";
import { useOutcome } from "../../foundation/effects/onceForOpening";
import type { Routes } from "../../frame/navigation/routes";
import { usePreventAndroidBackNavigation } from "../../frame/usePreventAndroidBackNavigation";
import { syncPicks } from "../slip/syncPicks";
import { submission } from "./placing/submission";
import { SubmissionOutcome } from "./screen/SubmissionOutcome";

type SubmissionParams = Exclude<Routes["SubmitEntry"], { outcome: unknown }>;

const readLinesAgain = () => void syncPicks({ expectError: true, promptIfOddsChanged: true });

function Submitting({ amount, onInvalidProjectionsFound = readLinesAgain }: SubmissionParams) {
  const navigation = useNavigation();
  const returnToSlip = () => {
    onInvalidProjectionsFound();
    // A browser's own back button may have left already.
    if (navigation.isFocused()) navigation.goBack();
  };
  const settled = useOutcome(submission, amount, { alerts: useAlerts(), returnToSlip });
  return <SubmissionOutcome outcome={settled?.status === "fulfilled" ? settled.value : undefined} />;
}

/** Places the entry that the slip holds, once, and tells how it went. */
export default function SubmitEntryScreen() {
  usePreventAndroidBackNavigation();
  const { params } = useRoute<RouteProp<Routes, "SubmitEntry">>();
  return "outcome" in params ? <SubmissionOutcome outcome={params.outcome} /> : <Submitting {...params} />;
}

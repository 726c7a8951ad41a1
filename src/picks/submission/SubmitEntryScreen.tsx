import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import { useAlerts } from "../../design/sheets/useAlerts";
import { useOutcome } from "../../foundation/effects/onceForOpening";
import type { Routes } from "../../frame/navigation/routes";
import { usePreventAndroidBackNavigation } from "../../frame/usePreventAndroidBackNavigation";
import { syncPicks } from "../slip/syncPicks";
import { submission } from "./placing/submission";
import { SubmissionOutcome } from "./screen/SubmissionOutcome";

const readLinesAgain = () => void syncPicks({ expectError: true, promptIfOddsChanged: true });

/** Places the entry that the slip holds, once, and tells how it went. */
export default function SubmitEntryScreen() {
  usePreventAndroidBackNavigation();
  const navigation = useNavigation();
  const { amount, onInvalidProjectionsFound = readLinesAgain } = useRoute<RouteProp<Routes, "SubmitEntry">>().params;
  const returnToSlip = () => {
    onInvalidProjectionsFound();
    // A browser's own back button may have left already.
    if (navigation.isFocused()) navigation.goBack();
  };
  const settled = useOutcome(submission, amount, { alerts: useAlerts(), returnToSlip });
  return <SubmissionOutcome outcome={settled?.status === "fulfilled" ? settled.value : undefined} />;
}

import { type RouteProp, useRoute } from "@react-navigation/native";
import { useOutcome } from "../../foundation/effects/onceForOpening";
import type { Routes } from "../../frame/navigation/routes";
import { usePreventAndroidBackNavigation } from "../../frame/usePreventAndroidBackNavigation";
import { CancellationView } from "./CancellationView";
import { cancellation } from "./cancellation";

/** Cancels an entry, once, and tells how it went. */
export default function CancelEntryScreen() {
  usePreventAndroidBackNavigation();
  const { entryId, events } = useRoute<RouteProp<Routes, "CancelEntry">>().params;
  const settled = useOutcome(cancellation, entryId);
  return <CancellationView outcome={settled?.status === "fulfilled" ? settled.value : undefined} events={events} />;
}

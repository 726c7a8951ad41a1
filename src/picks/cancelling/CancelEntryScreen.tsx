import { type RouteProp, StackActions, useNavigation, useRoute } from "@react-navigation/native";
import { useEffect } from "react";
import { useRunOnce } from "../../foundation/effects/oncePerScreen";
import { closeScreen } from "../../frame/navigation/replaceScreen";
import type { Routes } from "../../frame/navigation/routes";
import { usePreventAndroidBackNavigation } from "../../frame/preventLeaving";
import { usePolledOutcome } from "../../frame/usePolling";
import { CancellationView } from "./CancellationView";
import { type CancellationOutcome, cancelEntry, findCancellation } from "./cancellation";

type Params = Routes["CancelEntry"];

function NewCancellation({ entryId, events }: Params) {
  const navigation = useNavigation();
  const settled = useRunOnce(cancelEntry, entryId);
  // Rejected only when the user has signed out, which closes this screen.
  const initialOutcome = settled?.status === "fulfilled" ? settled.value : undefined;
  const outcome = usePolledOutcome(initialOutcome, ({ intent }) => findCancellation(intent));
  const isUnsent = outcome?.status === "unsent";
  useEffect(() => {
    if (isUnsent) closeScreen(navigation);
  }, [isUnsent, navigation]);
  return <CancellationView outcome={outcome} events={events} />;
}

function EarlierCancellation({ entryId, outcome }: { entryId: string; outcome: CancellationOutcome }) {
  const { dispatch } = useNavigation();
  const openEntry = () => dispatch(StackActions.replace("EntryScreen", { id: entryId }));
  return <CancellationView outcome={outcome} backToEntry={openEntry} />;
}

export default function CancelEntryScreen() {
  usePreventAndroidBackNavigation();
  const { params } = useRoute<RouteProp<Routes, "CancelEntry">>();
  const { entryId, outcome } = params;
  return outcome ? <EarlierCancellation entryId={entryId} outcome={outcome} /> : <NewCancellation {...params} />;
}

import { useEffect, useEffectEvent } from "react";
import type { SheetProps } from "../../../design/sheets/appSheet";
import type { PlacementCallbacks } from "../../betslip/submitted";
import { usePlacementCallbacks } from "./usePlacementCallbacks";

/** `reportOutcome` calls one of the callbacks, once. */
type Params = { reportOutcome: (callbacks: PlacementCallbacks) => void };

/** Shows an outcome while the slip is closed. Renders nothing itself: the callbacks open the slip's sheets on any screen. */
export default function PlacementOutcome({ params: { reportOutcome } }: SheetProps<Params>) {
  const callbacks = usePlacementCallbacks();
  // The callbacks are new on each render, which must not show the outcome again.
  const reportToCallbacks = useEffectEvent((report: Params["reportOutcome"]) => report(callbacks));
  useEffect(() => reportToCallbacks(reportOutcome), [reportOutcome]);
  return null;
}

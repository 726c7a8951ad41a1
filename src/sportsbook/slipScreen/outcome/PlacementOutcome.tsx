import { useEffect, useEffectEvent } from "react";
import type { SheetProps } from "../../../design/sheets/appSheet";
import type { PlacementCallbacks } from "../../betslip/submitted";
import { usePlacementCallbacks } from "./usePlacementCallbacks";

/** `showOutcome` calls one of the callbacks, once. */
type Params = { showOutcome: (callbacks: PlacementCallbacks) => void };

/** Shows an outcome while the slip is closed. Renders nothing itself: the callbacks open the slip's sheets on any screen. */
export default function PlacementOutcome({ params: { showOutcome } }: SheetProps<Params>) {
  const callbacks = usePlacementCallbacks();
  // The callbacks are new on each render, which must not show the outcome again.
  const show = useEffectEvent((outcome: Params["showOutcome"]) => outcome(callbacks));
  useEffect(() => show(showOutcome), [showOutcome]);
  return null;
}

import { useEffect, useEffectEvent } from "react";
import type { SheetProps } from "../../../design/sheets/appSheet";
import type { PlacementCallbacks } from "../../betslip/submitted";
import { usePlacementReports } from "./usePlacementReports";

/** `report` calls one of the callbacks, once. */
type Params = { report: (reports: PlacementCallbacks) => void };

/** Shows an outcome with the slip's own sheets, above the open screen. */
export default function PlacementOutcome({ params: { report } }: SheetProps<Params>) {
  const reports = usePlacementReports();
  const show = useEffectEvent((reportNow: typeof report) => reportNow(reports));
  useEffect(() => show(report), [report]);
  return null;
}

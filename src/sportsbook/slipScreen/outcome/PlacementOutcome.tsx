import { useEffect, useEffectEvent } from "react";
import type { SheetProps } from "../../../design/sheets/appSheet";
import type { PlacementReports } from "../../betslip/submitted";
import { usePlacementReports } from "./usePlacementReports";

/** `tell` calls one of the reports, once. */
type Params = { tell: (reports: PlacementReports) => void };

/** Shows an outcome with the slip's own sheets, over whatever screen is open. */
export default function PlacementOutcome({ params: { tell } }: SheetProps<Params>) {
  const reports = usePlacementReports();
  const show = useEffectEvent((tellNow: typeof tell) => tellNow(reports));
  useEffect(() => show(tell), [tell]);
  return null;
}

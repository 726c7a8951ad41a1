import { useEffect, useEffectEvent } from "react";
import type { SheetProps } from "../../../design/sheets/appSheet";
import type { PlacementReports } from "../../betslip/placementReports";
import { usePlacementReports } from "./usePlacementReports";

/** `tell` shows an outcome by these reports, once. */
export type PlacementNewsParams = { tell: (reports: PlacementReports) => void };

/** Tells of bets over whatever is open, by the sheets that the slip tells with. */
export default function PlacementNews({ params: { tell } }: SheetProps<PlacementNewsParams>) {
  const reports = usePlacementReports();
  const show = useEffectEvent((tellNow: typeof tell) => tellNow(reports));
  useEffect(() => show(tell), [tell]);
  return null;
}

import { useCallback } from "react";
import { useModals } from "../../design/sheets/useModals";
import { navigate } from "../../frame/navigation/navigationRef";

/** The way from any sheet to the slip with its list of players. */
export function useEditLineup() {
  const { dismissAll } = useModals();
  return useCallback(
    () => dismissAll(() => navigate("FantasyPickSlip", { shouldOpenLineupModal: true })),
    [dismissAll],
  );
}

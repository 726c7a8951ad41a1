import { createContext, use } from "react";
import { carryIntoSheets } from "../../foundation/carryIntoSheets";
import type { ToastOptions } from "./alerts/toasts";
import type { InfoSheetOptions } from "./InfoSheet";
import type { SelectionItem, SelectionSheetOptions } from "./SelectionSheet";

export { toastPositions, toastTypes } from "./alerts/toasts";

export type Alerts = {
  /** Takes the place of an information sheet that is open. `onDismiss` runs however the sheet was closed. */
  showInfoSheet: (options: InfoSheetOptions & { onDismiss?: () => void }) => void;
  showSelectionSheet: <Item extends SelectionItem>(options: SelectionSheetOptions<Item>) => void;
  /** Takes the place of the toast on screen, and stays for two seconds unless told otherwise. */
  showToast: (options: ToastOptions, durationMs?: number) => void;
  clearAllToasts: () => void;
  dismissInfoSheet: () => void;
};

export const AlertsContext = carryIntoSheets(
  createContext<Alerts>({
    showInfoSheet: () => {},
    showSelectionSheet: () => {},
    showToast: () => {},
    clearAllToasts: () => {},
    dismissInfoSheet: () => {},
  }),
);

/** Toasts, information and selection sheets. The operations stay the same for the provider's whole life. */
export const useAlerts = () => use(AlertsContext);

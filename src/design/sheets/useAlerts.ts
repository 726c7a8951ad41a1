import { createContext, use } from "react";
import { shareWithSheets } from "../../foundation/sheetContexts";
import type { InfoSheetOptions } from "./InfoSheet";
import type { SelectionItem, SelectionSheetOptions } from "./SelectionSheet";
import type { ToastOptions } from "./Toast";

export { toastPositions, toastTypes } from "./Toast";

export type Alerts = {
  /** Replaces an open information sheet. `onDismiss` runs however the sheet was closed. */
  showInfoSheet: (options: InfoSheetOptions & { onDismiss?: () => void }) => void;
  showSelectionSheet: <Item extends SelectionItem>(options: SelectionSheetOptions<Item>) => void;
  /** Replaces the toast on screen. It stays for two seconds by default. */
  showToast: (options: ToastOptions, durationMs?: number) => void;
  clearAllToasts: () => void;
  dismissInfoSheet: () => void;
};

export const AlertsContext = shareWithSheets(
  createContext<Alerts>({
    showInfoSheet: () => {},
    showSelectionSheet: () => {},
    showToast: () => {},
    clearAllToasts: () => {},
    dismissInfoSheet: () => {},
  }),
);

/** Toasts, information and selection sheets. The functions are stable. */
export const useAlerts = () => use(AlertsContext);

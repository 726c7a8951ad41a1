import type { PropsWithChildren } from "react";
import { FloatingModalProvider } from "../../design/overlays/FloatingModalProvider";
import { AlertsProvider } from "../../design/sheets/AlertsProvider";
import { AppSheets } from "../../design/sheets/AppSheets";

/** Alerts, sheets and the floating window, for every screen of the navigator inside. */
export const ModalsProvider = ({ children }: PropsWithChildren) => (
  <AlertsProvider>
    <FloatingModalProvider>
      <AppSheets>{children}</AppSheets>
    </FloatingModalProvider>
  </AlertsProvider>
);

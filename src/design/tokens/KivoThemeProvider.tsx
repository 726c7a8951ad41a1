import { ThemeProvider } from "@shopify/restyle";
import type { PropsWithChildren } from "react";
import { appTheme } from "./theme";

/** Lets every theme-bound box and text below it resolve the names of the app's theme. */
export const KivoThemeProvider = ({ children }: PropsWithChildren) => (
  <ThemeProvider theme={appTheme}>{children}</ThemeProvider>
);

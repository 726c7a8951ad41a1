import { createContext, type PropsWithChildren } from "react";
import { useWindowDimensions } from "react-native";
import { appTheme } from "./theme";

const { phone, tablet } = appTheme.breakpoints;

/** The largest breakpoint that the window's width reaches. */
export const BreakpointWidthContext = createContext<number>(phone);

/** Lets every theme-bound box and text below it follow the window's breakpoints. */
export const KivoThemeProvider = ({ children }: PropsWithChildren) => (
  <BreakpointWidthContext value={useWindowDimensions().width >= tablet ? tablet : phone}>
    {children}
  </BreakpointWidthContext>
);

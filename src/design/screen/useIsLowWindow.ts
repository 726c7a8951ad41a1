import { useWindowDimensions } from "react-native";

/** Whether the window is as low as that of a phone on its side, or of a laptop that shows all at twice the size. */
export const useIsLowWindow = (enough = 560) => useWindowDimensions().height < enough;

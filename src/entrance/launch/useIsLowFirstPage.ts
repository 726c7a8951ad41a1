import { useIsLowWindow } from "../../design/screen/windowSize";
import { isMobileBrowser } from "../../device/platform/platform";

/** In a phone's browser the invitation to the app takes some of the height, and the picture would shrink to a speck. */
export const useIsLowFirstPage = () => useIsLowWindow(isMobileBrowser() ? 680 : undefined);

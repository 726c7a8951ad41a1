import { createContext, use } from "react";
import { URLS } from "../../foundation/config/urls";
import { shareWithSheets } from "../../foundation/sheetContexts";

/** The width of the small window, and its distance from the screen's edges. */
export const SMALL_WIDTH = 249;
export const MARGIN = 16;

export type FloatingModalConfig = {
  url: string;
  /** Runs in the page after it has loaded. */
  injectedJavaScript?: string;
  /** The page's zoom while the window is small, and while it is wide. */
  minimizedContentScale?: number;
  maximizedContentScale?: number;
  minimizedContentHeight?: number;
  maximizedContentHeight?: number;
};

/** There is no `config` before the first `openModal`. No window is open then, so the operator's site is never shown. */
export const withDefaults = (config?: FloatingModalConfig): Required<FloatingModalConfig> => ({
  injectedJavaScript: "",
  minimizedContentScale: 1,
  maximizedContentScale: 1,
  minimizedContentHeight: 170,
  maximizedContentHeight: 283,
  ...(config ?? { url: URLS.OPERATOR_SITE_URL }),
});

type FloatingModalControls = {
  openModal: (config: FloatingModalConfig) => void;
  closeModal: () => void;
  config: Required<FloatingModalConfig>;
};

export const FloatingModalContext = shareWithSheets(createContext<FloatingModalControls | null>(null));

/** Controls the nearest provider's window: a web page that floats over its screens. */
export const useFloatingModal = (): FloatingModalControls =>
  use(FloatingModalContext) ?? { openModal: () => {}, closeModal: () => {}, config: withDefaults() };

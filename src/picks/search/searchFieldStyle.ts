import { designSystem } from "../../design/tokens/designSystem";

export const SEARCH_BAR_HEIGHT = 42;
/** The horizontal padding of a full-width bar. */
export const SEARCH_BAR_PADDING = 16;
export const SEARCH_BAR_PADDING_TOP = 8;

/**
 * The frame that the bars of the lobby and the open search share. The lobby's is a button, which has the background itself, because that
 * of an element inside it would cover the focus ring.
 */
export const searchFieldStyle = {
  flexDirection: "row",
  alignItems: "center",
  gap: 8,
  height: SEARCH_BAR_HEIGHT,
  paddingHorizontal: 12,
  borderRadius: 12,
  backgroundColor: designSystem.colors.gray6,
} as const;

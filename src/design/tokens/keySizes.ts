// The sizes of a number pad's keys.
export const KEY_LINE_HEIGHT = 33.41;
export const KEY_ROW_GAP = 8;
/** The padding above and below a digit in a short window, where the keys take two rows instead of four. */
export const SHORT_KEY_PADDING = 4;
export const SHORT_PAD_HEIGHT = 2 * (KEY_LINE_HEIGHT + 2 * SHORT_KEY_PADDING) + KEY_ROW_GAP;

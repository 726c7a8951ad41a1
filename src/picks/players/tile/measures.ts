export const tilePaddingTop = 16;
export const tilePaddingHorizontal = 12;
export const borderWidth = 1;
/** Of the place for the picture, inside the padding. */
export const containerHeight = 75;
export const playerImageSize = { width: 72, height: 72 };
export const playerImageYOffset = 18;
export const jerseyNumberTopOffset = 19;

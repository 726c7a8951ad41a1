export const ITEM_WIDTH = 331;
export const ITEM_HEIGHT = 156;
export const ITEM_GAP = 12;

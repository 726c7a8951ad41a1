/** Props of what lies behind open sheets. On phones their backdrop is enough. */
export const useBehindSheets = (_isCovered: boolean): object => ({});

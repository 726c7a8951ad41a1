/** Shows an element's edge in Windows' high contrast, which removes backgrounds, but draws transparent outlines. */
export const highContrastOutline = { outlineWidth: 1, outlineStyle: "solid", outlineColor: "transparent" } as const;

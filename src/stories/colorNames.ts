import { type ColorName, designSystem } from "../design/tokens/designSystem";

/** For `options` of an argument that takes a colour of the theme. */
export const colorNames = Object.keys(designSystem.colors) as ColorName[];

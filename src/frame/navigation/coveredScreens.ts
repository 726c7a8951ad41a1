import { common } from "../../design/tokens/common";

/** On phones, covered screens are removed from the view tree, which also pauses them. */
export const detachInactiveScreens = true;
/** The style around a stack's screens. */
export const stackFrame = common.flex;

import { common } from "../../design/tokens/common";

/** A phone takes covered screens out of its view tree, which also lets them rest. */
export const detachInactiveScreens = true;
/** What a stack's screens stand in. */
export const stackFrame = common.flex;

/** A phone takes covered screens out of its view tree, which also lets them rest. */
export const detachInactiveScreens = true;

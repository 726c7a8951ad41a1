/*
 * Gives the size and insets of the simulated screen for each system, and a variant of a screen
 * without its top inset.
 */
import type { Screen, Start } from "../native/contract.ts";

export const screens: Record<Start["system"], Screen> = {
  android: { width: 360, height: 800, insets: { top: 32, right: 0, bottom: 48, left: 0 } },
  ios: { width: 393, height: 852, insets: { top: 59, right: 0, bottom: 34, left: 0 } },
};

/** Stories have no room for a status bar. */
export const screenForStories = ({ insets, ...screen }: Screen): Screen => ({
  ...screen,
  insets: { ...insets, top: 0 },
});

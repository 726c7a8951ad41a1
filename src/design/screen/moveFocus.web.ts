import type { HostInstance } from "react-native";

/** Moves the keyboard, and with it the screen reader, to a view that has a `tabIndex`. */
export const moveFocus = (view: HostInstance) => view.focus();

import { notifyHost } from "./host.ts";
import { emit, isAndroid, screen } from "./system.ts";
import { sendEvent, type View } from "./views.ts";

// Simulates the phone's keyboard.

const keyboardHeight = isAndroid ? 280 : 336;
let field: View | undefined;
let height = 0;

function resize(next: number) {
  if (next === height) return;
  height = next;
  notifyHost("keyboard", height);
  const endCoordinates = { screenX: 0, screenY: screen.height - height, width: screen.width, height };
  const change = {
    endCoordinates,
    startCoordinates: endCoordinates,
    duration: isAndroid ? 0 : 250,
    easing: "keyboard",
  };
  const action = height ? "Show" : "Hide";
  if (!isAndroid) emit(`keyboardWill${action}`, change);
  emit(`keyboardDid${action}`, change);
}

export function focus(view: View) {
  if (field && field.tag !== view.tag) sendEvent(field, "topBlur", { target: field.tag });
  field = view;
  sendEvent(view, "topFocus", { target: view.tag });
  if (Reflect.get(view.nativeProps, "showSoftInputOnFocus") !== false) resize(keyboardHeight);
}

export function blur(view: View) {
  if (field?.tag !== view.tag) return;
  sendEvent(field, "topBlur", { target: field.tag });
  field = undefined;
  resize(0);
}

/** Hides the keyboard when its field has been removed. */
export function hideKeyboardOfRemoved(tags: number[]) {
  if (!field || !tags.includes(field.tag)) return;
  field = undefined;
  resize(0);
}

/** Presses Android's back key. It closes the keyboard first, and the field keeps the focus. */
export function pressBackKey() {
  if (height) resize(0);
  else emit("hardwareBackPress", {});
}

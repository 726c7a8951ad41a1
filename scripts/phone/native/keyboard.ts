import { tell } from "./outside.ts";
import { emit, isAndroid, screen } from "./system.ts";
import { touch, type View } from "./views.ts";

// It comes up for the field that has the focus, and goes with it.

const full = isAndroid ? 280 : 336;
let field: View | undefined;
let height = 0;

function resize(next: number) {
  if (next === height) return;
  height = next;
  tell("keyboard", height);
  const endCoordinates = { screenX: 0, screenY: screen.height - height, width: screen.width, height };
  const change = {
    endCoordinates,
    startCoordinates: endCoordinates,
    duration: isAndroid ? 0 : 250,
    easing: "keyboard",
  };
  const way = height ? "Show" : "Hide";
  if (!isAndroid) emit(`keyboardWill${way}`, change);
  emit(`keyboardDid${way}`, change);
}

export function focus(view: View) {
  if (field && field.tag !== view.tag) touch(field, "topBlur", { target: field.tag });
  field = view;
  touch(view, "topFocus", { target: view.tag });
  if (Reflect.get(view.props, "showSoftInputOnFocus") !== false) resize(full);
}

export function blur(view: View) {
  if (field?.tag !== view.tag) return;
  touch(field, "topBlur", { target: field.tag });
  field = undefined;
  resize(0);
}

/** A field that is gone can't keep it. */
export function noteGone(tags: number[]) {
  if (!field || !tags.includes(field.tag)) return;
  field = undefined;
  resize(0);
}

/** Androids' back key closes the keyboard first, and the field keeps the focus. */
export function goBack() {
  if (height) resize(0);
  else emit("hardwareBackPress", {});
}

import { useLayoutEffect, useRef } from "react";
import { type HostInstance, TextInput } from "react-native";
import { focusWhenEnabled, trackElementPlace } from "../../device/root/keyboard";

/** How long to wait for the heading of a screen that still loads, in steps of 100 ms. */
const MAX_TRIES = 50;

/**
 * Makes screen readers announce the screen that has covered the focused element: moves the focus to it, and describes it by its headings.
 * Something else may get the focus first, such as a field of the screen, or a sheet.
 */
function announceFrontScreen(tries = 0) {
  setTimeout(() => {
    if (document.activeElement !== document.body || tries > MAX_TRIES) return;
    const heading = document.querySelector("[role=heading]:not([inert] *)");
    const screen = heading?.closest<HTMLElement>("[role=main]");
    if (!screen) return announceFrontScreen(tries + 1);
    if (screen.querySelector("[role=alert] [role=heading]")) return; // announced without the focus
    screen.tabIndex = -1;
    screen.style.outline = "none";
    // The title may be the same for a whole series of steps. An `Introduction` names the step.
    const introductions = screen.querySelectorAll('[aria-level="2"]:not([inert] *)');
    const headings = [heading, ...introductions].map((each) => each?.textContent);
    screen.ariaDescription = [...new Set(headings)].join(", ");
    screen.focus({ preventScroll: true });
    // The same element may show other screens later.
    screen.onblur = () => screen.removeAttribute("aria-description");
  }, 100);
}

/**
 * Returns props that keep screen readers and the keyboard out of a covered view. Once it isn't covered any more, the
 * element that had the focus gets it back.
 */
export function useInert(isCovered: boolean): object {
  const findFocused = useRef<() => Element | null>(null);
  useLayoutEffect(() => {
    if (isCovered) {
      // The view is inert by now, so this finds a focused element inside it. Elements outside keep the focus, such as the tab that was
      // just pressed.
      const focused = document.activeElement?.closest("[inert]") ? document.activeElement : null;
      findFocused.current = focused && trackElementPlace(focused);
      if (focused) announceFrontScreen();
    } else {
      const focused = findFocused.current?.();
      findFocused.current = null;
      if (!(focused instanceof HTMLElement)) return;
      if (focused.matches("[role=main]")) return announceFrontScreen();
      focused.focus({ preventScroll: true });
      if (focused.matches(":disabled")) focusWhenEnabled(focused);
    }
  }, [isCovered]);
  return { inert: isCovered };
}

/** Focuses a view, which must have a `tabIndex`. */
export const moveFocus = (view: HostInstance) => view.focus();

/** React Native's `currentlyFocusedInput` is called `currentlyFocusedField` in React Native Web. */
export const findFocusedField = () => TextInput.State.currentlyFocusedField() as HostInstance | undefined | null;

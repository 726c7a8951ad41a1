import { endTap, isStrayTap, startTap } from "../presses/strayTaps";

/**
 * Keeps the browser from following links that have a press handler: links to the app, and those marked as external. With a modifier
 * key the browser opens them in another tab or window, and the press handler doesn't run.
 */
export const leaveLinksToPressHandlers = () =>
  document.addEventListener(
    "click",
    (event) => {
      const pressed = event.target instanceof Element ? event.target.closest("a[href], button, [role=button]") : null;
      const link = pressed?.closest("a[href]");
      if (!(link instanceof HTMLAnchorElement)) return;
      // Vendors' scripts add links of their own.
      if (link.origin !== location.origin && link.rel !== "external") return;
      const hasModifierKey = event.ctrlKey || event.metaKey || event.shiftKey;
      if (pressed === link && hasModifierKey) event.stopPropagation();
      else event.preventDefault();
    },
    true,
  );

/**
 * Makes the page ignore stray clicks. Example: the user double-clicks a button, and the first click opens a sheet. The second click
 * then hits the sheet, although it was meant for the button.
 */
export function stopStrayClicks() {
  let isMouse = false;
  const onPointerDown = ({ clientX, clientY, pointerType }: PointerEvent) => {
    isMouse = pointerType === "mouse";
    startTap(clientX, clientY);
  };
  const onClick = (event: MouseEvent) => {
    // `detail` is 0 for the clicks of keyboards and screen readers, which are never stray.
    const isFromKeyboard = event.detail === 0;
    // For a mouse, `detail` counts the clicks of a double or triple click, so a 1 repeats no earlier click.
    const isFirstMouseClick = isMouse && event.detail === 1;
    if (!isStrayTap() || isFromKeyboard || isFirstMouseClick) return;
    event.stopPropagation();
    event.preventDefault();
  };
  document.addEventListener("pointerdown", onPointerDown, /* capture */ true);
  document.addEventListener("pointerup", ({ clientX, clientY }) => endTap(clientX, clientY), /* capture */ true);
  document.addEventListener("click", onClick, /* capture */ true);
}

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
      if (pressed === link && (event.ctrlKey || event.metaKey || event.shiftKey)) event.stopPropagation();
      else event.preventDefault();
    },
    true,
  );

export function stopStrayClicks() {
  let isMouse = false;
  const onPointerDown = ({ clientX, clientY, pointerType }: PointerEvent) => {
    isMouse = pointerType === "mouse";
    startTap(clientX, clientY);
  };
  const onClick = (event: MouseEvent) => {
    // `detail` counts a mouse's successive clicks. It is 0 for the clicks of keyboards and screen readers, which are never stray.
    if (!isStrayTap() || event.detail < (isMouse ? 2 : 1)) return;
    event.stopPropagation();
    event.preventDefault();
  };
  document.addEventListener("pointerdown", onPointerDown, true);
  document.addEventListener("pointerup", ({ clientX, clientY }) => endTap(clientX, clientY), true);
  document.addEventListener("click", onClick, true);
}

/** Lets a browser's space bar press whatever Enter does. The kit leaves it to buttons. */
export const pressWithSpaceBar = () =>
  document.addEventListener("keydown", (event) => {
    const { key, repeat, defaultPrevented, target } = event;
    if (key !== " " || defaultPrevented || !(target instanceof HTMLElement)) return;
    if (target.matches("button, input, select, textarea, summary, [contenteditable], [role=button]")) return;
    if (getComputedStyle(target).cursor !== "pointer") return; // so looks what takes presses
    event.preventDefault(); // else the page scrolls
    if (!repeat) target.click();
  });

/** Brings what Tab has reached into view whole. By itself a browser is content with any part of it. */
export const showFocusWhole = () =>
  document.addEventListener("keyup", ({ key }) => {
    if (key === "Tab") document.activeElement?.scrollIntoView({ block: "nearest", inline: "nearest" });
  });

/** Gives a button that rests the focus once it can be pressed again, unless the user has gone elsewhere. */
export function focusAfterRest(button: Element) {
  const left = document.activeElement; // perhaps in a sheet that is still leaving
  const change = new MutationObserver(() => {
    const hasMovedOn = ![document.body, left].includes(document.activeElement);
    if (!hasMovedOn && button instanceof HTMLElement) button.focus({ preventScroll: true });
  });
  change.observe(button, { attributeFilter: ["disabled"] });
  return change;
}

/** Buttons rest while what they have sent is under way, and browsers take the focus from them. */
export function keepFocusOnResting() {
  let rest: MutationObserver | undefined;
  document.addEventListener("focusin", ({ target }) => {
    rest?.disconnect();
    rest = target instanceof HTMLButtonElement ? focusAfterRest(target) : undefined;
  });
}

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

/** Lets the space bar press everything that Enter presses. React Native Web does that only for buttons. */
export const pressWithSpaceBar = () =>
  document.addEventListener("keydown", (event) => {
    const { key, repeat, defaultPrevented, target } = event;
    if (key !== " " || defaultPrevented || !(target instanceof HTMLElement)) return;
    if (target.matches("button, input, select, textarea, summary, [contenteditable], [role=button]")) return;
    if (getComputedStyle(target).cursor !== "pointer") return; // only pressable elements have it
    event.preventDefault(); // else the page scrolls
    if (!repeat) target.click();
  });

/** Scrolls an element that Tab has reached fully into view. Browsers stop as soon as a part of it is visible. */
export const scrollFocusIntoView = () =>
  document.addEventListener("keyup", ({ key }) => {
    if (key === "Tab") document.activeElement?.scrollIntoView({ block: "nearest", inline: "nearest" });
  });

/** Focuses a disabled button as soon as it is enabled again, unless the user has moved the focus elsewhere. */
export function focusWhenEnabled(button: Element) {
  const focusedBefore = document.activeElement; // perhaps in a sheet that is still closing
  const observer = new MutationObserver(() => {
    const hasMovedOn = ![document.body, focusedBefore].includes(document.activeElement);
    if (!hasMovedOn && button instanceof HTMLElement) button.focus({ preventScroll: true });
  });
  observer.observe(button, { attributeFilter: ["disabled"] });
  return observer;
}

/** Buttons are disabled while their request runs, and browsers take the focus from disabled elements. */
export function keepFocusOnDisabled() {
  let waiting: MutationObserver | undefined;
  document.addEventListener("focusin", ({ target }) => {
    waiting?.disconnect();
    waiting = target instanceof HTMLButtonElement ? focusWhenEnabled(target) : undefined;
  });
}

const canFocus = "button:not(:disabled), [role=button]:not([aria-disabled=true]), a[href]";

/** How many ancestors to search for a replacement. If those are gone too, the whole screen has changed. */
const MAX_PARENTS = 6;

/** Returns a function that finds what is in the element's place later: the element, its replacement, or a neighbour. */
export function trackElementPlace(element: Element) {
  const path: { parent: Element; index: number }[] = [];
  for (let child = element; child.parentElement && path.length < MAX_PARENTS; child = child.parentElement) {
    path.push({ parent: child.parentElement, index: [...child.parentElement.children].indexOf(child) });
  }
  return () => {
    if (element.isConnected) return element;
    const ancestor = path.find(({ parent }) => parent.isConnected);
    if (!ancestor) return null;
    const children = [...ancestor.parent.children];
    const near = [...children.slice(ancestor.index), ...children.slice(0, ancestor.index).reverse()];
    // A pick has two buttons, and the chosen one gets the focus.
    const inside = (child: Element) =>
      child.querySelector("[aria-pressed=true]") ?? (child.matches(canFocus) ? child : child.querySelector(canFocus));
    return near.map(inside).find((found) => found !== null) ?? null;
  };
}

/** A press may replace its own button or remove the row around it, and browsers then drop the focus. */
export function keepFocusOnReplacing() {
  const removals = new MutationObserver(() => {
    if (document.activeElement !== document.body) return;
    const next = findNext();
    if (next instanceof HTMLElement) next.focus({ preventScroll: true });
  });
  let findNext: () => Element | null = () => null;
  document.addEventListener("focusin", ({ target }) => {
    removals.disconnect();
    if (!(target instanceof Element) || !target.matches(canFocus)) return;
    findNext = trackElementPlace(target);
    let parent = target.parentElement;
    for (let count = 0; parent && count < MAX_PARENTS; count += 1, parent = parent.parentElement) {
      removals.observe(parent, { childList: true });
    }
  });
}

const findScroller = (element: Element | null): Element | undefined => {
  if (!element) return undefined;
  const { scrollHeight, clientHeight } = element;
  const scrolls = scrollHeight > clientHeight && /auto|scroll/.test(getComputedStyle(element).overflowY);
  return scrolls ? element : findScroller(element.parentElement);
};

/** Lets keys scroll the front screen even when nothing in it has the focus. Browsers scroll only around the focused element. */
export const scrollWithoutFocus = () =>
  document.addEventListener("keydown", ({ key, shiftKey, defaultPrevented, target }) => {
    const isSpace = key === " ";
    if (defaultPrevented || !(isSpace || key === "PageDown" || key === "PageUp") || !(target instanceof Element))
      return;
    if (
      target.matches(`input, textarea, select, [contenteditable]${isSpace ? ", button, summary, [role=button]" : ""}`)
    )
      return;
    if (findScroller(target)) return;
    const scroller = findScroller(document.elementFromPoint(innerWidth / 2, innerHeight / 2));
    const isUp = key === "PageUp" || (isSpace && shiftKey);
    scroller?.scrollBy({ top: scroller.clientHeight * (isUp ? -0.9 : 0.9), behavior: "smooth" });
  });

/** How long to wait for the title of a screen that still loads, in steps of 100 ms. */
const MAX_TRIES = 50;

/** How long an announcement stays, in ms. Screen readers that read the page to its end would find it there, too. */
const ANNOUNCEMENT_PERIOD = 5000;

/** Screen readers announce what is added to this element. */
const announcements = document.createElement("div");
announcements.setAttribute("aria-live", "polite"); // Firefox has properties such as `ariaLive` only since version 119
announcements.style.cssText = "position: fixed; top: 0; pointer-events: none";
document.body.append(announcements);

let timer: ReturnType<typeof setTimeout>;
/** A weak reference, because a user's data must not stay in memory with the elements around the title. */
let announcedTitle: WeakRef<Element> | undefined;
let announcedText: string | undefined;

function announce(text: string) {
  // Not a text, because the browser's search would then find the title twice.
  const announcement = new Image(1, 1);
  announcement.alt = text;
  announcement.style.opacity = "0"; // browsers show the name of a picture without an address
  announcements.replaceChildren(announcement);
  setTimeout(() => announcement.remove(), ANNOUNCEMENT_PERIOD);
}

/**
 * Makes screen readers say the title of the screen that is now in front, if it is a new one. The focus doesn't move to it, because the
 * button that opened it would lose the focus if its request failed.
 */
export function announceFrontScreen(tries = 0) {
  clearTimeout(timer);
  timer = setTimeout(() => {
    // The focused element is announced itself: a sheet, a field of the screen, or the tab that opened it.
    if (document.activeElement !== document.body || tries > MAX_TRIES) return;
    const headings = [...document.querySelectorAll("[role=heading]:not([inert] *, [role=alert] *)")];
    const [title] = headings;
    if (!title) return announceFrontScreen(tries + 1);
    // The title may be the same for a whole series of steps. A heading of the second level names the step, or repeats the title.
    const texts = headings
      .filter((heading) => heading === title || heading.getAttribute("aria-level") === "2")
      .map((heading) => heading.getAttribute("aria-label") ?? heading.textContent);
    const text = [...new Set(texts)].join(", ");
    if (title === announcedTitle?.deref() && text === announcedText) return;
    announcedTitle = new WeakRef(title);
    announcedText = text;
    announce(text);
  }, 100);
}

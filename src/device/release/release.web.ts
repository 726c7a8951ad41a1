import type { Release } from "./types";

const STARTED_ANEW = "started-anew-from";

/** The app's first scripts, whose names change with each release. */
const scriptsIn = (page: Document) =>
  [...page.querySelectorAll("script[defer][src^='/_expo/']")].map((script) => script.getAttribute("src")).join();

async function isReplaced() {
  const answer = await fetch("/", { cache: "no-store" });
  const newest = scriptsIn(new DOMParser().parseFromString(await answer.text(), "text/html"));
  // A page of somebody else's, as a server's notice, names none.
  return newest !== "" && newest !== scriptsIn(document);
}

const isTyped = (field: Element) =>
  (field instanceof HTMLTextAreaElement ||
    (field instanceof HTMLInputElement && /text|mail|tel|num|pass|search|url|date/.test(field.type))) &&
  field.value !== "";

/** Pages inside this one hold payments and verifications. Smaller frames are vendors' tools. */
const isOpenPage = (frame: Element) => frame.clientHeight > 100;

const holdsInput = () =>
  [...document.querySelectorAll("input, textarea")].some(isTyped) ||
  [...document.querySelectorAll("iframe")].some(isOpenPage);

export const release: Release = {
  async startNewest({ keepsInput }) {
    try {
      if (keepsInput && holdsInput()) return false;
      const running = scriptsIn(document);
      // A server between two releases, or a cache, may give the old page again.
      if (sessionStorage.getItem(STARTED_ANEW) === running || !(await isReplaced())) return false;
      sessionStorage.setItem(STARTED_ANEW, running);
      location.reload();
      return true;
    } catch {
      // Nobody answers, or the browser stores nothing: then nothing would end a row of starts.
      return false;
    }
  },
};

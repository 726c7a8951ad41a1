import type { BackButton } from "./types";

/**
 * A browser's back button leads to the entry before, and nobody can forbid it. So while handlers wait for a press, the
 * page has as many more entries in the history: its doubles. Going back then only tells of the press. Doubles that are
 * left over are passed by, or become the next page.
 */
type Entry = {
  /** The page, as the navigation kit calls it. Its doubles are called the same. */
  id?: string;
  /** The number of entries before this one. */
  place: number;
  /** The number of the page's own entries before this one. */
  layer: number;
};

/** By then what a handler has closed is gone. */
const ANSWER_MS = 100;
/** Where only a page inside this one has gone back, nobody hears of an arrival. */
const LONGEST_WAY_MS = 1000;

const { history } = window;
const push = history.pushState.bind(history);
const replace = history.replaceState.bind(history);
const travel = history.go.bind(history);

const read = (): Entry => ({ place: 0, layer: 0, ...history.state });

let handlers: (() => void)[] = [];
let here = read();
/** Where the kit believes to be. */
let shown = here;
/** The page of each place, and the newest address of each page. */
let pages: (string | undefined)[] = [];
const addresses = new Map<string, string>();
/** A place to which the app itself goes at this moment. */
let way: { to: number; isKits: boolean } | undefined;
let answering: ReturnType<typeof setTimeout> | undefined;

function note() {
  here = read();
  pages[here.place] = here.id;
  if (here.id) addresses.set(here.id, location.href);
}

function add(state: object | null, layer: number, unused: string, address?: string | URL | null) {
  push({ ...state, place: here.place + 1, layer }, unused, address);
  pages = pages.slice(0, here.place + 1);
  note();
}

function goTo(place: number, isKits = false) {
  if (place === here.place) return;
  const started = { to: place, isKits };
  way = started;
  travel(place - here.place);
  setTimeout(() => {
    if (way !== started) return;
    way = undefined;
    cover();
  }, LONGEST_WAY_MS);
}

/** Adds a double for each handler that has none. */
function cover() {
  if (way || answering) return;
  while (here.layer < handlers.length) add(history.state, here.layer + 1, "", location.href);
}

/** Ends a press. What is still open needs its doubles again, and where nothing is the kit hears of another page. */
function settle() {
  answering = undefined;
  const place = shown.place - shown.layer + handlers.length;
  if (!handlers.length && here.id !== shown.id) window.dispatchEvent(new PopStateEvent("popstate"));
  else if (place > here.place && pages[place] === shown.id) goTo(place);
  else cover();
}

history.pushState = (state, unused, address) => {
  const isLast = here.place === pages.length - 1;
  if (here.layer && isLast) {
    replace({ ...state, place: here.place, layer: 0 }, unused, address);
    note();
  } else add(state, 0, unused, address);
  shown = here;
  cover();
};

history.replaceState = (state, unused, address) => {
  replace({ ...state, place: here.place, layer: here.layer }, unused, address);
  note();
  shown = here;
};

/** The kit counts pages, not entries. */
history.go = (steps = 0) => {
  let { place } = here;
  for (let left = Math.abs(steps); left > 0; left -= 1) {
    const page = pages[place];
    while (place in pages && pages[place] === page) place += Math.sign(steps);
  }
  goTo(Math.max(place, 0), true);
};

function hear(event: PopStateEvent) {
  const from = here;
  const own = way;
  way = undefined;
  here = read();
  const address = here.id && addresses.get(here.id);
  if (address && address !== location.href) replace(history.state, "", address);
  note();

  const isBack = here.place < from.place;
  if (own?.to === here.place) {
    if (!own.isKits) event.stopImmediatePropagation();
    else shown = here;
    cover();
  } else if (isBack && handlers.length > 0) {
    event.stopImmediatePropagation();
    handlers[0]();
    clearTimeout(answering);
    answering = setTimeout(settle, ANSWER_MS);
  } else if (here.place !== from.place && here.id === from.id) {
    event.stopImmediatePropagation();
    travel(isBack ? -here.layer - 1 : 1);
  } else {
    shown = here;
  }
}

// Before the kit.
window.addEventListener("popstate", hear, { capture: true });

export const backButton: BackButton = {
  onPress(handler) {
    const press = () => handler();
    handlers = [press, ...handlers];
    cover();
    return () => {
      handlers = handlers.filter((other) => other !== press);
    };
  },
  ignore: () => () => {},
  setGoBack: () => {},
};

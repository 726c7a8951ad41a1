import type { BackButton } from "./types";

/**
 * An entry of the browser's history. A press of the browser's back button can't be prevented: it always leads to the previous
 * entry. So while there are handlers, the page has one duplicate entry for each. Going back to a duplicate changes nothing, and
 * calls the handler. Duplicates that are left over are skipped, or replaced by the next page.
 */
type Entry = {
  /** React Navigation's id of the page. A page's duplicates share it. */
  id?: string;
  /** The entry's index in the history. */
  place: number;
  /** The entry's index among those of its page. Above 0 it is a duplicate. */
  layer: number;
};

/** How long to wait after a handler has run, in ms. What it closed unmounts and unsubscribes in that time. */
const SETTLE_MS = 100;
/** The time limit for a move in the history, in ms. No event fires when only a frame has gone back. */
const MOVE_TIMEOUT_MS = 1000;

const { history } = window;
const push = history.pushState.bind(history);
const replace = history.replaceState.bind(history);
const go = history.go.bind(history);

const read = (): Entry => ({ place: 0, layer: 0, ...history.state });

let handlers: (() => void)[] = [];
let here = read();
/** The entry that React Navigation shows. */
let shown = here;
/** The page's id for each entry. */
let pages: (string | undefined)[] = [];
/** The newest address of each page, by its id. */
const addresses = new Map<string, string>();
/** A move in the history that was started here, or by React Navigation. */
let move: { to: number; isByNavigation: boolean } | undefined;
let settling: ReturnType<typeof setTimeout> | undefined;

function updateHere() {
  here = read();
  pages[here.place] = here.id;
  if (here.id) addresses.set(here.id, location.href);
}

function add(state: object | null, layer: number, unused: string, address?: string | URL | null) {
  push({ ...state, place: here.place + 1, layer }, unused, address);
  pages = pages.slice(0, here.place + 1);
  updateHere();
}

function goTo(index: number, isByNavigation = false) {
  if (index === here.place) return;
  const started = { to: index, isByNavigation };
  move = started;
  go(index - here.place);
  setTimeout(() => {
    if (move !== started) return;
    move = undefined;
    addDuplicates();
  }, MOVE_TIMEOUT_MS);
}

/** Adds a duplicate for each handler that has none. */
function addDuplicates() {
  if (move || settling) return;
  while (here.layer < handlers.length) add(history.state, here.layer + 1, "", location.href);
}

/** Runs after a press. Remaining handlers need their duplicates again. If none remain, React Navigation gets the event. */
function settle() {
  settling = undefined;
  const index = shown.place - shown.layer + handlers.length;
  if (!handlers.length && here.id !== shown.id) window.dispatchEvent(new PopStateEvent("popstate"));
  else if (index > here.place && pages[index] === shown.id) goTo(index);
  else addDuplicates();
}

history.pushState = (state, unused, address) => {
  const isLast = here.place === pages.length - 1;
  if (here.layer && isLast) {
    replace({ ...state, place: here.place, layer: 0 }, unused, address);
    updateHere();
  } else add(state, 0, unused, address);
  shown = here;
  addDuplicates();
};

history.replaceState = (state, unused, address) => {
  replace({ ...state, place: here.place, layer: here.layer }, unused, address);
  updateHere();
  shown = here;
};

/** React Navigation counts pages, not entries. */
history.go = (steps = 0) => {
  let index = here.place;
  for (let remaining = Math.abs(steps); remaining > 0; remaining -= 1) {
    const page = pages[index];
    while (index in pages && pages[index] === page) index += Math.sign(steps);
  }
  goTo(Math.max(index, 0), true);
};

function onPopState(event: PopStateEvent) {
  const from = here;
  const finished = move;
  move = undefined;
  here = read();
  const address = here.id && addresses.get(here.id);
  if (address && address !== location.href) replace(history.state, "", address);
  updateHere();

  const isBack = here.place < from.place;
  if (finished?.to === here.place) {
    if (!finished.isByNavigation) event.stopImmediatePropagation();
    else shown = here;
    addDuplicates();
  } else if (isBack && handlers.length > 0) {
    event.stopImmediatePropagation();
    handlers[0]();
    clearTimeout(settling);
    settling = setTimeout(settle, SETTLE_MS);
  } else if (here.place !== from.place && here.id === from.id) {
    event.stopImmediatePropagation();
    go(isBack ? -here.layer - 1 : 1);
  } else {
    shown = here;
  }
}

// Must be registered before React Navigation's listener.
window.addEventListener("popstate", onPopState, { capture: true });

export const backButton: BackButton = {
  onPress(handler) {
    const press = () => handler();
    handlers = [press, ...handlers];
    addDuplicates();
    return () => {
      handlers = handlers.filter((other) => other !== press);
    };
  },
  ignore: () => () => {},
  setGoBack: () => {},
};

import type { BackButton } from "./types";

/**
 * An entry of the browser's history. A press of the browser's back button can't be prevented: it always leads to the previous
 * entry. So while there are handlers, the page has one duplicate entry for each. Going back from a duplicate shows the same page, and
 * calls the handler. Duplicates that are left over are skipped, or replaced by the next page.
 */
type Entry = {
  /** React Navigation's id of the page. A page's duplicates share it. */
  id?: string;
  /** The entry's index in the history. */
  index: number;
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

// The browser keeps entries longer than a release lasts, so `index` is still stored as `place`.
const toState = (state: object | null, index: number, layer: number) => ({ ...state, place: index, layer });

function readEntry(): Entry {
  const { id, place = 0, layer = 0 } = history.state ?? {};
  return { id, index: place, layer };
}

let handlers: (() => void)[] = [];
/** The entry at which the browser is. */
let currentEntry = readEntry();
/** The entry that React Navigation shows. */
let shownEntry = currentEntry;
/** The page's id for each entry. */
let pageIds: (string | undefined)[] = [];
/** The newest address of each page, by its id. */
const addresses = new Map<string, string>();
/** A move in the history that was started here, or by React Navigation. */
let move: { to: number; isByNavigation: boolean } | undefined;
let settling: ReturnType<typeof setTimeout> | undefined;

function updateCurrentEntry() {
  currentEntry = readEntry();
  pageIds[currentEntry.index] = currentEntry.id;
  if (currentEntry.id) addresses.set(currentEntry.id, location.href);
}

function addEntry(state: object | null, layer: number, unused: string, address?: string | URL | null) {
  push(toState(state, currentEntry.index + 1, layer), unused, address);
  pageIds = pageIds.slice(0, currentEntry.index + 1);
  updateCurrentEntry();
}

function goTo(index: number, isByNavigation = false) {
  if (index === currentEntry.index) return;
  const startedMove = { to: index, isByNavigation };
  move = startedMove;
  go(index - currentEntry.index);
  setTimeout(() => {
    if (move !== startedMove) return;
    move = undefined;
    addDuplicates();
  }, MOVE_TIMEOUT_MS);
}

/** Adds a duplicate for each handler that has none. */
function addDuplicates() {
  if (move || settling) return;
  while (currentEntry.layer < handlers.length) addEntry(history.state, currentEntry.layer + 1, "", location.href);
}

/** Runs after a press. Remaining handlers need their duplicates again. Without any, React Navigation learns if the page has changed. */
function settle() {
  settling = undefined;
  const pageIndex = shownEntry.index - shownEntry.layer;
  const lastDuplicate = pageIndex + handlers.length;
  if (!handlers.length && currentEntry.id !== shownEntry.id) window.dispatchEvent(new PopStateEvent("popstate"));
  else if (lastDuplicate > currentEntry.index && pageIds[lastDuplicate] === shownEntry.id) goTo(lastDuplicate);
  else addDuplicates();
}

history.pushState = (state, unused, address) => {
  const isLast = currentEntry.index === pageIds.length - 1;
  const isDuplicate = currentEntry.layer > 0;
  if (isDuplicate && isLast) {
    replace(toState(state, currentEntry.index, 0), unused, address);
    updateCurrentEntry();
  } else addEntry(state, 0, unused, address);
  shownEntry = currentEntry;
  addDuplicates();
};

history.replaceState = (state, unused, address) => {
  replace(toState(state, currentEntry.index, currentEntry.layer), unused, address);
  updateCurrentEntry();
  shownEntry = currentEntry;
};

/** React Navigation counts pages, not entries. */
history.go = (pages = 0) => {
  const direction = Math.sign(pages);
  let index = currentEntry.index;
  for (let remaining = Math.abs(pages); remaining > 0; remaining -= 1) {
    // Goes to the nearest entry of another page.
    const pageId = pageIds[index];
    while (index in pageIds && pageIds[index] === pageId) index += direction;
  }
  goTo(Math.max(index, 0), /* isByNavigation */ true);
};

function onPopState(event: PopStateEvent) {
  const previousEntry = currentEntry;
  const finishedMove = move;
  move = undefined;
  currentEntry = readEntry();
  // The page may have changed its address while the browser was at another of its entries.
  const address = currentEntry.id && addresses.get(currentEntry.id);
  if (address && address !== location.href) replace(history.state, "", address);
  updateCurrentEntry();

  const isBack = currentEntry.index < previousEntry.index;
  const isSamePage = currentEntry.index !== previousEntry.index && currentEntry.id === previousEntry.id;
  if (finishedMove?.to === currentEntry.index) {
    // React Navigation must not see the moves between duplicates.
    if (!finishedMove.isByNavigation) event.stopImmediatePropagation();
    else shownEntry = currentEntry;
    addDuplicates();
  } else if (finishedMove) {
    // The entries of frames, such as a bank's page, count as steps, too. So the move has ended too early.
    event.stopImmediatePropagation();
    goTo(finishedMove.to, finishedMove.isByNavigation);
  } else if (isBack && handlers.length > 0) {
    // The user has pressed the back button.
    event.stopImmediatePropagation();
    handlers[0]();
    clearTimeout(settling);
    settling = setTimeout(settle, SETTLE_MS);
  } else if (isSamePage) {
    // Both entries belong to the same page, so this goes on to another one.
    event.stopImmediatePropagation();
    go(isBack ? -currentEntry.layer - 1 : 1);
  } else {
    shownEntry = currentEntry;
  }
}

// Must be registered before React Navigation's listener.
window.addEventListener("popstate", onPopState, { capture: true });

export const backButton: BackButton = {
  onPress(handler) {
    // Wrapped, because the same handler may be registered twice and removed once.
    const press = () => handler();
    handlers = [press, ...handlers];
    addDuplicates();
    return () => {
      handlers = handlers.filter((other) => other !== press);
    };
  },
  // Browsers need neither of these: their back button can't be disabled, and React Navigation follows the history.
  disable: () => () => {},
  setGoBackOfSimulatedPhone: () => {},
};

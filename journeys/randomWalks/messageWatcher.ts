import type { Page } from "playwright-core";

/** What the app says about the result of an operation. */
export type Outcome = "done" | "failed" | "unknown";

/** A text on the screen that tells the outcome of an operation. */
export type Message = { kind: string; outcome: Outcome; text: string };

type SeenMessage = Message & {
  /** Stays the same while the message exists, even if something covers it at times. */
  id: string;
  /** The shortest and the longest time that it can have been visible without a break, in ms. */
  minDuration: number;
  maxDuration: number;
  /** Whether the user has pressed a button while it was visible. */
  wasButtonPressed: boolean;
};

declare global {
  interface Window {
    findMessages(): Message[];
    recordMessage(message: SeenMessage): Promise<void>;
  }
}

type KnownMessage = Omit<Message, "text"> & {
  /** The source of the regular expression that matches its text. */
  source: string;
};

/** Runs in the page. Records how long each known message is visible. */
function watch(knownMessages: KnownMessage[]) {
  if (top !== window) return; // not in web views
  const patterns = knownMessages.map(({ source, ...message }) => ({ ...message, pattern: new RegExp(source) }));
  const isUncovered = (element: Element) => {
    const { left, top, width, height } = element.getBoundingClientRect();
    return element.contains(document.elementFromPoint(left + width / 2, top + height / 2));
  };
  /** Returns at most one message of each kind. */
  const find = () => {
    const found = new Map<string, Message & { element: Element }>();
    for (const element of document.querySelectorAll("[dir=auto], button[aria-label]")) {
      const text = element.ariaLabel ?? element.textContent ?? "";
      const matches = patterns.filter(({ pattern }) => pattern.test(text));
      if (matches.length && isUncovered(element))
        for (const { kind, outcome } of matches) found.set(kind, { element, kind, outcome, text });
    }
    return [...found.values()];
  };
  window.findMessages = () => find().map(({ element: _, ...message }) => message);

  const ids = new WeakMap<Element, string>();
  const idOf = (element: Element) => ids.get(element) ?? ids.set(element, crypto.randomUUID()).get(element);
  let lastCheck = performance.now();
  /**
   * The visible messages by id. Each has appeared between two checks: the last one without it, `lastMissingAt`, and the
   * first one with it, `firstSeenAt`.
   */
  let shown = new Map<string, SeenMessage & { lastMissingAt: number; firstSeenAt: number }>();
  const check = (wasButtonPressed = false) => {
    const now = performance.now();
    const isActive = window.phone?.get().appState === "active";
    const messages = (isActive ? find() : []).map(({ element, ...message }) => {
      const id = `${message.kind} ${idOf(element)}`;
      const previous = shown.get(id) ?? { firstSeenAt: now, lastMissingAt: lastCheck, wasButtonPressed };
      return {
        ...previous,
        ...message,
        id,
        minDuration: now - previous.firstSeenAt,
        maxDuration: now - previous.lastMissingAt,
        wasButtonPressed: previous.wasButtonPressed || wasButtonPressed,
      };
    });
    for (const message of messages) {
      void window.recordMessage(message);
      shown.delete(message.id);
    }
    // The others may have been visible until now, because a busy page checks late.
    for (const gone of shown.values()) void window.recordMessage({ ...gone, maxDuration: now - gone.lastMissingAt });
    shown = new Map(messages.map((message) => [message.id, message]));
    lastCheck = now;
  };
  setInterval(check, 100);
  const isOnButton = ({ target }: Event) => target instanceof Element && !!target.closest("button, [role=button]");
  addEventListener("click", (event) => isOnButton(event) && check(/* wasButtonPressed */ true), /* capture */ true);
}

/**
 * The app counts a message as read after 500 ms. The measured times are inexact: below the first limit it certainly
 * wasn't read, and above the second one it certainly was. In ms.
 */
const MIN_READ_TIME = 450;
const CERTAIN_READ_TIME = 1500;

/** Records which of these messages are visible, and for how long. Starts when the page loads next. */
export async function watchMessages(page: Page, messages: KnownMessage[]) {
  const seen = new Map<string, SeenMessage>();
  await page.exposeFunction("recordMessage", (message: SeenMessage) => {
    const { minDuration = 0, maxDuration = 0 } = seen.get(message.id) ?? {};
    seen.set(message.id, {
      ...message,
      minDuration: Math.max(minDuration, message.minDuration),
      maxDuration: Math.max(maxDuration, message.maxDuration),
    });
  });
  await page.addInitScript(watch, messages);
  return {
    /** Returns how many messages with this outcome the player has read at least and at most, which isn't always certain. */
    estimateReadCount(kind: string, outcome: Outcome) {
      const matching = [...seen.values()].filter((message) => message.kind === kind && message.outcome === outcome);
      return {
        min: matching.filter(({ minDuration }) => minDuration > CERTAIN_READ_TIME).length,
        max: matching.filter(({ maxDuration, wasButtonPressed }) => maxDuration > MIN_READ_TIME || wasButtonPressed)
          .length,
      };
    },
  };
}
export type MessageWatcher = Awaited<ReturnType<typeof watchMessages>>;

/** Returns the messages that are visible now, and none while the page loads. */
export const findMessages = (page: Page): Promise<Message[]> =>
  page.evaluate(() => window.findMessages?.() ?? []).catch(() => []);

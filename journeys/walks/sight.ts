import type { Page } from "playwright-core";

/** What the app says of a deed's end. */
export type Told = "done" | "failed" | "unknown";

/** A text that tells the end of a kind of deed. */
export type Message = { kind: string; told: Told; text: string };

type Sighting = Message & {
  /** The same for as long as the message is there, also where something has covered it meanwhile. */
  id: string;
  /** How long it stood in front at a stretch with the app active, at least and at most, in ms of the page's clock. */
  least: number;
  most: number;
  isPressed: boolean;
};

declare global {
  interface Window {
    findMessages(): Message[];
    noteSighting(sighting: Sighting): Promise<void>;
  }
}

/** Runs in the page. */
function watch(known: (Omit<Message, "text"> & { source: string })[]) {
  if (top !== window) return;
  const patterns = known.map(({ source, ...message }) => ({ ...message, pattern: new RegExp(source) }));
  const isInFront = (element: Element) => {
    const { left, top, width, height } = element.getBoundingClientRect();
    return element.contains(document.elementFromPoint(left + width / 2, top + height / 2));
  };
  /** One of each kind at most. */
  const find = () => {
    const found = new Map<string, Message & { element: Element }>();
    for (const element of document.querySelectorAll("[dir=auto], button[aria-label]")) {
      const text = element.ariaLabel ?? element.textContent ?? "";
      const told = patterns.filter(({ pattern }) => pattern.test(text));
      if (told.length && isInFront(element))
        for (const { kind, told: end } of told) found.set(kind, { element, kind, told: end, text });
    }
    return [...found.values()];
  };
  window.findMessages = () => find().map(({ element: _, ...message }) => message);

  const ids = new WeakMap<Element, string>();
  const idOf = (element: Element) => ids.get(element) ?? ids.set(element, crypto.randomUUID()).get(element);
  let lookedAt = performance.now();
  let shown = new Map<string, Sighting & { since: number; notBefore: number }>();
  const look = (isPressed = false) => {
    const now = performance.now();
    const isActive = window.phone?.get().appState === "active";
    const sightings = (isActive ? find() : []).map(({ element, ...message }) => {
      const id = `${message.kind} ${idOf(element)}`;
      const last = shown.get(id) ?? { since: now, notBefore: lookedAt, isPressed };
      const stood = { least: now - last.since, most: now - last.notBefore };
      return { ...last, ...message, ...stood, id, isPressed: last.isPressed || isPressed };
    });
    for (const sighting of sightings) {
      void window.noteSighting(sighting);
      shown.delete(sighting.id);
    }
    // A busy page may have shown the others until now.
    for (const gone of shown.values()) void window.noteSighting({ ...gone, most: now - gone.notBefore });
    shown = new Map(sightings.map((sighting) => [sighting.id, sighting]));
    lookedAt = now;
  };
  setInterval(look, 100);
  const isOnButton = ({ target }: Event) => target instanceof Element && !!target.closest("button, [role=button]");
  addEventListener("click", (event) => isOnButton(event) && look(true), true);
}

/** In ms. The app takes a message for read after half a second. Close to that, nobody can tell from outside whether it has. */
const PERHAPS_READ = 450;
const SURELY_READ = 1500;

/** Notes from the next start of the page on which of these messages stand in sight. */
export async function watchSight(page: Page, messages: Parameters<typeof watch>[0]) {
  const sightings = new Map<string, Sighting>();
  await page.exposeFunction("noteSighting", (sighting: Sighting) => {
    const { least = 0, most = 0 } = sightings.get(sighting.id) ?? {};
    sightings.set(sighting.id, {
      ...sighting,
      least: Math.max(least, sighting.least),
      most: Math.max(most, sighting.most),
    });
  });
  await page.addInitScript(watch, messages);
  return {
    /** How many messages of this end the player has read, at least and at most. */
    countRead(kind: string, told: Told) {
      const alike = [...sightings.values()].filter((sighting) => sighting.kind === kind && sighting.told === told);
      return {
        least: alike.filter(({ least }) => least > SURELY_READ).length,
        most: alike.filter(({ most, isPressed }) => most > PERHAPS_READ || isPressed).length,
      };
    },
  };
}
export type Sight = Awaited<ReturnType<typeof watchSight>>;

/** The messages of these kinds that stand in front now. While the page starts, there are none. */
export const findMessages = (page: Page): Promise<Message[]> =>
  page.evaluate(() => window.findMessages?.() ?? []).catch(() => []);

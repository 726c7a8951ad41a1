import { memory } from "./memory";

export type Form = {
  /** Chooses a special form: 3 takes "OVER_3" before "OVER". */
  context?: string | number;
  /** Anything but one takes the plural, where there is one. */
  count?: unknown;
};

/** An empty text counts as none, and so does a group of texts. */
function readText(namespace: string, path: string): string | undefined {
  let found: unknown = memory;
  for (const name of [namespace, ...path.split(".")]) {
    const group = Object(found);
    found = Object.hasOwn(group, name) ? group[name] : undefined;
  }
  return typeof found === "string" && found !== "" ? found : undefined;
}

/** Parts "error:wallet.no_kyc" after the first colon. What follows it may be a code with anything in it. */
export function splitKey(key: string, home: string): [namespace: string, path: string] {
  const colon = key.indexOf(":");
  return colon < 0 ? [home, key] : [key.slice(0, colon), key.slice(colon + 1)];
}

/** The first text that any of the keys has, in the form that fits best. */
export function findText(keys: readonly string[], home: string, { context, count }: Form = {}): string | undefined {
  const plural = typeof count === "number" && Math.abs(count) !== 1 ? ["_other", ""] : [""];
  const special = context === undefined ? [""] : [`_${context}`, ""];
  const forms = special.flatMap((form) => plural.map((ending) => form + ending));
  for (const key of keys) {
    const [namespace, path] = splitKey(key, home);
    for (const form of forms) {
      const text = readText(namespace, path + form);
      if (text) return text;
    }
  }
}

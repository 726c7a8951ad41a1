import { loadedTexts } from "./loadedTexts";

export type Form = {
  /** Prefers a special form: 3 chooses "OVER_3" over "OVER". */
  context?: string | number;
  /** Chooses the plural, if there is one, for all numbers except 1 and -1. */
  count?: unknown;
};

/** Returns undefined for a missing or empty text, and for a group of texts. */
function readText(namespace: string, path: string): string | undefined {
  let found: unknown = loadedTexts;
  for (const name of [namespace, ...path.split(".")]) {
    const group = Object(found);
    found = Object.hasOwn(group, name) ? group[name] : undefined;
  }
  return typeof found === "string" && found !== "" ? found : undefined;
}

/** Splits "error:wallet.no_kyc" at the first colon. A server's code after it may contain any characters. */
export function splitKey(key: string, home: string): [namespace: string, path: string] {
  const colon = key.indexOf(":");
  return colon < 0 ? [home, key] : [key.slice(0, colon), key.slice(colon + 1)];
}

/** Returns the text of the first key that has one, in its best form. */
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

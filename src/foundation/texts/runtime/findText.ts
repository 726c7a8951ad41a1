import { loadedTexts } from "./loadedTexts";

/** Chooses between the forms of a text. */
export type TextFormOptions = {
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
export function splitKey(key: string, defaultNamespace: string): [namespace: string, path: string] {
  const colon = key.indexOf(":");
  return colon < 0 ? [defaultNamespace, key] : [key.slice(0, colon), key.slice(colon + 1)];
}

/** Returns the possible endings of a key, best first. For the context 3 and a plural: "_3_other", "_3", "_other", "". */
function getEndings({ context, count }: TextFormOptions) {
  const isPlural = typeof count === "number" && Math.abs(count) !== 1;
  const pluralEndings = isPlural ? ["_other", ""] : [""];
  const contextEndings = context === undefined ? [""] : [`_${context}`, ""];
  return contextEndings.flatMap((contextEnding) => pluralEndings.map((pluralEnding) => contextEnding + pluralEnding));
}

/** Returns the text of the first key that has one, in its best form. */
export function findText(keys: readonly string[], defaultNamespace: string, options: TextFormOptions = {}) {
  const endings = getEndings(options);
  for (const key of keys) {
    const [namespace, path] = splitKey(key, defaultNamespace);
    for (const ending of endings) {
      const text = readText(namespace, path + ending);
      if (text) return text;
    }
  }
}

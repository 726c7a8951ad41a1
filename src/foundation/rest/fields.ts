export type Fields = Record<string, string | number | boolean | null | undefined>;

/** Encodes the fields of a query or form. Leaves out null and undefined. */
export const encodeFields = (fields: Fields) =>
  Object.entries(fields)
    .flatMap(([name, value]) => (value == null ? [] : `${encodeURIComponent(name)}=${encodeURIComponent(value)}`))
    .join("&");

export type Path = string & { readonly isEncoded: unique symbol };

/** Builds a path with URL-encoded values: path`/auth/bet/${betId}`. */
export function path(texts: TemplateStringsArray, ...values: (string | number)[]) {
  const encoded = texts.reduce((start, text, index) => start + encodeURIComponent(values[index - 1] ?? "") + text);
  // URLs resolve "." and ".." even when they are encoded, so the request would go to another path.
  if (/(?:^|\/)\.\.?(?:\/|$)/.test(encoded)) throw new Error("A path can't contain the id . or ..");
  return encoded as Path;
}

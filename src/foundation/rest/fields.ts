export type Fields = Record<string, string | number | boolean | null | undefined>;

/** Encodes the fields of a query or form. Leaves out null and undefined. */
export function encodeFields(fields: Fields) {
  const pairs: string[] = [];
  for (const [name, value] of Object.entries(fields))
    if (value != null) pairs.push(`${encodeURIComponent(name)}=${encodeURIComponent(value)}`);
  return pairs.join("&");
}

export type Path = string & { readonly isEncoded: unique symbol };

/** Builds a path with URL-encoded values: path`/auth/bet/${betId}`. */
export function path(texts: TemplateStringsArray, ...values: (string | number)[]) {
  // `reduce` begins with the second text, which follows the first value.
  const encoded = texts.reduce((start, text, index) => start + encodeURIComponent(values[index - 1] ?? "") + text);
  // URLs resolve "." and ".." even when they are encoded, so the request would go to another path.
  if (/(?:^|\/)\.\.?(?:\/|$)/.test(encoded)) throw new Error("A path can't contain the id . or ..");
  return encoded as Path;
}

export type Fields = Record<string, string | number | boolean | null | undefined>;

/** Names and values as they go into a query or a form, in their order. Leaves out what is null or undefined. */
export const encodeFields = (fields: Fields) =>
  Object.entries(fields)
    .flatMap(([name, value]) => (value == null ? [] : `${encodeURIComponent(name)}=${encodeURIComponent(value)}`))
    .join("&");

export type Path = string & { readonly isEncoded: unique symbol };

/** Writes a path and URL-encodes what is inserted: path`/auth/bet/${betId}`. */
export function path(texts: TemplateStringsArray, ...values: (string | number)[]) {
  const written = texts.reduce((start, text, index) => start + encodeURIComponent(values[index - 1] ?? "") + text);
  // However they are encoded, these lead up: the request would go to another address.
  if (/(?:^|\/)\.\.?(?:\/|$)/.test(written)) throw new Error("A path can't hold the id . or ..");
  return written as Path;
}

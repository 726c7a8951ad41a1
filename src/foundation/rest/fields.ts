export type Fields = Record<string, string | number | boolean | null | undefined>;

/** Names and values as they go into a query or a form, in their order. Leaves out what is null or undefined. */
export const encodeFields = (fields: Fields) =>
  Object.entries(fields)
    .flatMap(([name, value]) => (value == null ? [] : `${encodeURIComponent(name)}=${encodeURIComponent(value)}`))
    .join("&");

export type Path = string & { readonly isEncoded: unique symbol };

/** Writes a path and URL-encodes what is inserted: path`/auth/bet/${betId}`. */
export const path = (texts: TemplateStringsArray, ...values: (string | number)[]) =>
  texts.reduce((start, text, index) => start + encodeURIComponent(values[index - 1] ?? "") + text) as Path;

const escapes: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;", "'": "&#39;" };

/** A text as it stands in a page's HTML, also within an attribute. */
export const toHtml = (text: string) => text.replace(/[&<>"']/g, (character) => escapes[character] ?? character);

/** A value as it stands in a page's script. Nothing in it can end the script: a name may hold "</script>". */
export const toLiteral = (value: unknown) =>
  JSON.stringify(value).replace(/[<\u2028\u2029]/g, (character) => {
    return `\\u${character.charCodeAt(0).toString(16).padStart(4, "0")}`;
  });

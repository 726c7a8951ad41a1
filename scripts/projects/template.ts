/** Replaces a text of Expo's template. Throws if a newer template no longer contains it. */
export function replace(text: string, search: string, replacement: string) {
  if (!text.includes(search)) throw new Error(`Expo's template has changed. It lacks: ${search}`);
  return text.replace(search, () => replacement);
}

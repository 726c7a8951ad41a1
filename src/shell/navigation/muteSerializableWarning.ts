const warning = "Non-serializable values were found in the navigation state";

/**
 * In development the navigation kit warns of callbacks in a route's params: a stored state would lose them. This app never
 * stores its own, and the kit offers no way to say so.
 */
export function muteSerializableWarning() {
  if (process.env.NODE_ENV === "production") return;
  const { warn } = console;
  console.warn = (...said: unknown[]) => {
    if (!String(said[0]).startsWith(warning)) warn(...said);
  };
}

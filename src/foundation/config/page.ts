/** The page that the client runs in. A phone has none, though some kits define `location` there too. */
export const page = () => (typeof document === "undefined" ? null : globalThis.location);

/** Where `{origin}` and its kin in the settings point: a browser shares the page's address, a phone is told one. */
export function backendAddress() {
  const { origin, hostname, port } = page() ?? new URL(process.env.EXPO_PUBLIC_BACKEND || "http://localhost");
  return { origin, hostname, port };
}

/**
 * What a framed page and the app say to each other. The page gets the object that it finds on phones; code from the
 * app reaches it by message where the app can't touch it.
 */
const posted = "postedByPage";
const run = "runInPage";

const bridge = `(() => {
  if (window.ReactNativeWebView) return;
  const app = window.parent;
  window.ReactNativeWebView = { postMessage: (text) => app.postMessage({ ${posted}: String(text) }, "*") };
  addEventListener("message", ({ source, data }) => {
    if (source === app && typeof data?.${run} === "string") (0, eval)(data.${run});
  });
})();`;

const script = (code: string) => `<script>${code.replace(/<\/(script)/gi, "<\\/$1")}</script>`;

/** Puts the bridge before all scripts of a page, and runs `injected` once it has loaded. */
export function withBridge(html: string, injected = "") {
  const scripts = script(bridge) + (injected && script(`addEventListener("load", () => {${injected}\n});`));
  const [start] = /^\s*(<!doctype[^>]*>)?\s*(<html[^>]*>)?\s*(<head[^>]*>)?/i.exec(html) ?? [""];
  return start + scripts + html.slice(start.length);
}

/** The code to run in a page that has loaded without the bridge. */
export const bridgeAnd = (injected = "") => `${bridge}\n${injected}`;

export const runInPage = (code: string) => ({ [run]: code });

/**
 * The text that the page in `frame` has posted; undefined for a message of anyone else. Pages of another origin have no
 * bridge: they post the plain text to the window around them.
 */
export function readPosted({ source, data }: Pick<MessageEvent, "source" | "data">, frame?: Window | null) {
  if (!frame || source !== frame) return undefined;
  const text: unknown = typeof data === "string" ? data : data?.[posted];
  return typeof text === "string" ? text : undefined;
}

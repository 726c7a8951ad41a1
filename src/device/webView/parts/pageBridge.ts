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

function beforeOwnScripts(html: string, scripts: string) {
  const [start] = /^\s*(<!doctype[^>]*>)?\s*(<html[^>]*>)?\s*(<head[^>]*>)?/i.exec(html) ?? [""];
  return start + scripts + html.slice(start.length);
}

export const withBridge = (html: string) => beforeOwnScripts(html, script(bridge));

/**
 * The address of a page given as HTML, with the bridge, and with code that runs once it has loaded. Such a page has no
 * origin, so that it can neither read nor touch what belongs to the app. Other than in a sandbox, the pages that it frames
 * keep theirs: a card provider's fields answer to nobody without it.
 */
export const toPageAddress = (html: string, injected = "") => {
  const scripts = script(bridge) + (injected && script(`addEventListener("load", () => {${injected}\n});`));
  return `data:text/html;charset=utf-8,${encodeURIComponent(beforeOwnScripts(html, scripts))}`;
};

/** The code to run in a page that has loaded without the bridge. */
export const bridgeAnd = (injected = "") => `${bridge}\n${injected}`;

export const runInPage = (code: string) => ({ [run]: code });

/**
 * The text that the page in `frame` has posted; undefined for a message of anyone else. Pages of another origin have no
 * bridge: they post the plain text to the window around them. What scripts of a page with a bridge post there isn't its own.
 */
export function readPosted(
  { source, data }: Pick<MessageEvent, "source" | "data">,
  frame?: Window | null,
  hasBridge = false,
) {
  if (!frame || source !== frame) return undefined;
  const text: unknown = typeof data === "string" && !hasBridge ? data : data?.[posted];
  return typeof text === "string" ? text : undefined;
}

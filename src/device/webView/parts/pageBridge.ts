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

/** Lets a page given as HTML run scripts, but neither read nor touch what belongs to the app's origin. */
export const sandbox = "allow-scripts allow-forms allow-popups";

/**
 * Where a given page leads to, other pages must work as anywhere, so its frame is opened once it has loaded. Coming back
 * to it by the browser's history would then run it with the app's own rights: it stops itself and loads shut off again.
 */
const staySandboxed = `if (window.origin !== "null") {
  window.stop();
  const frame = window.frameElement;
  frame.setAttribute("sandbox", "${sandbox}");
  frame.srcdoc = frame.srcdoc;
}`;

const script = (code: string) => `<script>${code.replace(/<\/(script)/gi, "<\\/$1")}</script>`;

function beforeOwnScripts(html: string, scripts: string) {
  const [start] = /^\s*(<!doctype[^>]*>)?\s*(<html[^>]*>)?\s*(<head[^>]*>)?/i.exec(html) ?? [""];
  return start + scripts + html.slice(start.length);
}

export const withBridge = (html: string) => beforeOwnScripts(html, script(bridge));

/** A page given as HTML, with the bridge, and with code that runs once it has loaded. */
export const toSandboxedPage = (html: string, injected = "") =>
  beforeOwnScripts(
    html,
    script(staySandboxed) + script(bridge) + (injected && script(`addEventListener("load", () => {${injected}\n});`)),
  );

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

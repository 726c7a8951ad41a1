/**
 * The messages between a framed page and the app. The bridge gives the page the `ReactNativeWebView` object that it knows from
 * phones, and runs the app's code where the app has no access to the page.
 */
const textField = "postedByPage";
const codeField = "runInPage";

const bridge = `(() => {
  if (window.ReactNativeWebView) return;
  const app = window.parent;
  window.ReactNativeWebView = { postMessage: (text) => app.postMessage({ ${textField}: String(text) }, "*") };
  addEventListener("message", ({ source, data }) => {
    if (source !== app || typeof data?.${codeField} !== "string") return;
    document.documentElement.append(Object.assign(document.createElement("script"), { textContent: data.${codeField} }));
  });
})();`;

const script = (code: string) => `<script>${code.replace(/<\/(script)/gi, "<\\/$1")}</script>`;

function insertScriptsFirst(html: string, scripts: string) {
  const [start] = /^\s*(<!doctype[^>]*>)?\s*(<html[^>]*>)?\s*(<head[^>]*>)?/i.exec(html) ?? [""];
  return start + scripts + html.slice(start.length);
}

export const withBridge = (html: string) => insertScriptsFirst(html, script(bridge));

/**
 * Returns a data URL for a page given as HTML, with the bridge, and with code that runs when it has loaded. Such a page has no
 * origin, so it has no access to the app. We don't use the frame's `sandbox` attribute for this, because it would also take the
 * origin from the frames inside the page, and a card provider's fields need theirs.
 */
export const toDataUrl = (html: string, injected = "") => {
  const scripts = script(bridge) + (injected && script(`addEventListener("load", () => {${injected}\n});`));
  return `data:text/html;charset=utf-8,${encodeURIComponent(insertScriptsFirst(html, scripts))}`;
};

/** Returns code for a page that may lack the bridge: the bridge, then `injected`. */
export const bridgeWithCode = (injected = "") => `${bridge}\n${injected}`;

/** Returns a message for a page with the bridge, which then runs the code. */
export const runInPage = (code: string) => ({ [codeField]: code });

/**
 * Returns the text that the page in `frame` has posted for the app, or undefined for any other message. A page with the bridge posts
 * `{ postedByPage: "text" }`. A page of another origin has no bridge, and posts plain text to its parent window.
 */
export function readPostedText(
  { source, data }: Pick<MessageEvent, "source" | "data">,
  frame?: Window | null,
  { ignoresPlainText } = { ignoresPlainText: false },
) {
  if (!frame || source !== frame) return undefined;
  if (typeof data === "string") return ignoresPlainText ? undefined : data;
  const text: unknown = data?.[textField];
  return typeof text === "string" ? text : undefined;
}

import { links } from "../../links/links";
import { warnOnce } from "../../warnings/warnings";
import type { WebViewProps } from "../types";

/** Whether the web view can load the address. Any other, such as a helpline's "tel:", belongs to another app. */
const isWebAddress = (address: string) => /^(https?|about|data|blob):/i.test(address);

/** Pages for Android open apps by "intent://host/path#Intent;scheme=app;end". The plain https address works as well. */
const openExternalUrlAndroid = (url: string) =>
  links.open(url.replace(/#Intent;.*/, "").replace(/^intent:/i, "https:"));

type MayLoad = NonNullable<WebViewProps["onShouldStartLoadWithRequest"]>;

/** Wraps a web view's `onShouldStartLoadWithRequest` so that addresses for other apps open there, unless the handler prevents it. */
export const withExternalLinks =
  (mayLoad: MayLoad = () => true): MayLoad =>
  (request) => {
    if (!mayLoad(request)) return false;
    const { url } = request;
    if (isWebAddress(url)) return true;
    // Android hides most apps from `canOpen`, so the only way to know is to try.
    const opening = url.includes("#Intent;") ? openExternalUrlAndroid(url) : links.open(url);
    opening.catch((error) => warnOnce("otherApps", "[WebView] No app opens what a page leads to", error));
    return false;
  };

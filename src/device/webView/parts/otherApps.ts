import { links } from "../../links/links";
import { warnOnce } from "../../warnings/warnings";
import type { WebViewProps } from "../types";

/** What a page shows by itself. Any other address, as a helpline's "tel:", is for another app. */
const isShownInPage = (address: string) => /^(https?|about|data|blob):/i.test(address);

/** Android's pages name apps by addresses like "intent://host/path#Intent;scheme=app;end". The site serves as well. */
const openExternalUrlAndroid = (url: string) =>
  links.open(url.replace(/#Intent;.*/, "").replace(/^intent:/i, "https:"));

type MayLoad = NonNullable<WebViewProps["onShouldStartLoadWithRequest"]>;

/** Lets a page lead on where its owner has nothing against it, and hands to other apps what is theirs. */
export const withOtherApps =
  (mayLoad: MayLoad = () => true): MayLoad =>
  (request) => {
    if (!mayLoad(request)) return false;
    const { url } = request;
    if (isShownInPage(url)) return true;
    // Only trying shows whether an app takes it: Android hides most of them from `canOpen`.
    (url.includes("#Intent;") ? openExternalUrlAndroid(url) : links.open(url)).catch((error) =>
      warnOnce("otherApps", "[WebView] No app opens what a page leads to", error),
    );
    return false;
  };

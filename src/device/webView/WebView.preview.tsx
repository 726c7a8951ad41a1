import { createElement, useEffect, useImperativeHandle } from "react";
import { isAndroid } from "../platform/platform";
import { record } from "../recorder/recorder";
import { phone } from "../simulatedPhone/phone";
import { withExternalLinks } from "./parts/externalLinks";
import type { WebViewProps } from "./types";
import { WebView as FramedWebView } from "./WebView.web";

/** Unit tests have no browser. They trigger the page's events themselves, and read the calls to it from the recorder. */
function MockWebView({ ref, ...props }: WebViewProps) {
  useImperativeHandle(ref, () => ({
    goBack: () => record("webView", "goBack"),
    reload: () => record("webView", "reload"),
    injectJavaScript: (code) => record("webView", "injectJavaScript", code),
    postMessage: (text) => record("webView", "postMessage", text),
  }));
  return createElement("WebView", props);
}

const View = typeof document === "undefined" ? MockWebView : FramedWebView;

/** An iPhone's web views are incognito and keep no cookies. */
function keepCookies(address: string) {
  const { cookies, sitesWithCookies } = phone.get();
  const site = /^https?:\/\/([^/?#]+)/.exec(address)?.[1];
  if (site && isAndroid && cookies === "kept" && !sitesWithCookies.includes(site))
    phone.set({ sitesWithCookies: [...sitesWithCookies, site] });
}

export function WebView({ onShouldStartLoadWithRequest, ...props }: WebViewProps) {
  const address = "uri" in props.source ? props.source.uri : "";
  useEffect(() => keepCookies(address), [address]);
  return <View {...props} onShouldStartLoadWithRequest={withExternalLinks(onShouldStartLoadWithRequest)} />;
}

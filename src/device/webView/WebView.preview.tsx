import { createElement, useImperativeHandle } from "react";
import { record } from "../recorder/recorder";
import { withOtherApps } from "./parts/otherApps";
import type { WebViewProps } from "./types";
import { WebView as FramedWebView } from "./WebView.web";

/** Unit tests have no browser to draw a page: they play its events, and read what it was told from the recorder. */
function PlayedWebView({ ref, ...props }: WebViewProps) {
  useImperativeHandle(ref, () => ({
    goBack: () => record("webView", "goBack"),
    reload: () => record("webView", "reload"),
    injectJavaScript: (code) => record("webView", "injectJavaScript", code),
    postMessage: (text) => record("webView", "postMessage", text),
  }));
  return createElement("WebView", props);
}

const View = typeof document === "undefined" ? PlayedWebView : FramedWebView;

export const WebView = ({ onShouldStartLoadWithRequest, ...props }: WebViewProps) => (
  <View {...props} onShouldStartLoadWithRequest={withOtherApps(onShouldStartLoadWithRequest)} />
);

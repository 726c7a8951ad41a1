import { createElement, useEffect, useEffectEvent, useImperativeHandle, useMemo, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { frameName } from "../isInWebView";
import type { WebViewProps } from "../types";
import { bridgeWithCode, readPostedText, runInPage, toDataUrl, withBridge } from "./pageBridge";

const isOwnOrigin = (address: string) => new URL(address, location.href).origin === location.origin;

/** Returns the frame's window if its page has the app's own origin. Browsers deny access to all others. */
function accessPage(frame: HTMLIFrameElement | null): Window | undefined {
  try {
    const page = frame?.contentWindow;
    return page?.location.href ? page : undefined;
  } catch {
    return undefined;
  }
}

const holdsPage = (page: Window | undefined): page is Window => !!page && page.location.href !== "about:blank";

/** Runs code in a page by a script element, because the host's Content-Security-Policy may forbid `eval`. */
const runCode = ({ document }: Window, code: string) =>
  document.documentElement.append(Object.assign(document.createElement("script"), { textContent: code }));

/** Frames don't report pages that failed to load: the browser shows its own error page. */
const isReachable = (address: string) =>
  fetch(address, { method: "HEAD", mode: "no-cors" }).then(
    () => true,
    () => false,
  );

/** Loads a page with headers into an empty frame. Frames can't send headers themselves. */
async function loadWithHeaders(frame: HTMLIFrameElement, uri: string, headers: Record<string, string>) {
  const response = await fetch(uri, { headers });
  const html = await response.text();
  const page = accessPage(frame);
  if (!page) return;
  page.document.open();
  page.history.replaceState(null, "", response.url);
  page.document.write(withBridge(html));
  page.document.close();
}

/** Shows one page source in an iframe. Another source needs a new instance. */
export function Frame(props: WebViewProps) {
  const { ref, source, injectedJavaScript, style, testID, startInLoadingState, renderLoading, renderError } = props;
  const frame = useRef<HTMLIFrameElement>(null);
  // React takes the element from refs while another screen covers this one, but the page still posts messages then.
  const [keepFrame] = useState(() => (element: HTMLIFrameElement | null) => {
    if (element) frame.current = element;
  });
  const [state, setState] = useState<"loading" | "shown" | "failed">("loading");
  const [title, setTitle] = useState("");
  const loadCount = useRef(0);
  const address = useRef("");
  const requestedUrl = useRef("");
  const guardedNavigation = useRef<Navigation>(null);

  const html = "html" in source ? source.html : undefined;
  const uri = "uri" in source ? source.uri : undefined;
  const headers = "uri" in source && source.headers && isOwnOrigin(source.uri) ? source.headers : undefined;
  const htmlUrl = useMemo(() => html && toDataUrl(html, injectedJavaScript), [html, injectedJavaScript]);
  const permissions = [
    props.mediaPlaybackRequiresUserAction === false && "autoplay",
    props.mediaCapturePermissionGrantType && "camera",
  ].filter(Boolean);
  const fallbackTitle = uri ? new URL(uri, location.href).host : /<title>([^<]*)/.exec(html ?? "")?.[1];

  /** Tells the app which address the frame loads next. Returns whether the app allows it. */
  const askToLoad = (url: string) => {
    requestedUrl.current = url;
    return props.onShouldStartLoadWithRequest?.({ url }) !== false;
  };

  const guardNavigation = useEffectEvent((event: NavigateEvent) => {
    if (!event.hashChange && !askToLoad(event.destination.url)) event.preventDefault();
  });

  const guardClick = useEffectEvent((event: MouseEvent) => {
    const link = (event.target as Element).closest("a");
    const opensElsewhere = link?.target || event.ctrlKey || event.metaKey || event.shiftKey;
    if (!link?.href || opensElsewhere || event.defaultPrevented) return;
    if (!askToLoad(link.href)) event.preventDefault();
  });

  const reportNavigation = (loading: boolean) => {
    const page = accessPage(frame.current);
    address.current = page?.location.href ?? "";
    // The first address and redirects can't be prevented any more, but the app must know of them.
    const isUnreported = address.current && address.current !== requestedUrl.current;
    if (isUnreported) askToLoad(address.current);
    setTitle(page?.document.title ?? "");
    // The address of a page of another origin is known only while it is the first one.
    const firstAddress = loadCount.current === 1 ? uri : undefined;
    const url = address.current || firstAddress || "";
    props.onPageShown?.(url);
    props.onNavigationStateChange?.({
      url,
      title: page?.document.title ?? "",
      loading,
      canGoBack: page?.navigation?.canGoBack ?? loadCount.current > 1,
    });
  };

  const onMessage = useEffectEvent((event: MessageEvent) => {
    // A page given as HTML has the bridge, so its plain text comes from vendors' scripts and isn't for the app.
    const ignoresPlainText = html !== undefined;
    const data = readPostedText(event, frame.current?.contentWindow, { ignoresPlainText });
    if (data !== undefined) props.onMessage?.({ nativeEvent: { data, url: event.origin } });
  });

  // No event fires when a page redirects before it has loaded, so this compares addresses.
  const poll = useEffectEvent(() => {
    const page = accessPage(frame.current);
    // A single slow picture can delay the load event for long, while the page is already readable.
    if (state === "loading" && holdsPage(page) && page.document.readyState !== "loading") setState("shown");
    if (!loadCount.current || !page) return;
    if (page.location.href !== address.current) reportNavigation(page.document.readyState !== "complete");
    if (!page.navigation || page.navigation === guardedNavigation.current) return;
    guardedNavigation.current = page.navigation;
    page.navigation.addEventListener("navigate", guardNavigation);
  });

  useEffect(() => {
    const polling = setInterval(poll, 50);
    window.addEventListener("message", onMessage);
    return () => {
      clearInterval(polling);
      window.removeEventListener("message", onMessage);
    };
  }, []);

  const load = useEffectEvent(() => {
    if (frame.current && uri && headers) void loadWithHeaders(frame.current, uri, headers).catch(fail);
  });
  useEffect(() => load(), []);

  function fail() {
    setState("failed");
    props.onLoadEnd?.();
  }

  async function onLoad() {
    const target = requestedUrl.current || uri;
    // No access to a page of the app's own origin means that it failed to load.
    const mayBeMissing = target && isOwnOrigin(target) && !accessPage(frame.current);
    if (mayBeMissing && !(await isReachable(target))) return fail();
    const page = accessPage(frame.current);
    if (page && !holdsPage(page)) return;
    loadCount.current += 1;
    if (page) runCode(page, bridgeWithCode(injectedJavaScript));
    // Without a history entry, as in pages written into their frame, no "navigate" event fires. Some browsers never have one.
    if (!page?.navigation?.currentEntry) page?.document.addEventListener("click", guardClick);
    setState("shown");
    reportNavigation(/* loading */ false);
    props.onLoadEnd?.();
  }

  useImperativeHandle(ref, () => ({
    goBack() {
      // Subtracts this page and the previous one, which is counted again when it has loaded.
      loadCount.current = Math.max(0, loadCount.current - 2);
      // The window's history includes the frame's.
      (accessPage(frame.current) ?? window).history.back();
    },
    reload() {
      setState("loading");
      if (state === "failed" && headers) return load();
      loadCount.current = Math.max(0, loadCount.current - 1);
      const page = accessPage(frame.current);
      if (page) page.location.reload();
      else if (frame.current && uri) frame.current.src = uri;
    },
    injectJavaScript(code) {
      const page = accessPage(frame.current);
      if (page) runCode(page, code);
      else frame.current?.contentWindow?.postMessage(runInPage(code), "*");
    },
    postMessage: (text) => frame.current?.contentWindow?.postMessage(text, "*"),
  }));

  return (
    <View style={[styles.view, style]}>
      {createElement("iframe", {
        ref: keepFrame,
        name: frameName,
        // Screen readers need a title, and pages of other origins don't reveal theirs.
        title: title || fallbackTitle,
        "data-testid": testID,
        allow: permissions.join(";"),
        onLoad: () => void onLoad(),
        src: headers ? undefined : (htmlUrl ?? uri),
        style: frameStyle,
      })}
      {startInLoadingState && state === "loading" ? (
        <View style={StyleSheet.absoluteFill}>{renderLoading?.()}</View>
      ) : null}
      {state === "failed" ? <View style={StyleSheet.absoluteFill}>{renderError?.()}</View> : null}
    </View>
  );
}

const frameStyle = { flex: 1, width: "100%", height: "100%", border: 0 };
// On phones, web views are white by default, too. Plain pages have black texts.
const styles = StyleSheet.create({ view: { flex: 1, backgroundColor: "white" } });

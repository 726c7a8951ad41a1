import { createElement, useEffect, useEffectEvent, useImperativeHandle, useMemo, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import type { WebViewProps } from "../types";
import { frameName } from "./frameName";
import { bridgeAnd, readPosted, runInPage, toPageAddress, withBridge } from "./pageBridge";

type Page = Window & { eval(code: string): unknown };

const isOwnOrigin = (address: string) => new URL(address, location.href).origin === location.origin;

/** The frame's window, if its page is of the app's own origin: no other may be touched. */
function touch(frame: HTMLIFrameElement | null): Page | undefined {
  try {
    const page = frame?.contentWindow as Page | null;
    return page?.location.href ? page : undefined;
  } catch {
    return undefined;
  }
}

/** An empty frame waits for its page. */
const holdsPage = (page: Page | undefined): page is Page => !!page && page.location.href !== "about:blank";

/** A frame tells nothing of a page that couldn't be loaded: the browser shows one of its own there. */
const isReachable = (address: string) =>
  fetch(address, { method: "HEAD", mode: "no-cors" }).then(
    () => true,
    () => false,
  );

/** Loads a page into an empty frame with headers, which a frame can't send by itself. */
async function loadWithHeaders(frame: HTMLIFrameElement, uri: string, headers: Record<string, string>) {
  const response = await fetch(uri, { headers });
  const html = await response.text();
  const page = touch(frame);
  if (!page) return;
  page.document.open();
  page.history.replaceState(null, "", response.url);
  page.document.write(withBridge(html));
  page.document.close();
}

/** One page source in a browser's frame. Another source needs another frame. */
export function Frame(props: WebViewProps) {
  const { ref, source, injectedJavaScript, style, testID, startInLoadingState, renderLoading, renderError } = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const [state, setState] = useState<"loading" | "shown" | "failed">("loading");
  const [title, setTitle] = useState("");
  const loads = useRef(0);
  const address = useRef("");
  const asked = useRef("");
  const guarded = useRef<Navigation>(null);

  const html = "html" in source ? source.html : undefined;
  const uri = "uri" in source ? source.uri : undefined;
  const headers = "uri" in source && source.headers && isOwnOrigin(source.uri) ? source.headers : undefined;
  const given = useMemo(() => html && toPageAddress(html, injectedJavaScript), [html, injectedJavaScript]);
  const allowed = [
    props.mediaPlaybackRequiresUserAction === false && "autoplay",
    props.mediaCapturePermissionGrantType && "camera",
  ].filter(Boolean);
  const name = uri ? new URL(uri, location.href).host : /<title>([^<]*)/.exec(html ?? "")?.[1];

  const mayLoad = (url: string) => {
    asked.current = url;
    return props.onShouldStartLoadWithRequest?.({ url }) !== false;
  };

  const guard = useEffectEvent((event: NavigateEvent) => {
    if (!event.hashChange && !mayLoad(event.destination.url)) event.preventDefault();
  });

  const tellNavigation = (loading: boolean) => {
    const page = touch(frame.current);
    address.current = page?.location.href ?? "";
    if (address.current && address.current !== asked.current) mayLoad(address.current);
    setTitle(page?.document.title ?? "");
    props.onNavigationStateChange?.({
      url: address.current || (loads.current === 1 && uri) || "",
      title: page?.document.title ?? "",
      loading,
      canGoBack: page?.navigation?.canGoBack ?? loads.current > 1,
    });
  };

  const hear = useEffectEvent((event: MessageEvent) => {
    const data = readPosted(event, frame.current?.contentWindow, html !== undefined);
    if (data !== undefined) props.onMessage?.({ nativeEvent: { data, url: event.origin } });
  });

  // No event tells that a page moves on before it has loaded, and the owner may want to stop it there.
  const watch = useEffectEvent(() => {
    const page = touch(frame.current);
    // One picture on its way keeps a page from its end for long, and it can be read by then.
    if (state === "loading" && holdsPage(page) && page.document.readyState !== "loading") setState("shown");
    if (!loads.current || !page) return;
    if (page.location.href !== address.current) tellNavigation(page.document.readyState !== "complete");
    if (!page.navigation || page.navigation === guarded.current) return;
    guarded.current = page.navigation;
    page.navigation.addEventListener("navigate", guard);
  });

  useEffect(() => {
    const watching = setInterval(watch, 50);
    window.addEventListener("message", hear);
    return () => {
      clearInterval(watching);
      window.removeEventListener("message", hear);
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
    const wanted = asked.current || uri;
    // Only a page of another origin, or none, can't be touched.
    const mayBeMissing = wanted && isOwnOrigin(wanted) && !touch(frame.current);
    if (mayBeMissing && !(await isReachable(wanted))) return fail();
    const page = touch(frame.current);
    if (page && !holdsPage(page)) return;
    loads.current += 1;
    page?.eval(bridgeAnd(injectedJavaScript));
    setState("shown");
    tellNavigation(false);
    props.onLoadEnd?.();
  }

  useImperativeHandle(ref, () => ({
    goBack() {
      loads.current = Math.max(0, loads.current - 2);
      (touch(frame.current) ?? window).history.back();
    },
    reload() {
      setState("loading");
      if (state === "failed" && headers) return load();
      loads.current = Math.max(0, loads.current - 1);
      const page = touch(frame.current);
      if (page) page.location.reload();
      else if (frame.current && uri) frame.current.src = uri;
    },
    injectJavaScript(code) {
      const page = touch(frame.current);
      if (page) page.eval(code);
      else frame.current?.contentWindow?.postMessage(runInPage(code), "*");
    },
    postMessage: (text) => frame.current?.contentWindow?.postMessage(text, "*"),
  }));

  return (
    <View style={[styles.view, style]}>
      {createElement("iframe", {
        ref: frame,
        name: frameName,
        // Screen readers need a name for it, and pages of other origins don't tell theirs.
        title: title || name,
        "data-testid": testID,
        allow: allowed.join(";"),
        onLoad: () => void onLoad(),
        src: headers ? undefined : (given ?? uri),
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
const styles = StyleSheet.create({ view: { flex: 1 } });

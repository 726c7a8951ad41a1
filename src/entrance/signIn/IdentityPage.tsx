import { useEffect, useRef, useState } from "react";
import { Animated, StyleSheet, View } from "react-native";
import { Failure } from "../../design/loading/Failure";
import { Waiting } from "../../design/loading/Waiting";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { toScriptLiteral } from "../../design/webView/escaping";
import { nativeDriverValue } from "../../device/platform/platform";
import type { WebViewHandle, WebViewProps } from "../../device/webView/types";
import { WebView } from "../../device/webView/WebView";

/** Finds the fields whose texts may be stored for a moment. Passwords never are. */
const findFields = `const fields = [...document.querySelectorAll("input:not([type=hidden], [type=password])")];`;

/**
 * Returns a script that loads the first page of a registration again from another URL, and keeps what the visitor has
 * typed. On any other page it does nothing.
 */
const reloadRegistration = (uri: string) => `if (/registration[^/]*$/.test(location.pathname)) {
  ${findFields}
  sessionStorage.setItem("typed", JSON.stringify(Object.fromEntries(fields.map(({ name, value }) => [name, value]))));
  location.replace(${toScriptLiteral(uri)});
}`;

const restoreTexts = `{
  ${findFields}
  const typed = JSON.parse(sessionStorage.getItem("typed") ?? "{}");
  sessionStorage.removeItem("typed");
  for (const field of fields) if (typed[field.name]) field.value = typed[field.name];
}`;

type Props = {
  /** It changes when a campaign's promotion code arrives late, which only matters for a registration. */
  uri: string;
  /** Called before the page navigates. Returns whether it may. */
  handleNavigation: NonNullable<WebViewProps["onShouldStartLoadWithRequest"]>;
};

/** Shows a page of the identity server once it has loaded. */
export function IdentityPage({ uri, handleNavigation }: Props) {
  const page = useRef<WebViewHandle>(null);
  const [maskOpacity] = useState(() => new Animated.Value(1));
  const [mask, setMask] = useState<"opaque" | "fading" | "hidden">("opaque");

  const [firstUri, setFirstUri] = useState(uri);
  const latestUri = useRef(uri);
  const isLoaded = mask !== "opaque";
  useEffect(() => {
    if (!isLoaded || uri === latestUri.current) return;
    latestUri.current = uri;
    page.current?.injectJavaScript(reloadRegistration(uri));
  }, [isLoaded, uri]);

  const fadeMask = () => {
    // Only the first page is hidden while it loads.
    if (mask !== "opaque") return;
    setMask("fading");
    Animated.timing(maskOpacity, {
      toValue: 0,
      delay: 250,
      duration: 250,
      useNativeDriver: nativeDriverValue,
    }).start(({ finished }) => finished && setMask("hidden"));
  };
  const showMask = () => {
    maskOpacity.setValue(1);
    setMask("opaque");
  };
  const retry = () => {
    showMask();
    page.current?.reload();
  };
  const restart = () => {
    showMask();
    latestUri.current = uri;
    setFirstUri(uri);
  };

  return (
    <View style={common.flex}>
      <WebView
        ref={page}
        testID="identityPage"
        source={{ uri: firstUri }}
        injectedJavaScript={restoreTexts}
        cacheEnabled={false}
        cacheMode="LOAD_NO_CACHE"
        originWhitelist={["*"]}
        thirdPartyCookiesEnabled={false}
        style={common.backgroundColorTransparent}
        onShouldStartLoadWithRequest={handleNavigation}
        onLoadEnd={fadeMask}
        onRestart={restart}
        renderError={() => (
          <View style={styles.mask}>
            <Failure retry={retry} />
          </View>
        )}
      />
      {mask === "hidden" ? null : (
        <Animated.View
          style={[styles.mask, { opacity: maskOpacity, pointerEvents: mask === "opaque" ? "auto" : "none" }]}
        >
          <Waiting retry={retry} />
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  mask: { ...StyleSheet.absoluteFill, backgroundColor: designSystem.colors.gray8 },
});

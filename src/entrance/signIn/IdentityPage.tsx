import { useRef, useState } from "react";
import { Animated, StyleSheet, View } from "react-native";
import { Failure } from "../../design/loading/Failure";
import { Waiting } from "../../design/loading/Waiting";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { nativeDriverValue } from "../../device/platform/platform";
import type { WebViewHandle } from "../../device/webView/types";
import { WebView } from "../../device/webView/WebView";

type Props = {
  uri: string;
  /** Called before the page navigates. Returns whether it may. */
  handleNavigation: (url: string) => boolean;
};

/** Shows a page of the identity server once it has loaded. */
export function IdentityPage({ uri, handleNavigation }: Props) {
  const page = useRef<WebViewHandle>(null);
  const [maskOpacity] = useState(() => new Animated.Value(1));
  const [mask, setMask] = useState<"opaque" | "fading" | "hidden">("opaque");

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
  const retry = () => {
    maskOpacity.setValue(1);
    setMask("opaque");
    page.current?.reload();
  };

  return (
    <View style={common.flex}>
      <WebView
        ref={page}
        testID="identityPage"
        source={{ uri }}
        cacheEnabled={false}
        cacheMode="LOAD_NO_CACHE"
        originWhitelist={["*"]}
        thirdPartyCookiesEnabled={false}
        style={common.backgroundColorTransparent}
        onShouldStartLoadWithRequest={({ url }) => handleNavigation(url)}
        onLoadEnd={fadeMask}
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

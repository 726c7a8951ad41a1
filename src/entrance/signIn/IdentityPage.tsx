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
  /** Called before the page navigates. */
  mayLoad: (address: string) => boolean;
};

/** Shows a page of the identity server once it has loaded. */
export function IdentityPage({ uri, mayLoad }: Props) {
  const page = useRef<WebViewHandle>(null);
  const [maskOpacity] = useState(() => new Animated.Value(1));
  const [mask, setMask] = useState<"closed" | "opening" | "gone">("closed");

  const uncover = () => {
    // Only the first page is hidden while it loads.
    if (mask !== "closed") return;
    setMask("opening");
    Animated.timing(maskOpacity, {
      toValue: 0,
      delay: 250,
      duration: 250,
      useNativeDriver: nativeDriverValue,
    }).start(({ finished }) => finished && setMask("gone"));
  };
  const retry = () => {
    maskOpacity.setValue(1);
    setMask("closed");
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
        onShouldStartLoadWithRequest={({ url }) => mayLoad(url)}
        onLoadEnd={uncover}
        renderError={() => (
          <View style={styles.cover}>
            <Failure retry={retry} />
          </View>
        )}
      />
      {mask === "gone" ? null : (
        <Animated.View
          style={[styles.cover, { opacity: maskOpacity, pointerEvents: mask === "closed" ? "auto" : "none" }]}
        >
          <Waiting retry={retry} />
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, backgroundColor: designSystem.colors.gray8 },
});

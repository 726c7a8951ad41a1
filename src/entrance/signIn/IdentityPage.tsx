import { useRef, useState } from "react";
import { Animated, StyleSheet, View } from "react-native";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { LoadingSpinner } from "../../design/screen/LoadingSpinner";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { nativeDriverValue } from "../../device/platform/platform";
import type { WebViewHandle } from "../../device/webView/types";
import { WebView } from "../../device/webView/WebView";
import { useTranslation } from "../../foundation/texts/texts";

type Props = {
  uri: string;
  /** Asked before the page leads on. */
  mayLoad: (address: string) => boolean;
};

/** A page of the identity server, hidden until it has drawn itself. */
export function IdentityPage({ uri, mayLoad }: Props) {
  const page = useRef<WebViewHandle>(null);
  const [maskOpacity] = useState(() => new Animated.Value(1));
  const uncover = () =>
    Animated.timing(maskOpacity, {
      toValue: 0,
      delay: 250,
      duration: 250,
      useNativeDriver: nativeDriverValue,
    }).start();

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
        renderError={() => <UnreachablePage onRetry={() => page.current?.reload()} />}
      />
      <Animated.View style={[styles.cover, styles.mask, { opacity: maskOpacity }]}>
        <LoadingSpinner />
      </Animated.View>
    </View>
  );
}

function UnreachablePage({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation();
  return (
    <Box padding="s16" gap="s16" style={styles.cover}>
      <Text textAlign="center">{t("simple_error_message")}</Text>
      <Button label={t("try_again")} onPress={onRetry} />
    </Box>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, justifyContent: "center", backgroundColor: designSystem.colors.gray8 },
  mask: { pointerEvents: "none" },
});

import { type ReactNode, useEffect, useEffectEvent, useImperativeHandle, useMemo, useRef } from "react";
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { links } from "../../device/links/links";
import { isWeb } from "../../device/platform/platform";
import type { ShareOptions } from "../../device/share/types";
import type { WebViewHandle, WebViewProps } from "../../device/webView/types";
import { WebView } from "../../device/webView/WebView";
import { appLinks } from "../../foundation/appLinks";
import { logger } from "../../foundation/logging/logger";
import { currentUser } from "../../foundation/user";
import { Failure } from "../loading/Failure";
import { Waiting } from "../loading/Waiting";
import { Text } from "../primitives/Text";
import { TextAnchor } from "../primitives/TextAnchor";
import { designSystem } from "../tokens/designSystem";
import { handleWebviewMessage } from "./handleWebviewMessage";

/** Opens the page beside the app. The link stays for browsers that open no tab by themselves, and for later. */
function PageInNewTab({ uri }: { uri: string }) {
  const open = () => links.open(uri).catch((error) => logger.warn("[WebView] The page can't open in a tab", error));
  const openAtOnce = useEffectEvent(open);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each page
  useEffect(() => void openAtOnce(), [uri]);
  return (
    <Pressable role="link" onPress={open} style={linkStyles.link}>
      <Text variant="titleLarge" textAlign="center">
        This page opens in a new tab
      </Text>
      <TextAnchor>Open it again</TextAnchor>
    </Pressable>
  );
}

const linkStyles = StyleSheet.create({
  link: { flex: 1, alignItems: "center", justifyContent: "center", gap: 12, padding: 16 },
});

type Props = Omit<WebViewProps, "source" | "style" | "onMessage" | "originWhitelist"> & {
  uri: string;
  /** Signs the request with the user's token. Set it in code only, and only for pages of our own. */
  includeAuthToken?: boolean;
  /** For pages that refuse to be shown inside another. */
  openNewTabOnWeb?: boolean;
  /** Takes what the page shares, in place of the share sheet. */
  share?: (options: ShareOptions) => void;
  styles?: StyleProp<ViewStyle>;
  loaderStyles?: StyleProp<ViewStyle>;
};

/** A web page inside the app. One of our own may ask for the share sheet and for screens of the app. */
export function AppWebView({
  uri,
  includeAuthToken = false,
  openNewTabOnWeb = false,
  share,
  styles: style,
  loaderStyles,
  ref,
  ...webView
}: Props) {
  // Held until the address changes: a renewed token would load the page again.
  const source = useMemo(() => {
    // What a link brings is a text, and no link may ask for the token.
    if (includeAuthToken !== true) return { uri };
    const token = currentUser.getState().session?.access_token ?? "";
    return { uri, headers: { Authorization: `Bearer ${token}` } };
  }, [uri, includeAuthToken]);

  const page = useRef<WebViewHandle>(null);
  useImperativeHandle(ref, () => page.current as WebViewHandle);
  const retry = () => page.current?.reload();
  const cover = (content: ReactNode) => <View style={[styles.cover, loaderStyles]}>{content}</View>;

  if (isWeb && openNewTabOnWeb) return <PageInNewTab uri={uri} />;
  return (
    <WebView
      ref={page}
      startInLoadingState
      renderLoading={() => cover(<Waiting retry={retry} />)}
      renderError={() => cover(<Failure retry={retry} />)}
      {...webView}
      source={source}
      originWhitelist={["*"]}
      onMessage={(message) => void handleWebviewMessage(message, appLinks.follow, share)}
      style={[styles.page, style]}
    />
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: "transparent" },
  cover: { height: "100%", backgroundColor: designSystem.colors.gray8 },
});

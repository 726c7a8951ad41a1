import type { ReactElement, Ref } from "react";
import type { StyleProp, ViewStyle } from "react-native";

/** Headers go with the first request only; a browser sends them to the app's own origin alone. */
export type WebViewSource = { uri: string; headers?: Record<string, string> } | { html: string; baseUrl?: string };

/** Where the page is. A browser doesn't tell the address of a page of another origin: it is empty then. */
export type WebViewNavigation = { url: string; title: string; loading: boolean; canGoBack: boolean };

/** What a page has posted, and its address, of which some platforms tell no more than the origin. */
export type WebViewMessage = { nativeEvent: { data: string; url: string } };

export type WebViewHandle = {
  goBack(): void;
  reload(): void;
  /** Runs code in the page. A browser reaches pages of its own origin and those given as HTML. */
  injectJavaScript(code: string): void;
  /** Sends the page a message event that holds the text. */
  postMessage(text: string): void;
};

/** The properties of the phones' usual web view, as far as the app needs them. */
export type WebViewProps = {
  ref?: Ref<WebViewHandle>;
  source: WebViewSource;
  /** Runs after each page has loaded, where `injectJavaScript` does. */
  injectedJavaScript?: string;
  /** Hears what the shown page posts by `window.ReactNativeWebView.postMessage`, and nobody else. */
  onMessage?: (message: WebViewMessage) => void;
  onNavigationStateChange?: (navigation: WebViewNavigation) => void;
  /**
   * Asked before the page leads on: false keeps it from there. Android doesn't ask about the first address, and a browser
   * only tells where a redirect has led.
   */
  onShouldStartLoadWithRequest?: (request: { url: string }) => boolean;
  onLoadEnd?: () => void;
  /** Stands in for a page that could not be loaded. A browser notices only that pages of the app's own origin are missing. */
  renderError?: () => ReactElement;
  /** Whether `renderLoading` covers the view until the first page has loaded. */
  startInLoadingState?: boolean;
  renderLoading?: () => ReactElement;
  /** Phones only. */
  originWhitelist?: string[];
  /** Phones only. */
  cacheEnabled?: boolean;
  /** Android only. */
  cacheMode?: "LOAD_DEFAULT" | "LOAD_NO_CACHE";
  /** Android only. */
  thirdPartyCookiesEnabled?: boolean;
  /** Android only. */
  scalesPageToFit?: boolean;
  /** Android only. */
  nestedScrollEnabled?: boolean;
  /** Phones only. */
  scrollEnabled?: boolean;
  /** Lets videos play inside the page, as they do elsewhere. iOS only. */
  allowsInlineMediaPlayback?: boolean;
  /** Whether videos wait for a touch, as they do when absent. */
  mediaPlaybackRequiresUserAction?: boolean;
  /**
   * Lets the site that the page comes from use the camera. Without it iOS asks the user each time, and a browser keeps the
   * camera from pages of other origins.
   */
  mediaCapturePermissionGrantType?: "grantIfSameHostElsePrompt";
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

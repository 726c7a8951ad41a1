import { Frame } from "./parts/Frame";
import type { WebViewProps } from "./types";

/** Has a key, because a `Frame` is only for one source. */
export const WebView = (props: WebViewProps) => (
  <Frame key={"html" in props.source ? props.source.html : props.source.uri} {...props} />
);

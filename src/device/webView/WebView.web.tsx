import { Frame } from "./parts/Frame";
import type { WebViewProps } from "./types";

export const WebView = (props: WebViewProps) => (
  <Frame key={"html" in props.source ? props.source.html : props.source.uri} {...props} />
);

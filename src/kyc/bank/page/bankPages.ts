import { toHtml, toLiteral } from "../../../design/webView/pageTexts";
import { URLS } from "../../../foundation/config/urls";
import { bankCommands, type EstablishData } from "./protocol";

/** A page that starts the provider's script in its own way, or says that there is none. */
const bankPage = (accessId: string, data: EstablishData, start: string) => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1.0">
<meta http-equiv="Content-Security-Policy" content="default-src * data: blob: 'unsafe-inline' 'unsafe-eval'">
<title>Trustly</title>
<script src="${toHtml(`${URLS.TRUSTLY_SCRIPT_URL}?accessId=${encodeURIComponent(accessId)}`)}"></script>
</head>
<body>
<div id="widget"></div>
<script>
const post = (command, value) => window.ReactNativeWebView.postMessage(command + "|" + JSON.stringify(value ?? null));
const data = ${toLiteral(data)};
const options = { closeButton: false, dragAndDrop: true, widgetContainerId: "widget" };
if (window.Trustly) {${start}} else post("${bankCommands.unavailable}");
</script>
</body>
</html>`;

/** The user chooses a bank. The provider tells the page's window of it. */
export const widget = (accessId: string, data: EstablishData) => ({
  html: bankPage(accessId, data, "Trustly.selectBankWidget(data, options, () => false);"),
  injectedJavaScript: `addEventListener("message", ({ data }) => {
  if (String(data).includes("createTransaction")) window.ReactNativeWebView.postMessage(data);
});`,
});

const start = `
window.onerror = (message, url, line) => {
  post("${bankCommands.error}", { message, url, line });
  return true;
};
options.onError = (error) => post("${bankCommands.error}", error);
Trustly.establish(data, options);
`;

/** The user signs in to the chosen bank, and agrees to the deposit. */
export const lightbox = (accessId: string, data: EstablishData) => ({
  html: bankPage(accessId, data, start),
  injectedJavaScript: "window.Trustly?.addPanelListener(post);",
});

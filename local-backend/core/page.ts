/** HTML that needs no escaping. */
export class Html {
  text: string;
  constructor(text: string) {
    this.text = text;
  }
}

const entities: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;", "'": "&#39;" };
const escapeText = (text: string) => text.replace(/[&<>"']/g, (found) => entities[found] ?? found);

type Value = Html | string | number | false | undefined | Value[];

const toMarkup = (value: Value): string => {
  if (value === false || value === undefined) return "";
  if (Array.isArray(value)) return value.map(toMarkup).join("");
  return value instanceof Html ? value.text : escapeText(String(value));
};

/** A template tag that escapes strings and inserts `Html` as it is. */
export const html = (strings: TemplateStringsArray, ...values: Value[]) =>
  new Html(String.raw({ raw: strings }, ...values.map(toMarkup)));

const style = `
  :root { color-scheme: dark; --ground: #101114; --card: #202126; --line: #2F3038; --faint: #959AA6; --text: #EDEFF3;
    --accent: #D95CFF; --bad: #F53C58 }
  * { box-sizing: border-box }
  body { margin: 0; background: var(--ground); color: var(--text); -webkit-text-size-adjust: 100%;
    font: 15px/24px -apple-system, "Segoe UI", Roboto, Helvetica, Arial, sans-serif }
  main { max-width: 480px; margin: 0 auto; padding: 16px 16px 40px }
  h1 { font-size: 22px; line-height: 32px; font-weight: 700; margin: 8px 0 4px }
  h2 { font-size: 17px; line-height: 24px; font-weight: 600; margin: 32px 0 4px }
  p { margin: 0 0 16px } .faint { color: var(--faint) } small, .small { font-size: 13px; line-height: 20px }
  a { color: var(--accent) } a:focus-visible, button:focus-visible { outline: 2px solid var(--accent); outline-offset: 2px }
  label { display: block; margin-top: 12px; font-size: 13px; line-height: 20px; font-weight: 500 }
  input { display: block; width: 100%; height: 48px; margin-top: 4px; padding: 0 14px; font: inherit; font-size: 16px; color: inherit;
    background: var(--card); border: 1px solid var(--line); border-radius: 10px }
  input:focus { outline: none; border-color: var(--accent) }
  input[aria-invalid] { border-color: var(--bad) }
  .problem { color: var(--bad); font-size: 13px; line-height: 20px; margin: 4px 0 0 }
  button, .button { display: block; width: 100%; min-height: 48px; margin-top: 16px; padding: 12px; font: inherit; font-weight: 600;
    text-align: center; text-decoration: none; color: var(--ground); background: var(--accent); border: 0; border-radius: 12px; cursor: pointer }
  .quiet { background: var(--card); color: var(--text) }
  .card { background: var(--card); border-radius: 12px; padding: 16px; margin: 16px 0 }
`;

/** Returns a page for phones, in the app's colours. */
export const page = (title: string, body: Html, extraStyle = "") =>
  html`<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>${new Html(style + extraStyle)}</style>
</head>
<body><main>${body}</main></body>
</html>`.text;

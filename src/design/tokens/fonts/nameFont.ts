const named = new Set<string>();

/**
 * Names a font file in the page. The browser fetches it when a text first asks for it, and shows the text meanwhile. A
 * rule in the page, unlike a font that a script adds, also reaches captured pictures.
 */
export function nameFont(family: string, address: unknown) {
  if (named.has(family) || typeof document === "undefined") return;
  named.add(family);
  const style = document.createElement("style");
  style.textContent = `@font-face {
    font-family: "${family}";
    font-weight: 100 900;
    font-display: swap;
    src: url("${address}");
  }`;
  document.head.append(style);
}

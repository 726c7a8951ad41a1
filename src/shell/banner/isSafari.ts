const others = /chrome|chromium|crios|fxios|edge|edg|opera|opr|vivaldi|yabrowser|brave/;

/** Safari shows a banner of its own. Most browsers call themselves Safari too. */
export function isSafari(userAgent: string) {
  const name = userAgent.toLowerCase();
  return name.includes("webkit") && name.includes("safari") && !others.test(name);
}

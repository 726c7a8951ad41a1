import { readPosted, toPageAddress } from "./pageBridge";

test("only the framed page can post messages to the app", () => {
  const [frame, inner] = [{}, {}] as Window[];
  const data = { postedByPage: "hello" };
  expect(readPosted({ source: frame, data }, frame)).toBe("hello");
  expect(readPosted({ source: frame, data: "plain" }, frame)).toBe("plain");
  expect(readPosted({ source: frame, data: "plain" }, frame, true)).toBeUndefined();
  expect(readPosted({ source: inner, data }, frame)).toBeUndefined();
  expect(readPosted({ source: null, data }, null)).toBeUndefined();
  expect(readPosted({ source: frame, data: { other: 1 } }, frame)).toBeUndefined();
});

test("the bridge runs before the page's own scripts, and escapes closing script tags", () => {
  const html = "<!DOCTYPE html><html><head><script>own()</script></head></html>";
  const page = decodeURIComponent(toPageAddress(html, 'say("</script>")')).replace(/^[^,]*,/, "");
  expect(page).toMatch(/^<!DOCTYPE html><html><head><script>/);
  expect(page.match(/<\/script>/g)).toHaveLength(3);
  expect(page.indexOf("ReactNativeWebView")).toBeLessThan(page.indexOf("own()"));
});

import { findKYCNavigation } from "./kycNavigation";

test.each<[cause: string, status: number, body: string, requests: string[]]>([
  ["the player has no account yet", 404, '{"error_codes":["no_player"]}', ["config", "user-information", "config"]],
  ["the service is down", 503, '{"error_codes":[]}', ["config"]],
  ["a gateway responds for the service", 404, "<html></html>", ["config"]],
])("if %s, the app sends only the requests that can help", async (_, status, body, requests) => {
  const requested: (string | undefined)[] = [];
  globalThis.fetch = async (url) => {
    requested.push(String(url).split("/").at(-1));
    return new Response(body, { status });
  };
  await expect(findKYCNavigation()).rejects.toThrow();
  expect(requested).toEqual(requests);
});

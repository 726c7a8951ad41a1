import { deepEqual, ok } from "node:assert/strict";
import { test } from "node:test";
import type { Entry } from "../../local-backend/world/picks/entries.ts";
import { inFront, openLink, pressBack } from "../actions.ts";
import { serveClient } from "../client.ts";
import { startWithEntries } from "./startWithEntries.ts";

const { open, controlBackend } = serveClient();

test("an entry is shared as a picture and as a link, which opens its lineup for another user", {
  timeout: 90_000,
}, async () => {
  await controlBackend("reset", {});
  await controlBackend("clock", { running: false });
  const { page, errors, openEntry } = await startWithEntries(open);
  const share = page.getByRole("button", { name: "Share entry" });
  await openEntry("E100001");

  await controlBackend("switches", { "links.create": "refused" });
  await share.click();
  await page.getByText("Entry sharing failed. Please try again.").waitFor();
  await share.waitFor();

  // Missing photos don't delay the picture.
  await controlBackend("switches", {
    "links.create": "fine",
    "pictures.photos": "broken",
    "pictures.resize": "broken",
  });
  await share.click();
  await page.getByTestId("share-copy_link").click();
  await page.getByText("Link copied").waitFor();
  await page.getByTestId("share-share_image").click();
  const link = String(await page.evaluate(() => window.phone?.calls("clipboard").at(-1)?.parameters[0]));
  const picture = JSON.stringify(await page.evaluate(() => window.phone?.calls("share").at(-1)));
  ok(picture.includes("data:image/png") && picture.length > 20_000, "The picture is empty");
  await pressBack(page);
  await page.getByTestId("share-copy_link").waitFor({ state: "detached" });
  await page.getByText("Submission log").waitFor();

  // A link to share another entry opens while the picture of this one is still being created.
  await share.click();
  await page.getByText("Share Entry", { exact: true }).and(inFront(page)).waitFor();
  await openLink(page, "kivopickem://picks/entry-share?id=E100002");
  const other = await controlBackend<Entry>("fantasy/entries", { id: "E100002" });
  for (const { player } of other.picks) await page.getByText(player.lastName).and(inFront(page)).first().waitFor();
  await page.getByTestId("share-copy_link").waitFor();

  // The sheet also closes when a link opens another screen.
  await openLink(page, "kivopickem://account/account-details");
  await page.getByText("Email Address").waitFor();
  await page.getByTestId("share-copy_link").waitFor({ state: "detached" });
  deepEqual(
    errors.filter((error) => !error.includes("Failed to load resource")),
    [],
  );

  const friend = await startWithEntries(open, "casey");
  await openLink(friend.page, link);
  await friend.page.getByRole("button", { name: "Add lineup" }).click();
  await friend.page.waitForFunction(() => localStorage.getItem("betslip-storage")?.includes("linkId"));
  const slip = await friend.page.evaluate(() => localStorage.getItem("betslip-storage"));
  const { picks } = await controlBackend<Entry>("fantasy/entries", { id: "E100001" }); // only reads the entry, as no change is given
  for (const { player } of picks) ok(slip?.includes(`"lastName":"${player.lastName}"`));
});

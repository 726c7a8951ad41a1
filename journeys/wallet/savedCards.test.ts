import { equal } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import { visit } from "../preview.ts";
import { asked, startAs } from "../startAs.ts";

const { open, control } = visit();

beforeEach(() => control("reset", {}));

test("a player renews one card, and asks to remove another", { timeout: 90_000 }, async () => {
  await control("switches", { "wallet.cardUpdate": ["refused"] });
  const launchLink = "kivopickem://account/manage-debit-cards";
  const { page } = await startAs(open, "jordan", { place: "NJ", launchLink }, undefined, asked);
  const press = (name: string | RegExp) => page.getByRole("button", { name }).click();
  await press(/5678.*Expired/);
  await press("Update card");
  const date = page.getByLabel("Exp. date: MM/YY");
  await date.pressSequentially("1320");
  await press("Save");
  await page.getByText("Enter a valid expiry date").waitFor();
  await date.fill("12/98");
  await press("Save");
  await page.getByText("Card update failed").last().waitFor();
  await press("Review Information");
  equal(await date.inputValue(), "12/98");
  await date.press("Enter");
  await page.getByText("Card ending in 5678 has updated successfully.").waitFor();
  await page.getByText("Expired", { exact: true }).waitFor({ state: "hidden" });

  await press(/5678/);
  await page.getByText("You'll need to verify it's you before removal.").waitFor();
});

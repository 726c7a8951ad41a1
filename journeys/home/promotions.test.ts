import { deepEqual } from "node:assert/strict";
import { beforeEach, test } from "node:test";
import { visit } from "../preview.ts";
import { asked, startAs } from "../startAs.ts";

const { open, control } = visit();

beforeEach(() => control("reset", {}));

test("a lobby offers the promotions that are for this user here, and opens their pages", async () => {
  const { page, faults } = await startAs(open, "casey", { place: "OH" }, undefined, asked);
  await page.getByText("Double play-through").waitFor();
  deepEqual(await page.getByTestId("promoTitle").allInnerTexts(), [
    "Your deposit, doubled",
    "Spring streak",
    "Welcome back boost",
    "Double play-through",
  ]);
  await page.getByText("Spring streak").click();
  const promotion = page.frameLocator("iframe");
  await promotion.getByText("Three entries in a week").waitFor();
  deepEqual(faults, []);
});

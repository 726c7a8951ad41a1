import { deepEqual, equal, ok } from "node:assert/strict";
import { test } from "node:test";
import { mobile, serveGallery } from "./gallery.ts";

const openSection = serveGallery();

test("tooltips close, and sections and long texts expand and collapse", { timeout: 60_000 }, async () => {
  const { page, errors } = await openSection("disclosure", mobile);
  const explanation = page.getByText("Follow the game live in the game tracker.");
  await explanation.locator("..").getByRole("button", { name: "Close" }).click();
  await explanation.waitFor({ state: "detached" });

  const sections = [
    { header: "Moneyline", content: "Who wins the game, overtime included", isOpenAtFirst: false },
    { header: "Controlled by the caller", content: "Open at first", isOpenAtFirst: true },
  ];
  for (const { header, content, isOpenAtFirst } of sections) {
    equal(await page.getByText(content).isVisible(), isOpenAtFirst);
    await page.getByText(header).click();
    await page.getByText(content).waitFor({ state: isOpenAtFirst ? "detached" : "visible" });
  }
  await page.getByText("Not enabled").click({ force: true });
  ok(await page.getByText("Stays open").isVisible());

  await page.goto("/?gallery=Components/ExpandableText&withoutMenu");
  const end = page.getByText("mollit anim id est laborum.");
  equal(await end.count(), 0);
  await page.getByText("See more").click();
  await end.waitFor();
  await page.getByText("See less").click();
  await end.waitFor({ state: "detached" });
  deepEqual(errors, []);
});

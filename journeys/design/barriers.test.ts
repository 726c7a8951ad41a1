import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import { findBarriers } from "../barriers.ts";
import { finger, visit } from "../preview.ts";

const { open, control } = visit();

test("no section of the catalogue keeps anybody out", { timeout: 180_000 }, async () => {
  await control("clock", { running: false });
  const { page } = await open("/?gallery", finger);
  const sections = page.locator("nav > ul > li", { hasText: "Sections" }).getByRole("link");
  await sections.first().waitFor();
  for (const name of await sections.allInnerTexts()) {
    await page.goto(`/?gallery=${name}&alone`);
    equal(await page.getByRole("heading").first().innerText(), name);
    await page
      .getByRole("progressbar")
      .first()
      .waitFor({ state: "detached", timeout: 1000 })
      .catch(() => {});
    const barriers = await findBarriers(page);
    if (barriers.length === 0) continue;
    // On a busy machine a section may still have been measuring itself.
    await page.waitForTimeout(1000);
    deepEqual(await findBarriers(page), [], name);
  }
});

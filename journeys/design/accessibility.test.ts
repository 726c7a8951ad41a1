import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import { findAccessibilityIssues } from "../accessibility.ts";
import { mobile, serveClient } from "../client.ts";

const { open, controlBackend } = serveClient();

test("the gallery's sections have no accessibility issues", { timeout: 180_000 }, async () => {
  await controlBackend("clock", { running: false });
  const { page } = await open("/?gallery", mobile);
  const sections = page.locator("nav > ul > li", { hasText: "Sections" }).getByRole("link");
  await sections.first().waitFor();
  for (const name of await sections.allInnerTexts()) {
    await page.goto(`/?gallery=${name}&withoutMenu`);
    equal(await page.getByRole("heading").first().innerText(), name);
    // Wait until it has loaded. Some sections always show a spinner.
    await page
      .getByRole("progressbar")
      .first()
      .waitFor({ state: "detached", timeout: 1000 })
      .catch(() => {});
    deepEqual(await findAccessibilityIssues(page), [], name);
  }
});

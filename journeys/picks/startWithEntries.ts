import type { Page } from "playwright-core";
import { openLink } from "../actions.ts";
import type { serveClient } from "../preview.ts";
import { startAs } from "../startAs.ts";

/** Starts the app as a user with open entries. `openEntry` opens one of them by its id. */
export async function startWithEntries(open: ReturnType<typeof serveClient>["open"], username = "jordan") {
  const { page, faults } = await startAs(open, username, { place: "NJ" });
  await page.getByRole("tab").first().waitFor();
  return { page, faults, openEntry: (id: string) => openEntry(page, id) };
}

async function openEntry(page: Page, id: string) {
  await openLink(page, `kivopickem://picks/entry?id=${id}`);
  await page.getByText("Submission log").waitFor();
}

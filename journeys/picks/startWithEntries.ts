import type { Page } from "playwright-core";
import { openLink } from "../actions.ts";
import type { Client } from "../client.ts";
import { startAs } from "../startAs.ts";

/** Starts the app as a user with open entries. `openEntry` opens one of them, such as "E100001". */
export async function startWithEntries(open: Client["open"], username = "jordan") {
  const { page, errors } = await startAs(open, username, { place: "NJ" });
  await page.getByRole("tab").first().waitFor();
  return { page, errors, openEntry: (id: string) => openEntry(page, id) };
}

async function openEntry(page: Page, id: string) {
  await openLink(page, `kivopickem://picks/entry?id=${id}`);
  await page.getByText("Submission log").waitFor();
}

import { deepEqual } from "node:assert/strict";
import { test } from "node:test";
import type { LedgerLine } from "../../local-backend/core/ledger.ts";
import { pressBack, reloadBeforeUserReads, returnToApp, waitForNoPendingIntent } from "../actions.ts";
import { serveClient } from "../client.ts";
import { startWithEntries } from "./startWithEntries.ts";

const { open, controlBackend, readBackend } = serveClient();

test("an entry can be cancelled for a short time, and its stake is refunded once", { timeout: 90_000 }, async () => {
  await controlBackend("reset", {});
  // The back end's clock is ten minutes behind the phone's. The app must measure the time for cancelling by the former. While it isn't
  // `running`, games don't progress, but the time still passes.
  await controlBackend("clock", { running: false, move: -600_000 });
  const { page, errors, openEntry } = await startWithEntries(open);
  const cancel = page.getByTestId("cancelEntryButton");
  const confirm = page.getByTestId("cancelEntryModalConfirmButton");
  const accountTab = await page.getByRole("tab", { name: /Account$/ }).textContent();
  const balanceBefore = Number(accountTab?.match(/[\d.]+/)?.[0]);

  // The five minutes for cancelling run out while the sheet is open.
  await controlBackend("fantasy/entries", { id: "E100007", age: 293 });
  await openEntry("E100007");
  await cancel.click();
  await confirm.waitFor();
  await confirm.waitFor({ state: "detached" });
  await cancel.waitFor({ state: "detached" });
  await pressBack(page);

  await controlBackend("fantasy/entries", { id: "E100001", age: 0 });
  await controlBackend("switches", { "money.cancellation": ["lost after effect"] }); // for the next request only
  await openEntry("E100001");
  await cancel.waitFor();
  // The user sets the phone's clock, which doesn't change how long the entry can be cancelled.
  await page.clock.setSystemTime(Date.now() + 900_000);
  await cancel.waitFor({ state: "detached" });
  await returnToApp(page);
  await cancel.click();
  await confirm.dblclick();
  await page.getByText("Your entry has been canceled. $5 has been credited to your fantasy wallet.").waitFor();
  await pressBack(page); // doesn't close the message
  await page.getByTestId("cancelEntryGoToLobbyButton").click();
  await page.getByRole("tab", { name: `$${balanceBefore + 5} Account` }).waitFor();

  // An entry in Kivo Bucks can be cancelled for longer.
  await controlBackend("fantasy/entries", { id: "E100012", age: 400 });
  await openEntry("E100012");
  await cancel.click();
  await confirm.click();
  const refund = "Your entry has been canceled. 2.5 Kivo Bucks has been credited";
  await reloadBeforeUserReads(page, refund);
  // After the restart, the home shows the outcome.
  await page.getByText(refund).waitFor();
  await page.getByTestId("cancelEntryGoToLobbyButton").click();
  await waitForNoPendingIntent(page);

  const refunds = (await readBackend<LedgerLine[]>("ledger")).filter(({ kind }) => kind === "entry canceled");
  deepEqual(
    refunds.map(({ reference, cents }) => [reference, cents]),
    [
      ["E100001", 500],
      ["E100012", 250],
    ],
  );
  // The browser logs the response that was lost on purpose as "net::ERR_…".
  deepEqual(
    errors.filter((error) => !error.includes("ERR_")),
    [],
  );
});

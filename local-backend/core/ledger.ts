import { runNowAndOnReset } from "./reset.ts";

/** A change of a balance. A payment from cash and bonus money has a line for each. */
export type LedgerLine = {
  at: number;
  userId: string;
  /** "deposit", "bet refunded" … */
  kind: string;
  /** "fantasyWallet.real", "wallet.bonus" … */
  balanceName: string;
  /** In cents. Negative if the money leaves the wallet. */
  cents: number;
  /** The id of the transaction, entry or bet. */
  reference: string;
};

const lines: LedgerLine[] = [];

/** Everything that has moved money, in order, so that a test can prove that nothing happened twice. */
export const ledger = {
  lines: lines as readonly LedgerLine[],
  add: (line: LedgerLine) => {
    lines.push(line);
  },
};

runNowAndOnReset(() => {
  lines.length = 0;
});

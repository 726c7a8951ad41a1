import { onReset } from "./onReset.ts";

/** Everything that moved money or placed a wager, in order, so that a test can prove that nothing happened twice. */
export type LedgerLine = {
  at: number;
  userId: string;
  kind: string;
  /** "fantasyWallet.real". A payment from cash and bonus money has a line for each. */
  balanceName: string;
  /** In cents. Negative if the money leaves the wallet. */
  cents: number;
  /** The id of the deposit, entry or bet. */
  reference: string;
};

const lines: LedgerLine[] = [];

export const ledger = {
  lines: lines as readonly LedgerLine[],
  add: (line: LedgerLine) => {
    lines.push(line);
  },
};

onReset(() => {
  lines.length = 0;
});

import { read, save } from "../../storage/storage";

const KEY = "toldPayments";
const MOST = 100;

/** The service's ids of what the user has acknowledged: it never counts again as the outcome of another payment. */
export const readAcknowledged = async () => (await read<string[]>(KEY)) ?? [];

export async function rememberAcknowledged(ids: readonly string[]) {
  if (!ids.length) return;
  const known = await readAcknowledged();
  await save(KEY, [...new Set([...known, ...ids])].slice(-MOST));
}

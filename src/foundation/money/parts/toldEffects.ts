import { read, save } from "../../storage/storage";

const KEY = "toldPayments";
const MOST = 100;

/** What the player has heard of, by the service's ids: it never counts again as what has come of another wish. */
export const readToldEffects = async () => (await read<string[]>(KEY)) ?? [];

export async function noteToldEffects(ids: readonly string[]) {
  if (!ids.length) return;
  const told = await readToldEffects();
  await save(KEY, [...new Set([...told, ...ids])].slice(-MOST));
}

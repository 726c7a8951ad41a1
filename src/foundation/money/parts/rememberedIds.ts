import { read, save } from "../../storage/storage";

const MOST = 100;

/** The service's ids of what has come of payments, kept on the device: the newest hundred. */
export function rememberedIds(key: string) {
  let lastChange: Promise<unknown> = Promise.resolve();
  const list = async () => (await read<string[]>(key)) ?? [];

  async function add(ids: readonly string[]) {
    const known = await list();
    const added = ids.filter((id) => !known.includes(id));
    if (added.length) await save(key, [...known, ...added].slice(-MOST));
    return added;
  }

  return {
    list,
    /** Returns those that weren't known yet. */
    remember(ids: readonly string[]) {
      const change = () => add(ids);
      const added = lastChange.then(change, change);
      lastChange = added;
      return added;
    },
  };
}

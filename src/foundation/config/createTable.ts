import { logger } from "../logging/logger";
import { type EnvironmentRow, PROD } from "./defineConfig";
import { ENV } from "./environment";

type Rows = Record<string, (key: string) => EnvironmentRow<unknown>>;
type Table<Of extends Rows> = { readonly [Key in keyof Of]: ReturnType<Of[Key]>[typeof PROD] };

/** A table read by key. Each read gives the current environment's value, so nothing is settled while modules load. */
export function createTable<Of extends Rows>(name: string, rows: Of) {
  const table = {} as Table<Of>;
  for (const [key, row] of Object.entries(rows)) {
    Object.defineProperty(table, key, {
      configurable: true,
      enumerable: true,
      get() {
        if (!ENV) logger.warn(`Calling ${name}.${key} before setEnv()! Fallback to PROD value !`);
        return row(key)[ENV ?? PROD];
      },
    });
  }
  return table;
}

import { logger } from "../logging/logger";
import { type EnvironmentRow, PROD } from "./defineConfig";
import { ENV } from "./environment";

/** How each row is found by its key. */
type Rows<Keys> = { [Key in keyof Keys]: (key: Key) => EnvironmentRow<unknown> };
type Table<Of extends Rows<Of>> = { readonly [Key in keyof Of]: ReturnType<Of[Key]>[typeof PROD] };

/** A table read by key. Each read gives the current environment's value, so nothing is settled while modules load. */
export function createTable<Of extends Rows<Of>>(name: string, rows: Of) {
  const table = {} as Table<Of>;
  for (const key in rows) {
    Object.defineProperty(table, key, {
      configurable: true,
      enumerable: true,
      get() {
        if (!ENV) logger.warn(`Calling ${name}.${key} before setEnv()! Fallback to PROD value !`);
        return rows[key](key)[ENV ?? PROD];
      },
    });
  }
  return table;
}

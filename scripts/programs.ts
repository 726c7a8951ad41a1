import { accessSync, constants } from "node:fs";
import { delimiter, join } from "node:path";

/** Finds one of these programs on the PATH. */
export function findProgram(...names: string[]) {
  for (const folder of (process.env.PATH ?? "").split(delimiter))
    for (const name of names) {
      try {
        accessSync(join(folder, name), constants.X_OK);
        return join(folder, name);
      } catch {}
    }
}

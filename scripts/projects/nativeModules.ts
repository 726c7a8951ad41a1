import { existsSync, globSync } from "node:fs";
import { parse } from "node:path";

/** Returns the names of the native modules that match a pattern. Throws if the app wouldn't find one of them. */
export function findNativeModules(pattern: string) {
  return globSync(pattern).map((file) => {
    const { name } = parse(file);
    const contract = `src/device/nativeModules/contracts/Native${name}.ts`;
    if (!existsSync(contract))
      throw new Error(`${file} needs the name of a native module, because ${contract} is missing.`);
    return name;
  });
}

import { existsSync, readdirSync, readFileSync } from "node:fs";

type Package = { version: string; license?: string; dev?: boolean; devOptional?: boolean };

/** Returns the licences of a build's font and packages. Each text appears once, below the packages that it applies to. */
export function readLicences() {
  const { packages }: { packages: Record<string, Package> } = JSON.parse(readFileSync("package-lock.json", "utf8"));
  const namesByText = new Map([[readFileSync("src/design/tokens/fonts/LICENSE", "utf8").trim(), ["Inter"]]]);
  for (const [folder, { version, license = "", dev, devOptional }] of Object.entries(packages)) {
    if (!folder || dev || devOptional || !existsSync(folder)) continue;
    const files = readdirSync(folder).filter((name) => /^(licen[cs]e|copying|notice)[^/]*$/i.test(name));
    const text = files.map((name) => readFileSync(`${folder}/${name}`, "utf8").trim()).join("\n\n") || license;
    const name = `${folder.replace(/.*node_modules\//, "")} ${version}`;
    namesByText.set(text, [...(namesByText.get(text) ?? []), name]);
  }
  return Array.from(namesByText, ([text, names]) => `${names.sort().join("\n")}\n\n${text}\n`).join(
    `\n${"-".repeat(80)}\n\n`,
  );
}

import { readFileSync } from "node:fs";
import type { ServiceResponse } from "./service.ts";

/** Serves a vendor's script from `browser/`. The value of `placeholders.OUTCOME` replaces "__OUTCOME__" in it. */
export function browserScript(name: string, placeholders: Record<string, string> = {}): ServiceResponse {
  let text = readFileSync(new URL(`../browser/${name}.js`, import.meta.url), "utf8");
  for (const [placeholder, value] of Object.entries(placeholders)) text = text.replaceAll(`__${placeholder}__`, value);
  return { headers: { "content-type": "text/javascript" }, text };
}

export const missingScript: ServiceResponse = { status: 404, text: "There is no such script." };

import { localSettings } from "../../local-backend/settings.ts";
import { ENVIRONMENTS } from "../../src/foundation/config/defineConfig.ts";

const environments = ENVIRONMENTS.map((name) => name.toLowerCase());
/** A web client for staging also runs in other environments, depending on its host. */
const webEnvironments = ["production", "staging"];

/** The same for all environments. Commas separate several hosts, because a list would have a value for each environment. */
const hosts = ["FIRST_PARTY_HOSTS", "PAY_BY_BANK_HOSTS", "TRUSTLY_DOMAINS", "WEB_DEV_HOST", "WEB_PLAYGROUND_HOST"];

function findMistake(name: string, value: unknown, hasOrigin: boolean) {
  if (!Object.hasOwn(localSettings, name)) return "is not a setting";
  if (value === undefined) return "is missing";
  if (hosts.includes(name) && typeof value !== "string") return "must be one text, with commas between hosts";
  const values = [value].flat();
  if (values.length === 0 || values.some((item) => typeof item !== "string"))
    return "must be a text, or a list with a text for each environment";
  if (values.some((item) => item !== String(item).trim())) return "begins or ends with a space";
  if (values.length > environments.length) return `has more values than the ${environments.length} environments`;
  if (name === "BUNDLE_IDENTIFIER" && values.includes("")) return "is empty";
  if (!hasOrigin && String(values).includes("{")) return "has a placeholder that only browsers replace";
  return null;
}

/** Describes everything that is wrong with a release's environment variables. */
export function findWrongSettings(variables: Record<string, string | undefined>, isForWeb: boolean) {
  const { EXPO_PUBLIC_ENVIRONMENT = "", EXPO_PUBLIC_SETTINGS, EXPO_PUBLIC_BACKEND } = variables;
  if (!EXPO_PUBLIC_SETTINGS) return ["EXPO_PUBLIC_SETTINGS is missing"];
  let settings: Record<string, unknown>;
  try {
    settings = { ...JSON.parse(EXPO_PUBLIC_SETTINGS) };
  } catch (error) {
    return [`EXPO_PUBLIC_SETTINGS must be JSON between single quotes: ${(error as Error).message}`];
  }

  const mistakes: string[] = [];
  const allowed = isForWeb ? webEnvironments : environments;
  if (!allowed.includes(EXPO_PUBLIC_ENVIRONMENT))
    mistakes.push(`EXPO_PUBLIC_ENVIRONMENT must be ${allowed.join(" or ")}, not "${EXPO_PUBLIC_ENVIRONMENT}"`);
  // As written, because the parser keeps only the last of two settings with the same name.
  const writtenNames = Array.from(EXPO_PUBLIC_SETTINGS.matchAll(/"(\w+)"\s*:/g), ([, name]) => name);
  // In alphabetical order, a misspelt name is usually next to the missing one.
  for (const name of Object.keys({ ...localSettings, ...settings }).sort()) {
    const mistake = findMistake(name, settings[name], isForWeb || Boolean(EXPO_PUBLIC_BACKEND));
    if (mistake) mistakes.push(`${name} ${mistake}`);
    if (writtenNames.indexOf(name) !== writtenNames.lastIndexOf(name)) mistakes.push(`${name} is there twice`);
  }
  return mistakes;
}

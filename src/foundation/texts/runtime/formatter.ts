import type { FormatterModule } from "i18next";
import { numbers } from "../english/general/numbers";

type Values = Record<string, unknown> & { interpolationkey: string };

const formats: Record<string, (value: unknown, values: Values) => unknown> = {
  /** "{{line|milestone, selectFirst}}": the first of these values that was passed, else `fallback`. */
  selectFirst: (_, values) => {
    const given = values.interpolationkey.split("|").find((name) => values[name] !== undefined);
    return values[given ?? "fallback"];
  },
  /** 7 is "Seven". What has no word stays as it is. */
  numberToWord: (value) => (numbers as Record<string, string>)[Math.floor(Number(value))] ?? value,
};

/** Stands in for the library's own formatter, which is never asked about absent values. */
export const formatter: FormatterModule = {
  type: "formatter",
  init: () => {},
  // The table above is complete.
  add: () => {},
  addCached: () => {},
  format: (value, name, _, values) => formats[name ?? ""]?.(value, values as Values) ?? value,
};

import { toLocaleCurrency } from "../../money/money";
import { numbers } from "../english/general/numbers";

type Values = { readonly [name: string]: unknown };

const formatters: { [name: string]: ((name: string, values: Values) => unknown) | undefined } = {
  /** "{{line|milestone, selectFirst}}" inserts the first of these values that was passed, or else `fallback`. */
  selectFirst: (names, values) => values[names.split("|").find((name) => values[name] !== undefined) ?? "fallback"],
  /** Turns 7 into "Seven". Numbers without a word stay unchanged. */
  numberToWord: (name, values) => (numbers as Record<string, string>)[Math.floor(Number(values[name]))] ?? values[name],
};

/** Fills in a text's placeholders. Missing values become "", and values after a "$" are formatted as money. */
export const fillText = (text: string, values: Values) =>
  text.replace(/(\$?)\{\{(.+?)\}\}/g, (_, dollar: string, placeholder: string) => {
    const [name = "", formatter = ""] = placeholder.split(",").map((part) => part.trim());
    const format = formatters[formatter];
    const value = (format ? format(name, values) : values[name]) ?? "";
    return dollar && value !== "" ? toLocaleCurrency(value) : String(value);
  });

import { toLocaleCurrency } from "../../money/toLocaleCurrency";
import { numbers } from "../english/general/numbers";

type Values = { readonly [name: string]: unknown };

const formatters: { [name: string]: ((name: string, values: Values) => unknown) | undefined } = {
  /** "{{line|milestone, selectFirst}}": the first of these values that was passed, else `fallback`. */
  selectFirst: (names, values) => values[names.split("|").find((name) => values[name] !== undefined) ?? "fallback"],
  /** 7 is "Seven". What has no word stays as it is. */
  numberToWord: (name, values) => (numbers as Record<string, string>)[Math.floor(Number(values[name]))] ?? values[name],
};

/** Puts the values into a text's placeholders. A missing one leaves nothing; what follows a "$" is written as money. */
export const fillText = (text: string, values: Values) =>
  text.replace(/(\$?)\{\{(.+?)\}\}/g, (_, dollar: string, placeholder: string) => {
    const [name = "", formatter = ""] = placeholder.split(",").map((part) => part.trim());
    const format = formatters[formatter];
    const value = (format ? format(name, values) : values[name]) ?? "";
    return dollar && value !== "" ? toLocaleCurrency(value) : String(value);
  });

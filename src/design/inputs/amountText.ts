// A number pad edits its amount as a text of digits and at most one point. Commas are added for display only.

const DECIMALS = 2;

/** Returns what separates the decimals in the user's language. In German it is a comma. */
export const getDecimalSign = () => (0.5).toLocaleString()[1];

export function getNextValueOnNumberPress(text: string, digit: number, maxLength = 10) {
  if (text === "0") return String(digit);
  const point = text.indexOf(".");
  const hasAllDecimals = point >= 0 && text.length - point > DECIMALS;
  return hasAllDecimals || text.length >= maxLength ? text : text + digit;
}

/** `sign` is what the decimal key types: always ".". */
export function getNextValueOnDecimalPress(text: string, sign: string) {
  if (text === "") return `0${sign}`;
  return text.includes(".") ? text : text + sign;
}

export const getNextValueOnBackspacePress = (text: string) => (text.length === 1 ? "0" : text.slice(0, -1));

export function formatCommaSeparatedNumber(text: string) {
  const [whole, ...decimals] = text.split(".");
  return [whole.replace(/\B(?=(\d{3})+$)/g, ","), ...decimals].join(".");
}

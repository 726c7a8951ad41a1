import { toCents, toDollars } from "../../../foundation/money/money";
import { t } from "../../../foundation/texts/texts";
import type { QuickAmount } from "../quickAmounts";

/** A field of the editor. An amount is text while it is typed. */
type EditedAmount = { id: number; text: string; hasError: boolean; errorMessage: string };

export const bounds = { minValue: 2, maxValue: 2000 };

export const amountOf = ({ text }: EditedAmount) => (text ? toDollars(toCents(Number(text))) : undefined);

const fine = { hasError: false, errorMessage: "" };
const faulty = (errorMessage = "") => ({ hasError: true, errorMessage });

export const startEditing = (amounts: readonly QuickAmount[]): EditedAmount[] =>
  amounts.map(({ id, value }) => ({ id, text: String(value), ...fine }));

function judge(value: number | undefined, others: (number | undefined)[], isTyped: boolean) {
  if (value === undefined) return faulty();
  if (value > bounds.maxValue) return faulty(t("betslip_pickem:quick_amounts_exceed_error", bounds));
  if (value < bounds.minValue) return faulty(t("betslip_pickem:quick_amounts_less_error", bounds));
  if (!others.includes(value)) return fine;
  return faulty(isTyped ? t("betslip_pickem:quick_amounts_duplicates_error") : "");
}

/** Takes what is typed into one field, if it is an amount, and judges all fields anew. */
export function typeAmount(rows: readonly EditedAmount[], id: number, typed: string): EditedAmount[] {
  if (!/^\d*\.?\d*$/.test(typed) || typed === ".") return [...rows];
  // A point or a last zero would be gone from the number, and couldn't be typed.
  const isAsShown = typed === "" || /\.\d?\d?$/.test(typed);
  const text = isAsShown ? typed : String(toDollars(toCents(Number(typed))));
  const next = rows.map((row) => (row.id === id ? { ...row, text } : row));
  return next.map((row) => {
    const others = next.filter((other) => other !== row).map(amountOf);
    return { ...row, ...judge(amountOf(row), others, row.id === id) };
  });
}

/** Empties one field. The others stay as they have been judged. */
export const clearAmount = (rows: readonly EditedAmount[], id: number): EditedAmount[] =>
  rows.map((row) => (row.id === id ? { ...row, text: "", hasError: true } : row));

/** The smallest first. */
export const toQuickAmounts = (rows: readonly EditedAmount[]): QuickAmount[] =>
  rows.map((row) => ({ id: row.id, value: amountOf(row) ?? 0 })).sort((one, other) => one.value - other.value);

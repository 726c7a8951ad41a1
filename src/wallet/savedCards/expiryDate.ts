const form = /^(?:0[1-9]|1[0-2])\d\d$/;

/** What "0327" says. */
export const substringExpDate = (digits: string) => ({
  month: Number(digits.slice(0, 2)),
  year: Number(digits.slice(2, 4)),
});

/** Whether four digits, the month first, name a month after this one. */
export function validateExpiryDate(digits: string) {
  const now = new Date();
  const { month, year } = substringExpDate(digits);
  const yearsAhead = year - (now.getFullYear() % 100);
  return form.test(digits) && (yearsAhead > 0 || (yearsAhead === 0 && month > now.getMonth() + 1));
}

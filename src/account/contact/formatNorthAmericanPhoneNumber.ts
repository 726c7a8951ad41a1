/** "2015550123" as "(201) 555-0123", which no line's end breaks. What is no whole number stays as it is. */
export const formatNorthAmericanPhoneNumber = (digits: string) =>
  digits.replace(/^([^1]\d\d)(\d{3})(\d{4})$/, "($1)\u00a0$2\u2060-\u2060$3");

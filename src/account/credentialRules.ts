const specialCharacters = /[ `!@#$%^&*()_\-+=[\]{};':"|,.<>?~]/;

/** The rules for a new password, by the key of the text that explains them. */
export const passwordRules = {
  password_validation_one_letter: (password: string) => /[A-Za-z]/.test(password),
  password_validation_one_special_character: (password: string) => specialCharacters.test(password),
  password_validation_one_number: (password: string) => /[0-9]/.test(password),
  password_validation_eight_characters_minimum: (password: string) => password.length >= 8,
};

export const isValidPassword = (password: string) => Object.values(passwordRules).every((isMet) => isMet(password));

export const isValidEmail = (text: string) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text);

/** Formats "2015550123" as "(201) 555-0123". Incomplete numbers stay unchanged. */
export const formatNorthAmericanPhoneNumber = (digits: string) =>
  // A no-break space and two word joiners keep the number on one line.
  digits.replace(/^([^1]\d\d)(\d{3})(\d{4})$/, "($1)\u00a0$2\u2060-\u2060$3");

/** "+12015550123" -> "***-***-0123". Texts that are too short for a phone number stay unchanged. */
export const maskPhoneNumber = (phone = "") => (phone.length < 10 ? phone : `***-***-${phone.slice(-4)}`);

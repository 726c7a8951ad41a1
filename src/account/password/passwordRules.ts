const specialCharacters = /[ `!@#$%^&*()_\-+=[\]{};':"|,.<>?~]/;

/** What a new password must have, by the text that says so. */
export const passwordRules = {
  password_validation_one_letter: (password: string) => /[A-Za-z]/.test(password),
  password_validation_one_special_character: (password: string) => specialCharacters.test(password),
  password_validation_one_number: (password: string) => /[0-9]/.test(password),
  password_validation_eight_characters_minimum: (password: string) => password.length >= 8,
};

export const isValidPassword = (password: string) => Object.values(passwordRules).every((isMet) => isMet(password));

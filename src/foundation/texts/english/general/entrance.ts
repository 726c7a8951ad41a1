export const entrance = {
  help_line: "If you or someone you know has a gaming problem, please call the NCPG at <1>{{phoneNumber}}</1>",
  login: "Login",
  sign_up: "Sign Up",
  view_lobby: "View lobby",
} as const;

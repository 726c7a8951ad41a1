/** Where the REST cache keeps the facts about the user's account. */
export const authUserKeys = {
  all: ["auth-user"],
  config: () => [...authUserKeys.all, "config"],
  info: () => [...authUserKeys.all, "info"],
  settings: () => [...authUserKeys.all, "settings"],
};

/** Where the REST cache keeps the limits that users set themselves. */
export const userLimitsKeys = {
  all: ["user-limits"],
  limits: () => [...userLimitsKeys.all, "limits"],
  confirmations: () => [...userLimitsKeys.all, "confirmations"],
};

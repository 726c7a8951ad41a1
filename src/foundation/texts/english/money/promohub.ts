export const promohub = {
  promotion_not_valid: "Promotion not valid anymore",
  promotions: "Promotions",
} as const;

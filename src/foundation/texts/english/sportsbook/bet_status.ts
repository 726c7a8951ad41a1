export const bet_status = {
  CANCELLED: "Cancelled",
  CASHEDOUT: "Cashed Out",
  LOST: "Lost",
  PENDING: "Pending",
  PUSHED: "Pushed",
  WON: "Won",
} as const;

/** The beginnings of the keys under which the device stores payments. The values keep their older names, because devices have them. */
export const storedKeys = {
  pendingIntent: "wish: ",
  readMessages: "readPayments",
  acknowledgedTransactions: "toldPayments",
  reportedPayments: "reportedPayments",
};

export const isPaymentKey = (key: string) => Object.values(storedKeys).some((start) => key.startsWith(start));

/** The beginnings of the keys under which the device stores payments. */
export const storedKeys = {
  pendingIntent: "paymentIntent: ",
  readMessages: "readPaymentMessages",
  earlierTransactions: "acknowledgedPayments",
  reportedPayments: "reportedPayments",
};

export const isPaymentKey = (key: string) => Object.values(storedKeys).some((start) => key.startsWith(start));

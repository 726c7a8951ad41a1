import { getDepositStatusLink, readPageEnd } from "./depositReturn";

const link = getDepositStatusLink();
const payment = { selectedAmount: "25", paymentProvider: "paysafe_mazooma" };
const query = "selectedAmount=25&paymentProvider=paysafe_mazooma&currentStatus=";

test.each<[string, ReturnType<typeof readPageEnd>]>([
  ["https://pay.test/1/paypal_default", { status: "paypal_default" }],
  ["https://pay.test/1/paypal_success?session=2", undefined],
  ["https://pay.test/1?cancel=paypal_default", undefined],
  ["https://pay.test/1/paypal_card_not_supported_error", undefined],
  [`${link}?${query}paypal_success`, { status: "paypal_success", payment }],
  [`${link}?${query}paypal_default`, { status: "paypal_error", payment }],
  [link, { status: "paypal_error", payment: { selectedAmount: "", paymentProvider: "" } }],
  [`${link}.pay.test/?${query}paypal_success`, undefined],
])("a payment page that leads to %s", (address, end) => expect(readPageEnd(address)).toEqual(end));

import { fireEvent, screen } from "@testing-library/react-native";
import { navigationRef } from "../../../frame/navigation/navigationRef";
import { renderInApp } from "../../../frame/renderInApp";
import { getDepositStatusLink } from "../depositReturn";
import { PaymentPage } from "./PaymentPage";

test("the link back to the app ends the payment instead of loading, unless it is in a frame inside the page", async () => {
  const intent = ["deposit", "FANTASY", "paysafe_pay_by_bank", "25"] as const;
  await renderInApp(<PaymentPage title="Deposit" url="https://pay.test/" notice={{ intent, shown: "requested" }} />, {
    otherRoutes: ["SuccessfulDepositModal"],
  });
  const [page] = screen.root?.queryAll(({ type }) => type === "WebView") ?? [];
  if (!page) throw new Error("There is no web page");
  const url = `${getDepositStatusLink()}?currentStatus=paypal_success`;
  for (const [isTopFrame, route] of [
    [false, "TestedScreen"],
    [true, "SuccessfulDepositModal"],
  ] as const) {
    expect(await fireEvent(page, "shouldStartLoadWithRequest", { url, isTopFrame })).toBe(!isTopFrame);
    expect(navigationRef.getCurrentRoute()?.name).toBe(route);
  }
});

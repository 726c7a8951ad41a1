import { act, screen, userEvent } from "@testing-library/react-native";
import { listPending } from "../../../foundation/money/outcomes";
import { Product } from "../../../foundation/product";
import { BonusEngineClientProvider } from "../../../foundation/rest/BonusEngineClientProvider";
import { signInBeforeEach } from "../../../foundation/testing/signedIn";
import { controlBackend, passTime } from "../../../foundation/testing/unreliableNetwork";
import { renderInApp } from "../../../frame/renderInApp";
import { type JurisdictionSettings, useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import { getWalletForJurisdiction } from "../../../session/wallet/paymentWallet";
import DepositSalvage from "../result/DepositSalvage";
import VerifyingDebitDeposit from "./VerifyingDebitDeposit";

jest.spyOn(console, "warn").mockImplementation();

signInBeforeEach("1001", { product: Product.Pickem, services: ["wallet"] });

test("a declined card isn't reported again after the user has read which other methods there are", async () => {
  const globalSettings = { depositSalvageOptions: { paysafe_paypal: { enabled: true } } };
  useJurisdictionStore.setState({ jurisdictionSettings: { globalSettings } as unknown as JurisdictionSettings });
  await controlBackend("switches", { "wallet.deposit": ["declined with alternatives"] });
  const paying = (
    <BonusEngineClientProvider>
      <VerifyingDebitDeposit />
    </BonusEngineClientProvider>
  );
  await renderInApp(paying, {
    route: "VerifyingDebitDeposit",
    params: { wallet: getWalletForJurisdiction("FANTASY"), selectedAmount: "25", payment_type_id: "card-1001" },
    screens: { DepositSalvage },
    otherRoutes: ["PickemHome"],
  });
  while (!screen.queryByText("Deposit with PayPal")) await act(passTime);
  expect(await listPending("deposit")).toHaveLength(1);
  await userEvent.press(screen.getByText("Dismiss"));
  await act(passTime);
  expect(await listPending("deposit")).toEqual([]);
});

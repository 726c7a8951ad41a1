import { aDepositOption } from "../../../../local-backend/world/records.ts";
import { buildStateDocument } from "../../../../local-backend/world/stateDocuments.ts";
import { stateConfigurations } from "../../../../local-backend/world/states.ts";
import { clearUserData } from "../../../foundation/stores/userData";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import type { SavedMethod } from "../../methods/methodQueries";
import { type PaymentFlagId, usePaymentFlagsStore } from "../../methods/paymentFlags";
import type { PaymentMethodTypes } from "../../methods/paymentMethodTypes";
import { findOfferedMethods } from "./offeredMethods";

let mockIsVenmoBuiltIn: boolean;
jest.mock("../../../device/nativeModules/nativeModules", () => ({
  findNativeModule: () => (mockIsVenmoBuiltIn ? {} : null),
}));

const aSavedMethod = (type: PaymentMethodTypes, id = "1"): SavedMethod => ({
  type,
  payment_type_id: id,
});

const everything: PaymentMethodTypes[] = [
  "trustly",
  "paysafe_venmo",
  "paysafe_mazooma",
  "paysafe_paypal",
  "paysafe_pay_by_bank",
  "paysafe_3ds",
  "paysafe",
];

type Case = {
  options?: PaymentMethodTypes[];
  saved?: SavedMethod[];
  amount?: number;
  /** The state's flags. By default everything but new bank transfers is on. */
  flags?: Record<string, boolean>;
  /** The developer's flags that differ from their defaults. */
  developerFlags?: { [Id in PaymentFlagId]?: boolean };
  isVenmoBuiltIn?: boolean;
};

async function findMethods(given: Case) {
  const { options = everything, saved = everything.map((type) => aSavedMethod(type)), amount = 10 } = given;
  mockIsVenmoBuiltIn = given.isVenmoBuiltIn ?? true;
  const state = stateConfigurations.get("nj");
  if (!state) throw new Error("There is no New Jersey.");
  globalThis.fetch = async () => Response.json(buildStateDocument({ ...state, flags: given.flags }));
  await useJurisdictionStore.getState().actions.setJurisdictionAndUpdateSettings("NJ", "manual");
  // Signing out resets the developer flags.
  clearUserData();
  const { paymentFlags, actions } = usePaymentFlagsStore.getState();
  for (const flag of Object.keys(paymentFlags) as PaymentFlagId[]) {
    const enabled = given.developerFlags?.[flag] ?? paymentFlags[flag]?.enabled;
    if (enabled !== paymentFlags[flag]?.enabled) actions.toggleFlag(flag);
  }
  return findOfferedMethods({
    response: {
      data: options.map((type) => aDepositOption({ type, name: type, accountId: `account of ${type}` })),
      preferred_payments: saved,
    },
    amount,
    jurisdictionState: useJurisdictionStore.getState(),
    flags: usePaymentFlagsStore.getState().paymentFlags,
  });
}

// The expected lists name saved methods by their keys, and ways to add a method by "+" and its type. Venmo, Pay by Bank
// and bank transfers can be added even if the service doesn't offer them for the amount.
const allSavedMethods = "paysafe 1, paysafe_pay_by_bank 1, paysafe_paypal, paysafe_mazooma 1, paysafe_venmo, trustly";
/** "paysafe_mazooma" is a bank transfer. This flag lets the user add new accounts for them. */
const withNewTransfers = { enable_nuvei: true };

test.each<[title: string, given: Case, listed: string]>([
  [
    "saved methods in order, then ways to add one",
    { flags: withNewTransfers },
    `${allSavedMethods}, +paysafe_3ds, +paysafe_pay_by_bank, +paysafe_mazooma`,
  ],
  ["a saved bank transfer where new ones are off", {}, `${allSavedMethods}, +paysafe_3ds, +paysafe_pay_by_bank`],
  [
    "only ways to add one for users without saved methods",
    { saved: [] },
    "+paysafe_3ds, +paysafe_venmo, +paysafe_pay_by_bank, +paysafe_paypal",
  ],
  [
    "no method that this build doesn't support",
    { saved: [aSavedMethod("paysafe_venmo")], options: ["paysafe_venmo"], isVenmoBuiltIn: false },
    "+paysafe_pay_by_bank",
  ],
  ["no method with a higher minimum", { amount: 9.99 }, "+paysafe_pay_by_bank"],
  [
    "all saved cards",
    { options: ["paysafe"], saved: [aSavedMethod("paysafe", "1"), aSavedMethod("paysafe", "2")] },
    "paysafe 1, paysafe 2, +paysafe, +paysafe_venmo, +paysafe_pay_by_bank",
  ],
  [
    "no saved cards where only those with 3-D Secure are accepted",
    { options: ["paysafe_3ds"] },
    "+paysafe_3ds, +paysafe_pay_by_bank",
  ],
  [
    "only what the state allows",
    { flags: { deposit_paypal_enabled: false, deposit_venmo_enabled: false, deposit_debit_card_enabled: false } },
    "paysafe_pay_by_bank 1, paysafe_mazooma 1, trustly, +paysafe_pay_by_bank",
  ],
  [
    "only what developers allow in debug mode, but new PayPal accounts without that",
    {
      developerFlags: { isDebugMode: true, enableDebitCardDeposit: true, enablePayByBank: false },
      saved: [aSavedMethod("paysafe")],
    },
    "paysafe 1, +paysafe_3ds, +paysafe_paypal",
  ],
  [
    "a sample bank transfer instead of the service's cards for developers",
    {
      developerFlags: { isDebugMode: true, hasSavedNuveiMethods: true, enableDebitCardDeposit: true },
      options: ["paysafe"],
    },
    "paysafe_mazooma 1, +paysafe_pay_by_bank",
  ],
])("lists %s", async (_, given, listed) => {
  const { savedRows, newMethods } = await findMethods(given);
  expect([...savedRows.map(({ key }) => key), ...newMethods.map(({ type }) => `+${type}`)].join(", ")).toBe(listed);
});

test("a new card uses 3-D Secure where that is offered", async () => {
  const { newMethods } = await findMethods({ options: ["paysafe", "paysafe_3ds"] });
  expect(newMethods[0]?.option?.accountId).toBe("account of paysafe_3ds");
});

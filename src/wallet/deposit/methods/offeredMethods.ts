import { type DepositOption, type DepositOptions, debitPaymentSelector } from "../../depositOptions";
import { PaymentMethodTypes, paymentMethodOrder } from "../../paymentMethods";
import { findAvailableMethods, type PaymentFlags, type Settled } from "./availableMethods";
import { type OfferedOption, rowsOf } from "./methodRows";

const { PaysafeMazooma, PaysafePayByBank, PaysafePaypal, PaysafeVenmo } = PaymentMethodTypes;

/** Stands in for a bank transfer while developers look at one. */
const sampleTransfer: DepositOption = {
  type: PaysafeMazooma,
  name: "txt.mazooma",
  min: 0.01,
  accountId: "mock-nuvei-account-id",
};

const isPayPal = (option: DepositOption): option is OfferedOption => option.type === PaysafePaypal;

const none: DepositOptions = { data: [], preferred_payments: [] };

type Circumstances = {
  /** What the service offers; undefined until it has answered. */
  answer?: DepositOptions;
  /** In dollars. */
  amount: number;
  state: Settled;
  flags: PaymentFlags;
};

/** What the user may pay an amount with: known methods, and ways to add one. */
export function findOfferedMethods({ answer = none, amount, state, flags }: Circumstances) {
  const { data, preferred_payments: saved } = answer;
  const hasSaved = (type: PaymentMethodTypes) => saved.some((method) => method.type === type);
  const { types, newTransfer } = findAvailableMethods(state, flags, hasSaved(PaysafeMazooma));

  const isSampled = flags.isDebugMode?.enabled && flags.hasSavedNuveiMethods?.enabled;
  const options = isSampled ? [...data.filter(isPayPal), sampleTransfer] : data;
  const affordable = options.filter(({ min }) => amount >= min);
  const offered = affordable
    .filter((option): option is OfferedOption => types[option.type as PaymentMethodTypes] === true)
    .sort((one, other) => paymentMethodOrder.indexOf(one.type) - paymentMethodOrder.indexOf(other.type));
  return {
    rows: offered.flatMap((option) => rowsOf(option, saved)),
    additions: {
      card: debitPaymentSelector({ data: offered, preferred_payments: saved }),
      venmo: types[PaysafeVenmo] && !hasSaved(PaysafeVenmo),
      payByBank: types[PaysafePayByBank],
      paypal: hasSaved(PaysafePaypal) ? undefined : affordable.find(isPayPal),
      transfer: newTransfer,
    },
  };
}

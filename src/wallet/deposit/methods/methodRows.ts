import { t } from "../../../foundation/texts/texts";
import type { DepositOption, SavedMethod } from "../../depositOptions";
import { ccTypeMap, PAYMENT_METHOD_NAME, PaymentMethodTypes } from "../../paymentMethods";

const { Paysafe, PaysafePayByBank, PaysafeMazooma, PaysafePaypal, PaysafeVenmo, Trustly } = PaymentMethodTypes;

export type OfferedOption = DepositOption & { type: PaymentMethodTypes };

/** Something that the user has paid with before, to choose from. */
export type MethodRow = {
  /** Stays the same when the service is asked again. */
  key: string;
  option: OfferedOption;
  /** What is charged, where the provider doesn't know it by itself. */
  savedMethod?: SavedMethod;
  /** Logos, best first. */
  source?: string[];
  mainText?: string;
  subText?: string;
};

const endingIn = (last4?: string) => (last4 ? ` (•••• ${last4})` : "");

const describeAccount = ({ cc_type, cc_last4 }: SavedMethod) => ({
  mainText: cc_type,
  subText: t("wallet:saved_account") + endingIn(cc_last4),
});

const descriptions: {
  [Type in PaymentMethodTypes]?: (saved: SavedMethod) => Pick<MethodRow, "mainText" | "subText">;
} = {
  [Paysafe]: ({ cc_type = "", cc_last4 }) => ({
    mainText: ccTypeMap[cc_type],
    subText: PAYMENT_METHOD_NAME[Paysafe] + endingIn(cc_last4),
  }),
  [PaysafePayByBank]: describeAccount,
  [PaysafeMazooma]: describeAccount,
  [Trustly]: describeAccount,
  [PaysafePaypal]: ({ email }) => ({ mainText: PAYMENT_METHOD_NAME[PaysafePaypal], subText: email }),
  [PaysafeVenmo]: ({ venmo_id = "" }) => ({
    mainText: PAYMENT_METHOD_NAME[PaysafeVenmo],
    subText: t("wallet:venmo_id", { id: venmo_id }),
  }),
};

/** Of these the user may have several. */
const severalOf: string[] = [Paysafe, PaysafePayByBank, PaysafeMazooma];

/** The rows of what was saved of an option's type. */
export function rowsOf(option: OfferedOption, saved: SavedMethod[]): MethodRow[] {
  const { type } = option;
  const describe = descriptions[type];
  const ofType = saved.filter((method) => method.type === type);
  if (!describe) return [];
  if (severalOf.includes(type))
    return ofType.map((savedMethod) => ({
      key: `${type} ${savedMethod.payment_type_id}`,
      option,
      savedMethod,
      source: savedMethod.payment_logos,
      ...describe(savedMethod),
    }));
  return ofType.slice(0, 1).map((method) => ({
    key: type,
    option,
    savedMethod: type === Trustly ? method : undefined,
    source: option.payment_logos,
    ...describe(method),
  }));
}

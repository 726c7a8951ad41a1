import type { OfferedOption, SavedMethod } from "../../methods/depositOptions";
import { paymentMethods } from "../../methods/paymentMethods";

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

/** The rows of what was saved of an option's type. */
export function rowsOf(option: OfferedOption, saved: SavedMethod[]): MethodRow[] {
  const { type } = option;
  const form = paymentMethods[type].offer.saved;
  if (!form) return [];
  const { areSeveral, isNamed, describe } = form;
  const ofType = saved.filter((method) => method.type === type);
  return (areSeveral ? ofType : ofType.slice(0, 1)).map((method) => ({
    key: areSeveral ? `${type} ${method.payment_type_id}` : type,
    option,
    savedMethod: isNamed ? method : undefined,
    source: (areSeveral ? method : option).payment_logos,
    ...describe(method),
  }));
}

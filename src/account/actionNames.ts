import { textForCode } from "../foundation/texts/texts";
import { TransactionTypes } from "../wallet/history/transactionActivity";

/** What a movement of money is called. */
export const getActionTranslation = (action: string) =>
  textForCode(`wallet:${action === TransactionTypes.FRE_BONUS ? "kivo_bucks" : action}`);

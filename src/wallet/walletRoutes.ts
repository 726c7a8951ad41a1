import { planned } from "../frame/navigation/planned";
import { route } from "../frame/navigation/routes";
import { transitions } from "../frame/navigation/transitions";

/** What the deposit screens hand on to each other. */
export type DepositParams = {
  selectedAmount?: string;
  selectedPaymentMethodType?: string;
  currency?: string;
  payment_type_id?: string;
  payment_token?: string;
  canUse3ds?: boolean;
  showContactSupport?: boolean;
};

export const depositRoutes = {
  DepositScreen: route<
    | {
        selectedAmount?: string;
        promoSlug?: string;
        shouldRedirectToLobby?: boolean;
        disableTransition?: boolean;
        isRedirectedFromVerificationSuccess?: boolean;
        forceDepositWithDebitCard?: boolean;
      }
    | undefined
  >({
    access: "users",
    screen: planned("Deposit: amount and payment method"),
    options: transitions.slideUpFull,
    link: "deposit",
  }),
  SuccessfulDepositModal: route<{
    selectedAmount?: string;
    paymentProvider?: string;
    title?: string;
    description?: string;
  }>({ access: "users", screen: planned("Deposit made"), options: transitions.slideUpLocked }),
  FailedDepositModal: route<DepositParams & { paymentProvider?: string; errorCode?: string }>({
    access: "users",
    screen: planned("Deposit failed"),
    options: transitions.slideUpLocked,
  }),
  AddDebitCardWebView: route<DepositParams & { paysafeAccountId?: string; closeIconHandlePress?: () => void }>({
    access: "users",
    screen: planned("Card entry"),
    options: transitions.slideUp,
  }),
  DepositMethodWebViewModal: route<DepositParams>({
    access: "users",
    screen: planned("Deposit through a payment page"),
    options: transitions.locked,
  }),
  MazoomaDepositWebViewModal: route<DepositParams>({ access: "users", screen: planned("Deposit from a bank account") }),
  PayByBankDepositWebViewModal: route<DepositParams>({ access: "users", screen: planned("Pay by bank") }),
  VenmoDepositScreen: route<DepositParams>({ access: "users", screen: planned("Deposit with Venmo") }),
  TrustlyDepositScreen: route<DepositParams>({ access: "users", screen: planned("Deposit by bank transfer") }),
  DepositStatusModal: route<
    { selectedAmount?: string; paymentProvider?: string; currentStatus?: string; errorCode?: string } | undefined
  >({ access: "users", screen: planned("The outcome of a deposit"), link: "deposit-status" }),
  VerifyingDebitDeposit: route<DepositParams>({ access: "users", screen: planned("Checking a card deposit") }),
  DepositSalvage: route<{ options?: unknown; paymentParams?: DepositParams }>({
    access: "users",
    screen: planned("Other ways to deposit"),
    options: transitions.slideUp,
  }),
  DepositExpiryUpdate: route<DepositParams>({
    access: "users",
    screen: planned("New expiry date of a card, for a deposit"),
    options: transitions.locked,
  }),
};

export const withdrawalRoutes = {
  ChooseWithdrawalMethod: route<{ methods?: unknown } | undefined>({
    access: "users",
    screen: planned("Withdrawal methods"),
    options: transitions.slideUpFull,
  }),
  WithdrawForm: route<{ selectedMethod?: unknown; methods?: unknown } | undefined>({
    access: "users",
    screen: planned("Withdrawal"),
  }),
  FailedWithdrawal: route<{ errorCode?: string }>({
    access: "users",
    screen: planned("Withdrawal failed"),
    options: transitions.slideUpLocked,
  }),
  FailedMultipleWithdrawal: route<{ promisesResult?: unknown; distribution?: unknown }>({
    access: "users",
    screen: planned("Some withdrawals failed"),
    options: transitions.slideUpLocked,
  }),
  SuccessfulWithdrawal: route<{ amountToWithdraw?: string; methodType?: string }>({
    access: "users",
    screen: planned("Withdrawal made"),
    options: transitions.slideUpLocked,
  }),
  WithdrawalExpiryUpdate: route<{ selectedMethod?: unknown; methods?: unknown }>({
    access: "users",
    screen: planned("New expiry date of a card, for a withdrawal"),
    options: transitions.locked,
  }),
};

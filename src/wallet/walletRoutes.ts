import { planned } from "../frame/navigation/PlannedScreen";
import { defineRoutes } from "../frame/navigation/routes";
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

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      DepositScreen:
        | {
            selectedAmount?: string;
            promoSlug?: string;
            shouldRedirectToLobby?: boolean;
            disableTransition?: boolean;
            isRedirectedFromVerificationSuccess?: boolean;
            forceDepositWithDebitCard?: boolean;
          }
        | undefined;
      SuccessfulDepositModal: {
        selectedAmount?: string;
        paymentProvider?: string;
        title?: string;
        description?: string;
      };
      FailedDepositModal: DepositParams & { paymentProvider?: string; errorCode?: string };
      AddDebitCardWebView: DepositParams & { paysafeAccountId?: string; closeIconHandlePress?: () => void };
      DepositMethodWebViewModal: DepositParams;
      MazoomaDepositWebViewModal: DepositParams;
      PayByBankDepositWebViewModal: DepositParams;
      VenmoDepositScreen: DepositParams;
      TrustlyDepositScreen: DepositParams;
      DepositStatusModal:
        | { selectedAmount?: string; paymentProvider?: string; currentStatus?: string; errorCode?: string }
        | undefined;
      VerifyingDebitDeposit: DepositParams;
      DepositSalvage: { options?: unknown; paymentParams?: DepositParams };
      DepositExpiryUpdate: DepositParams;
      ChooseWithdrawalMethod: { methods?: unknown } | undefined;
      WithdrawForm: { selectedMethod?: unknown; methods?: unknown } | undefined;
      FailedWithdrawal: { errorCode?: string };
      FailedMultipleWithdrawal: { promisesResult?: unknown; distribution?: unknown };
      SuccessfulWithdrawal: { amountToWithdraw?: string; methodType?: string };
      WithdrawalExpiryUpdate: { selectedMethod?: unknown; methods?: unknown };
    }
  }
}

export const depositRoutes = defineRoutes({
  DepositScreen: { screen: planned("DepositScreen"), options: transitions.slideUpFull, link: "deposit" },
  SuccessfulDepositModal: { screen: planned("SuccessfulDepositModal"), options: transitions.slideUpLocked },
  FailedDepositModal: { screen: planned("FailedDepositModal"), options: transitions.slideUpLocked },
  AddDebitCardWebView: { screen: planned("AddDebitCardWebView"), options: transitions.slideUp },
  DepositMethodWebViewModal: { screen: planned("DepositMethodWebViewModal"), options: transitions.locked },
  MazoomaDepositWebViewModal: { screen: planned("MazoomaDepositWebViewModal") },
  PayByBankDepositWebViewModal: { screen: planned("PayByBankDepositWebViewModal") },
  VenmoDepositScreen: { screen: planned("VenmoDepositScreen") },
  TrustlyDepositScreen: { screen: planned("TrustlyDepositScreen") },
  DepositStatusModal: { screen: planned("DepositStatusModal"), link: "deposit-status" },
  VerifyingDebitDeposit: { screen: planned("VerifyingDebitDeposit") },
  DepositSalvage: { screen: planned("DepositSalvage"), options: transitions.slideUp },
  DepositExpiryUpdate: { screen: planned("DepositExpiryUpdate"), options: transitions.locked },
});

export const withdrawalRoutes = defineRoutes({
  ChooseWithdrawalMethod: { screen: planned("ChooseWithdrawalMethod"), options: transitions.slideUpFull },
  WithdrawForm: { screen: planned("WithdrawForm") },
  FailedWithdrawal: { screen: planned("FailedWithdrawal"), options: transitions.slideUpLocked },
  FailedMultipleWithdrawal: { screen: planned("FailedMultipleWithdrawal"), options: transitions.slideUpLocked },
  SuccessfulWithdrawal: { screen: planned("SuccessfulWithdrawal"), options: transitions.slideUpLocked },
  WithdrawalExpiryUpdate: { screen: planned("WithdrawalExpiryUpdate"), options: transitions.locked },
});

import { PlannedScreen } from "../frame/navigation/PlannedScreen";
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
  DepositScreen: { screen: PlannedScreen, options: transitions.slideUpFull, link: "deposit" },
  SuccessfulDepositModal: { screen: PlannedScreen, options: transitions.slideUpLocked },
  FailedDepositModal: { screen: PlannedScreen, options: transitions.slideUpLocked },
  AddDebitCardWebView: { screen: PlannedScreen, options: transitions.slideUp },
  DepositMethodWebViewModal: { screen: PlannedScreen, options: transitions.locked },
  MazoomaDepositWebViewModal: { screen: PlannedScreen },
  PayByBankDepositWebViewModal: { screen: PlannedScreen },
  VenmoDepositScreen: { screen: PlannedScreen },
  TrustlyDepositScreen: { screen: PlannedScreen },
  DepositStatusModal: { screen: PlannedScreen, link: "deposit-status" },
  VerifyingDebitDeposit: { screen: PlannedScreen },
  DepositSalvage: { screen: PlannedScreen, options: transitions.slideUp },
  DepositExpiryUpdate: { screen: PlannedScreen, options: transitions.locked },
});

export const withdrawalRoutes = defineRoutes({
  ChooseWithdrawalMethod: { screen: PlannedScreen, options: transitions.slideUpFull },
  WithdrawForm: { screen: PlannedScreen },
  FailedWithdrawal: { screen: PlannedScreen, options: transitions.slideUpLocked },
  FailedMultipleWithdrawal: { screen: PlannedScreen, options: transitions.slideUpLocked },
  SuccessfulWithdrawal: { screen: PlannedScreen, options: transitions.slideUpLocked },
  WithdrawalExpiryUpdate: { screen: PlannedScreen, options: transitions.locked },
});

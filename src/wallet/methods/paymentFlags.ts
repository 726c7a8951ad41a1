import { remove } from "../../foundation/storage/storage";
import { createPersistedStore } from "../../foundation/stores/persistedStore";
import { clearOnSignOut } from "../../foundation/stores/userData";

type PaymentFlag = { enabled: boolean; label: string; description: string };

const builtInFlags = {
  isDebugMode: {
    enabled: false,
    label: "Debug Mode",
    description: "Enables Payment Method debug mode for the app",
  },
  nuveiEnabled: {
    enabled: false,
    label: "Nuvei Enabled",
    description:
      'Controls the availability of Nuvei as a payment provider. Corresponds to "enable_nuvei" flag in Prismic. When true, allows Nuvei payment methods to be displayed and used, subject to other conditions. Applies to both web and mobile versions.',
  },
  enableInstantBankTransfers: {
    enabled: true,
    label: "Enable Instant Bank Transfers",
    description:
      'Toggles the ability to use Instant Bank Transfers for deposits. Mirrors "deposit_instant_bank_transfers_enabled" flag in Prismic. When true, allows IBT options to be displayed, subject to other conditions like Nuvei enablement. Applicable to both web and mobile platforms.',
  },
  enableDebitCardDeposit: {
    enabled: false,
    label: "Enable Debit Card Deposit",
    description:
      'Controls the availability of debit card deposits. Corresponds to "deposit_debit_card_enabled" flag in Prismic. When true, allows debit card deposit options to be shown and used. Relevant for both web and mobile versions of the app.',
  },
  enablePayByBank: {
    enabled: true,
    label: "Enable Pay By Bank",
    description:
      'Controls the availability of pay by bank in deposit and withdrawal flow. Corresponds to "deposit_pay_by_bank_enabled" flag in Prismic. When true, allows pay by bank options to be shown and used. Relevant for both web and mobile versions of the app.',
  },
  enablePaypal: {
    enabled: false,
    label: "Enable PayPal",
    description:
      'Controls the availability of paypal in deposit and withdrawal flow. Corresponds to "deposit_paypal_enabled" flag in Prismic. When true, allows paypal options to be shown and used. Relevant for both web and mobile versions of the app.',
  },
  enableVenmo: {
    enabled: false,
    label: "Enable Venmo",
    description:
      'Controls the availability of venmo in deposit and withdrawal flow. Corresponds to "deposit_venmo_enabled" flag in Prismic. When true, allows venmo options to be shown and used in the mobile versions of the app.',
  },
  enableTrustlyDeposit: {
    enabled: true,
    label: "Enable Trustly Deposit Method",
    description:
      'Controls the availability of trustly in deposit and withdrawal flow. Corresponds to "enable_trustly_deposit_method" flag in Prismic. When true, allows trustly options to be shown and used.',
  },
  showDepositIbt: {
    enabled: false,
    label: "Show Deposit IBT",
    description:
      'Controls visibility of Instant Bank Transfer (IBT) option on web. Inversely related to "hide_deposit_ibt" flag in Prismic. When true, it allows IBT display if other conditions are met. Primarily for web debugging; not used in mobile versions.',
  },
  hasSavedNuveiMethods: {
    enabled: false,
    label: "Has Saved Nuvei Methods",
    description: "User has previously saved Nuvei payment methods",
  },
  debitCardRemovalIdpvBypassEnabled: {
    enabled: false,
    label: "Debit Card Removal IDPV Bypass Enabled",
    description: "Not in use",
  },
};

export type PaymentFlagId = keyof typeof builtInFlags;

type PaymentFlagsStore = {
  /** A record stored by an older version lacks some flags. Missing flags are off. */
  paymentFlags: { [Id in PaymentFlagId]?: PaymentFlag };
  _hydrated: boolean;
  actions: { toggleFlag: (id: PaymentFlagId) => void; clearStorage: () => Promise<void> };
};

const name = "paymentFlags-storage";

/** While `isDebugMode` is on, these flags decide which payment methods are offered, instead of the state's settings. */
export const usePaymentFlagsStore = createPersistedStore<PaymentFlagsStore>({ name, version: 1 }, (set, get) => ({
  paymentFlags: builtInFlags,
  _hydrated: false,
  actions: {
    toggleFlag(id) {
      const { paymentFlags } = get();
      const flag = paymentFlags[id] ?? { ...builtInFlags[id], enabled: false };
      set({ paymentFlags: { ...paymentFlags, [id]: { ...flag, enabled: !flag.enabled } } });
    },
    async clearStorage() {
      await remove(name);
      set({ paymentFlags: builtInFlags });
    },
  },
}));

// The next user may pay only with what the state allows.
clearOnSignOut(() => usePaymentFlagsStore.setState({ paymentFlags: builtInFlags }));

export function usePaymentFlags() {
  const { paymentFlags: flags, actions } = usePaymentFlagsStore();
  return { flags, ...actions };
}

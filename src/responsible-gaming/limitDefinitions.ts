import { trackRG } from "../foundation/analytics/customerData";
import { AnalyticsEvent } from "../foundation/analytics/events";
import { exceeds, toLocaleCurrency } from "../foundation/money/money";
import { limitTypes } from "../foundation/responses/limits";
import { t } from "../foundation/texts/texts";
import {
  activeLimitsSelector,
  type LimitDuration,
  type LimitType,
  type UserLimit,
} from "../session/account/userLimits";
import type { LimitDefinition } from "./LimitDefinition";

/** The names of the periods, from the shortest to the longest. */
export const LIMIT_DURATION: Record<LimitDuration, string> = { DAY: "Daily", WEEK: "Weekly", MONTH: "Monthly" };

export const limitDurations: LimitDuration[] = ["DAY", "WEEK", "MONTH"];

const subTitle = "Current limits";
const updateLabel = (duration: string) => t("rg:update_duration_limit", { duration });

export const DEPOSIT_LIMIT_HEADER = {
  title: "Deposit Limits",
  content: "Set deposit limits to decide the maximum amount of money you can deposit on kivo in a given time period.",
  subTitle,
  example:
    "Example: Set your weekly limit to $150 to allow you to deposit up $150 every 7 days. You can modify your limits whenever you choose, but there is a waiting period when increasing or removing.",
};

const depositLimit: LimitDefinition = {
  name: "Deposit",
  limitsSingleAmounts: false,
  exceededMessages: {
    deposit: ({ amount, period }) => t("wallet:deposit_above_limit", { period, limit: amount }),
    entry: undefined,
    bet: undefined,
  },
  setting: {
    routes: { lobby: "DepositLimits", add: "DepositLimitAdd", edit: "DepositLimitEdit" },
    hasPeriods: true,
    menuLabel: () => t("rg:deposit_limits"),
    verificationBanner: { label: () => t("kyc:set_deposit_limits"), trackedAs: "deposit" },
    lobby: { ...DEPOSIT_LIMIT_HEADER, testID: "depositLimitsDescription", buttonTestID: "editLimitBtn" },
    title: (duration) => t("rg:duration_deposit_limit", { duration }),
    updateLabel,
    nameInText: (period) => `${period.toLowerCase()} deposit`,
    pendingName: "deposit",
    findConflict: undefined,
    confirmsChangeFromZero: true,
    analytics: {
      menu: { label: "Deposit Limits", event: AnalyticsEvent.DEPOSIT_LIMITS },
      lobby: {
        label: "Deposit Limit",
        trackCustomerEvent: trackRG.depositLimitsScreen,
        add: AnalyticsEvent.ADD_DEPOSIT_LIMIT,
        edit: AnalyticsEvent.EDIT_DEPOSIT_LIMIT,
      },
      added: {
        label: "Deposit Limit",
        trackCustomerEvent: trackRG.depositLimitAddScreen,
        event: AnalyticsEvent.CONFIRM_ADD_DEPOSIT_LIMIT,
      },
      update: {
        press: AnalyticsEvent.UPDATE_DEPOSIT_LIMIT,
        success: AnalyticsEvent.CONFIRM_UPDATE_DEPOSIT_LIMIT,
        cancel: AnalyticsEvent.CANCEL_UPDATE_DEPOSIT_LIMIT,
      },
      remove: {
        press: AnalyticsEvent.REMOVE_DEPOSIT_LIMIT,
        success: AnalyticsEvent.CONFIRM_REMOVE_DEPOSIT_LIMIT,
        cancel: AnalyticsEvent.CANCEL_REMOVE_DEPOSIT_LIMIT,
      },
    },
  },
};

export const ENTRY_LIMIT_HEADER = {
  title: "Play Limit",
  content:
    "For sportsbook users set a play limit to decide the maximum amount of money you can wager over a given time. For fantasy users set a play limit to decide the maximum amount of money you can enter in a contest over a given time.",
  subTitle,
  example:
    "Example: Set your weekly limit to $150 to allow you to place up $150 every 7 days on either fantasy contests or betting wagers. You can modify your limits whenever you choose, but there is a waiting period when increasing or removing.",
};

/** Applies to entries and bets together. */
const playLimit: LimitDefinition = {
  name: "Wager",
  limitsSingleAmounts: false,
  exceededMessages: {
    deposit: undefined,
    entry: ({ amount, period }) => `Exceeds ${period} limit of ${amount}.`,
    bet: ({ period }) => t("betslip_sbk:exceed_rg_wager_limit_error", { limit_type: period }),
  },
  setting: {
    routes: { lobby: "EntryLimits", add: "EntryLimitAdd", edit: "EntryLimitEdit" },
    hasPeriods: true,
    menuLabel: () => t("rg:play_limits"),
    verificationBanner: { label: () => t("kyc:set_wager_limits"), trackedAs: "wager" },
    lobby: { ...ENTRY_LIMIT_HEADER, buttonTestID: "editLimitBtn" },
    title: (duration) => t("rg:duration_play_limit", { duration }),
    updateLabel,
    nameInText: (period) => `${period.toLowerCase()} play`,
    pendingName: "play",
    findConflict: undefined,
    confirmsChangeFromZero: false,
    analytics: {
      menu: { label: "Play Limits", event: AnalyticsEvent.PLAY_LIMITS },
      lobby: {
        label: "Wager Limit",
        trackCustomerEvent: trackRG.playLimitsScreen,
        add: AnalyticsEvent.ADD_PLAY_LIMIT,
        edit: AnalyticsEvent.EDIT_PLAY_LIMIT,
      },
      added: {
        label: "Play Limit",
        trackCustomerEvent: trackRG.playLimitAddScreen,
        event: AnalyticsEvent.CONFIRM_ADD_PLAY_LIMIT,
      },
      update: {
        press: AnalyticsEvent.UPDATE_PLAY_LIMIT,
        success: AnalyticsEvent.CONFIRM_UPDATE_PLAY_LIMIT,
        cancel: AnalyticsEvent.CANCEL_UPDATE_PLAY_LIMIT,
      },
      remove: {
        press: AnalyticsEvent.REMOVE_PLAY_LIMIT,
        success: AnalyticsEvent.CONFIRM_REMOVE_PLAY_LIMIT,
        cancel: AnalyticsEvent.CANCEL_REMOVE_PLAY_LIMIT,
      },
    },
  },
};

export const MAX_SINGLE_ENTRY_LIMIT_HEADER = {
  title: "Max Single Play Limit",
  content:
    "Set a maximum single play limit to decide the max amount of money you can submit for fantasy on an entry and for sportsbook on a wager.",
  subTitle,
  example:
    "Example: Set your maximum single play limit to $150 to allow you to place up $150 on a single fantasy contests. You can modify your limits whenever you choose, but there is a waiting period when increasing or removing.",
};

const MAX_SINGLE_PLAY = 1_000_000;

/** Returns why this amount is too high for the limit on single plays, if it is. Only the first play limit in the list is compared. */
export function getMaxSingleEntryError(amount: number, playLimits: Pick<UserLimit, "amount">[]) {
  if (exceeds(amount, MAX_SINGLE_PLAY))
    return `Max single play amount cannot be greater than ${toLocaleCurrency(MAX_SINGLE_PLAY)}`;
  const first = playLimits[0]?.amount;
  if (first && exceeds(amount, first))
    return `Max single play limit cannot be greater than the play limit (${toLocaleCurrency(first)})`;
}

const singlePlayLimit: LimitDefinition = {
  name: "Single wager",
  limitsSingleAmounts: true,
  exceededMessages: {
    deposit: undefined,
    entry: ({ amount }) => `Exceeds single play limit of ${amount}.`,
    bet: ({ amount }) => t("betslip_sbk:wager_exceed_max_single_wager_error", { value: amount }),
  },
  setting: {
    routes: { lobby: "MaxSingleEntryLimits", add: "MaxSingleEntryLimitAdd", edit: "MaxSingleEntryLimitEdit" },
    hasPeriods: false,
    menuLabel: () => t("rg:max_single_play_limit"),
    verificationBanner: { label: () => t("kyc:set_max_wager_limits"), trackedAs: "single_max" },
    lobby: { ...MAX_SINGLE_ENTRY_LIMIT_HEADER, buttonTestID: "maxSingleEntryLimitButton" },
    title: () => t("rg:max_single_play_limit"),
    updateLabel: () => t("rg:update_max_single_play_limit"),
    nameInText: () => t("rg:max_single_play"),
    pendingName: "Max single play",
    findConflict: (amount, limits) => getMaxSingleEntryError(amount, activeLimitsSelector("WAGER")(limits)),
    confirmsChangeFromZero: false,
    analytics: {
      menu: { label: "Max Single Entry Limit", event: AnalyticsEvent.MAX_SINGLE_PLAY_LIMITS },
      lobby: {
        label: "Max Single Play Limit",
        trackCustomerEvent: trackRG.maxSingleEntryLimitsScreen,
        add: AnalyticsEvent.ADD_MAX_SINGLE_PLAY_LIMIT,
        edit: AnalyticsEvent.EDIT_MAX_SINGLE_PLAY_LIMIT,
      },
      added: {
        label: "Single Wager Limit",
        trackCustomerEvent: trackRG.maxSingleEntryLimitAddScreen,
        event: AnalyticsEvent.CONFIRM_ADD_MAX_SINGLE_PLAY_LIMIT,
      },
      update: {
        press: AnalyticsEvent.UPDATE_MAX_SINGLE_PLAY_LIMIT,
        success: AnalyticsEvent.CONFIRM_UPDATE_MAX_SINGLE_PLAY_LIMIT,
        cancel: AnalyticsEvent.CANCEL_MAX_SINGLE_PLAY_LIMIT,
      },
      remove: {
        press: AnalyticsEvent.REMOVE_MAX_SINGLE_PLAY_LIMIT,
        success: AnalyticsEvent.CONFIRM_REMOVE_MAX_SINGLE_PLAY_LIMIT,
        cancel: AnalyticsEvent.CANCEL_MAX_SINGLE_PLAY_LIMIT,
      },
    },
  },
};

/** Only the service enforces it, and no screen offers it. */
const lossLimit: LimitDefinition = {
  name: "Lose",
  limitsSingleAmounts: false,
  exceededMessages: { deposit: undefined, entry: undefined, bet: undefined },
  setting: undefined,
};

export const limitDefinitions: Record<LimitType, LimitDefinition> = {
  DEPOSIT: depositLimit,
  LOSE: lossLimit,
  WAGER: playLimit,
  SINGLE_WAGER: singlePlayLimit,
};

/** The types of limits that users can set, in the order of the menu. */
export const settableLimits = limitTypes.flatMap((type) => {
  const { setting } = limitDefinitions[type];
  return setting ? { ...setting, type } : [];
});

export type SettableLimit = (typeof settableLimits)[number];

export const USER_LIMIT_TYPE = Object.fromEntries(
  Object.entries(limitDefinitions).map(([type, { name }]) => [type, name]),
) as Record<LimitType, string>;

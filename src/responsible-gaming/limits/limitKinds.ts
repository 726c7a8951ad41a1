import { trackRG } from "../../foundation/analytics/customerData";
import { AnalyticsEvent, type ProductEvent } from "../../foundation/analytics/events";
import { t } from "../../foundation/texts/texts";
import type { LimitDuration, LimitType } from "../../session/account/userLimits";
import { LIMIT_DURATION } from "../vocabulary";

/** What is reported of a change, from the press to the service's yes or the user's no. */
type ChangeEvents = Record<"press" | "success" | "cancel", ProductEvent>;

type LimitKind = {
  type: LimitType;
  /** The period is "Weekly"; the limit of a single play has none. */
  title: (period: string) => string;
  updateLabel: (period: string) => string;
  /** As it stands within a sentence. */
  name: (period: string) => string;
  added: { event: ProductEvent; track: (typeof trackRG)["depositLimitAddScreen"]; label: string };
  update: ChangeEvents;
  remove: ChangeEvents;
  /** Whether the user is asked to confirm the change also where no limit held before. */
  asksForFirst?: boolean;
};

const updateLabel = (duration: string) => t("rg:update_duration_limit", { duration });

const depositLimit: LimitKind = {
  type: "DEPOSIT",
  title: (duration) => t("rg:duration_deposit_limit", { duration }),
  updateLabel,
  name: (period) => `${period.toLowerCase()} deposit`,
  added: {
    event: AnalyticsEvent.CONFIRM_ADD_DEPOSIT_LIMIT,
    track: trackRG.depositLimitAddScreen,
    label: "Deposit Limit",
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
  asksForFirst: true,
};

const playLimit: LimitKind = {
  type: "WAGER",
  title: (duration) => t("rg:duration_play_limit", { duration }),
  updateLabel,
  name: (period) => `${period.toLowerCase()} play`,
  added: { event: AnalyticsEvent.CONFIRM_ADD_PLAY_LIMIT, track: trackRG.playLimitAddScreen, label: "Play Limit" },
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
};

const singlePlayLimit: LimitKind = {
  type: "SINGLE_WAGER",
  title: () => t("rg:max_single_play_limit"),
  updateLabel: () => t("rg:update_max_single_play_limit"),
  name: () => t("rg:max_single_play"),
  added: {
    event: AnalyticsEvent.CONFIRM_ADD_MAX_SINGLE_PLAY_LIMIT,
    track: trackRG.maxSingleEntryLimitAddScreen,
    label: "Single Wager Limit",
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
};

const kindsByRoute = {
  DepositLimitAdd: depositLimit,
  DepositLimitEdit: depositLimit,
  EntryLimitAdd: playLimit,
  EntryLimitEdit: playLimit,
  MaxSingleEntryLimitAdd: singlePlayLimit,
  MaxSingleEntryLimitEdit: singlePlayLimit,
};

/** What a screen that adds or changes a limit is about. */
export function describeLimit(route: keyof typeof kindsByRoute, duration?: LimitDuration) {
  const kind = kindsByRoute[route];
  const period = duration ? LIMIT_DURATION[duration] : "";
  return {
    ...kind,
    title: kind.title(period),
    updateLabel: kind.updateLabel(period),
    name: kind.name(period),
    /** What the service and the reports call it by. */
    scope: duration ? { duration } : {},
  };
}

import type { trackRG } from "../foundation/analytics/customerData";
import type { ProductEvent } from "../foundation/analytics/events";
import type { RouteName } from "../frame/navigation/routes";
import type { UserLimits } from "../session/account/userLimits";

/** The payments that limits can apply to. */
export type PaymentType = "deposit" | "entry" | "bet";

/**
 * Returns the message that an amount exceeds a limit. `amount` is the limit, like "$100". `period` is like "daily", or
 * empty.
 */
type FormatExceededMessage = (limit: { amount: string; period: string }) => string;

/** The screens on which users see, add and change the limits of one type. */
export type LimitRoutes = {
  lobby: Extract<RouteName, `${string}Limits`>;
  add: Extract<RouteName, `${string}LimitAdd`>;
  edit: Extract<RouteName, `${string}LimitEdit`>;
};

type Track = (typeof trackRG)["depositLimitsScreen"];

type ChangeEvents = Record<"press" | "success" | "cancel", ProductEvent>;

/**
 * The screens, texts and analytics events for setting a type of limit. `period` is like "Weekly", or empty where there
 * are no periods.
 */
type LimitSetting = {
  routes: LimitRoutes;
  /** Whether there is one limit for each day, week and month. Otherwise there is a single one. */
  hasPeriods: boolean;
  menuLabel: () => string;
  /** The banner that offers it after an identity verification. `trackedAs` is its name in analytics. */
  verificationBanner: { label: () => string; trackedAs: string } | undefined;
  lobby: { title: string; content: string; subTitle: string; example: string; testID?: string; buttonTestID: string };
  title: (period: string) => string;
  updateLabel: (period: string) => string;
  /** The name within a sentence: "weekly deposit". */
  nameInText: (period: string) => string;
  /** The name on the card of a pending change, inserted between the period and "limit". */
  pendingName: string;
  /**
   * Returns why the user's limits of other types forbid an amount. Limits of the same type are always compared, without
   * this function.
   */
  findConflict: ((amount: number, limits: UserLimits) => string | undefined) | undefined;
  /** Whether the user has to confirm a change from 0, which means no limit. */
  confirmsChangeFromZero: boolean;
  analytics: {
    menu: { label: string; event: ProductEvent };
    lobby: { label: string; trackCustomerEvent: Track; add: ProductEvent; edit: ProductEvent };
    added: { label: string; trackCustomerEvent: Track; event: ProductEvent };
    update: ChangeEvents;
    remove: ChangeEvents;
  };
};

/** What the app needs to know about a type of limit. Its properties are required, so that the compiler reports missing ones. */
export type LimitDefinition = {
  /** "Deposit" */
  name: string;
  /** Whether it applies to each amount separately, not to the sum of a period. */
  limitsSingleAmounts: boolean;
  /** The message about an amount that exceeds the limit, for each payment that it applies to. */
  exceededMessages: Record<PaymentType, FormatExceededMessage | undefined>;
  /** Undefined if users can't set it. */
  setting: LimitSetting | undefined;
};

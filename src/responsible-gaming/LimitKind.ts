import type { trackRG } from "../foundation/analytics/customerData";
import type { ProductEvent } from "../foundation/analytics/events";
import type { RouteName } from "../frame/navigation/routes";
import type { UserLimits } from "../session/account/userLimits";

/** What an amount is for. A limit can hold some of these and leave the others alone. */
export type Spending = "deposit" | "entry" | "bet";

/** Says that an amount goes beyond the limit. The amount is "$100", the period "daily", or empty where there is none. */
type DescribeExcess = (limit: { amount: string; period: string }) => string;

type Track = (typeof trackRG)["depositLimitsScreen"];

/** What is reported of a change: the press, the service's consent, and the user's refusal to confirm. */
type ChangeEvents = Record<"press" | "success" | "cancel", ProductEvent>;

/** The routes of the screens on which users see, add and change the limits of one kind. */
export type LimitRoutes = {
  lobby: Extract<RouteName, `${string}Limits`>;
  add: Extract<RouteName, `${string}LimitAdd`>;
  edit: Extract<RouteName, `${string}LimitEdit`>;
};

/** How users set a limit. A period is "Weekly", or empty where the limit has none. */
type LimitSetting = {
  routes: LimitRoutes;
  /** Whether it is set for a day, a week and a month, each by itself. Otherwise there is one such limit. */
  hasPeriods: boolean;
  /** Its row in the menu of all limits. */
  menuLabel: () => string;
  lobby: { title: string; content: string; subTitle: string; example: string; testID?: string; buttonTestID: string };
  title: (period: string) => string;
  updateLabel: (period: string) => string;
  /** As it stands within a sentence: "weekly deposit". */
  nameInText: (period: string) => string;
  /** On the card of a pending change, between the period and "limit". */
  pendingName: string;
  /** Says why it can't have this amount beside the user's other limits. Those for other periods are always compared. */
  findConflict: ((amount: number, limits: UserLimits) => string | undefined) | undefined;
  /** Whether the user confirms the change also where no limit held before. */
  confirmsFirst: boolean;
  reports: {
    menu: { label: string; event: ProductEvent };
    lobby: { label: string; track: Track; add: ProductEvent; edit: ProductEvent };
    added: { label: string; track: Track; event: ProductEvent };
    update: ChangeEvents;
    remove: ChangeEvents;
  };
};

/** All that the app knows of a kind of limit. What a kind doesn't have is undefined, and never left out. */
export type LimitKind = {
  /** "Deposit" */
  name: string;
  /** Whether it holds each amount by itself. Otherwise it holds the sum of a period. */
  isPerAmount: boolean;
  /** The amounts that are held to it, with what users read about one that goes beyond. */
  excess: Record<Spending, DescribeExcess | undefined>;
  /** Undefined where no screen offers it. */
  setting: LimitSetting | undefined;
};

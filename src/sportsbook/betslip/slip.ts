import type { UserSettings } from "../../session/account/userSettings";
import type { SbkEvent } from "../../sports/sportsbook/events";
import type { SbkMarketType, SbkOptionType, SbkPerson } from "../markets/records";
import { BetSubmissionStatus, type BetTypes } from "./vocabulary";

export type BetSlipSelection = {
  /** The same as `optionId`. */
  id: string;
  optionId: string;
  marketId: string;
  eventId: string;
  /** Whether it is part of the combination. */
  isComboEnabled: boolean;
};

/** Decimal odds of an option, or common odds of several selections of one event, with those that the user has read and agreed to. */
export type Price = {
  /** The current odds. 0 if they are unknown. */
  odds: number;
  /** The last odds before the current ones that the user had time to read. */
  lastReadOdds?: number;
  /** The odds that the user last agreed to. Missing until the first change, because until then these are `odds`. */
  agreedOdds?: number;
  /** When the odds changed, as `performance.now()` of that run of the app. */
  changedAt?: number;
};

export type BetSlipOption = Price & {
  id: string;
  description: string;
  /** The odds when the option was added. */
  originalOdds: number;
  marketId: string;
  optionType: SbkOptionType;
  /** "OPENED", "SUSPENDED" or another status of the service. */
  status: string;
};

export type SgpPrice = Price & {
  /** Whether the selections exclude each other. */
  isConflicting?: boolean;
};

export type BetSlipMarket = {
  id: string;
  description: string;
  eventId: string;
  marketType: SbkMarketType;
  player?: SbkPerson;
  isMicroMarket: boolean;
  /** Whether it was offered when the selection was added. */
  published: boolean;
};

export type BetSlipEvent = Pick<
  SbkEvent,
  "id" | "start_time" | "home_team" | "away_team" | "is_sgp_enabled" | "sport" | "event_details" | "status"
>;

export type BetSlipBet = {
  id: string;
  /** Missing if the user has only chosen the currency yet, which sets `isKivoBucks`. */
  betType?: BetTypes;
  /** In dollars. */
  stake?: number;
  /** The stake as the user typed it. */
  displayStake?: string;
  /** Whether the stake is in Kivo Bucks, bonus money that isn't paid back with the winnings. */
  isKivoBucks?: boolean;
};

/** An option with its market and event. */
export type SelectionInput = { option: BetSlipOption; market: BetSlipMarket; event: BetSlipEvent };

/** A snapshot of a selection whose market the service has withdrawn. */
export type ClosedSelection = SelectionInput & { bet?: BetSlipBet };

/** The service's record of a bet that was sent. */
export type SubmittedBet = {
  /** "UNCONFIRMED" until the service has decided. */
  status: string;
  /** The placed bet's id, empty while it is unknown. */
  globalId: string;
  /** The bet's id in the slip. */
  localId: string;
};

type Records<Value> = Readonly<Record<string, Value>>;

/** Records by id. `selectionOrder` keeps the order in which they were added, because objects sort numeric keys. */
type Selections = {
  selections: Records<BetSlipSelection>;
  selectionOrder: readonly string[];
  events: Records<BetSlipEvent>;
  markets: Records<BetSlipMarket>;
  options: Records<BetSlipOption>;
};

/** A snapshot of the slip at the last placement. */
export type SubmittedState = Selections & {
  singlesBets: readonly BetSlipBet[];
  comboBet?: { selections: readonly BetSlipSelection[]; bet: BetSlipBet };
  submittedBets: Records<SubmittedBet>;
};

export type ProducerStatus = "UP" | "DOWN";

export type SbkBetSlipState = Selections & {
  eventOrder: readonly string[];
  bets: Records<BetSlipBet>;
  betOrder: readonly string[];
  /** The prices of several selections of one event, by `generateSgpOddsId`. */
  sgpPrices: Records<SgpPrice>;
  /** The id of the bet whose stake is being typed. */
  editBetId: string | null;
  showKeyboard: boolean;
  betSubmissionStatus: BetSubmissionStatus;
  /** The bets of the running placement, by the id that the service gives a bet before deciding about it. */
  submittedBets: Records<SubmittedBet>;
  submittedState: SubmittedState;
  /** The keys (`getBetKeys`) of bets whose outcome is unknown. */
  undecidedBets: readonly string[];
  closedSelections: readonly ClosedSelection[];
  /** Events that offer no same-game combinations. */
  sgpEventDisabled: Records<boolean>;
  /** Events whose same-game odds couldn't be fetched the last time. */
  sgpTemporaryIssue: Records<boolean>;
  /** Whether the pad is set to Kivo Bucks. */
  useKivoBucks: boolean;
  userSettings: UserSettings | null;
  oddsChangeTimeout: ReturnType<typeof setTimeout> | null;
  /** "DOWN" if the service's odds aren't up to date. */
  producerStatus: ProducerStatus;
  /** Whether bets can't be placed yet because same-game odds are being fetched. */
  isSgpFetching: boolean;
  /** When the running placement was sent, in epoch milliseconds. Null until the user's location has been proved. */
  betSubmissionStartTime: number | null;
  keepSelectionsInBetSlip: boolean;
};

const noSelections: Selections = { selections: {}, selectionOrder: [], events: {}, markets: {}, options: {} };

export const initialState: SbkBetSlipState = {
  ...noSelections,
  eventOrder: [],
  bets: {},
  betOrder: [],
  sgpPrices: {},
  editBetId: null,
  showKeyboard: false,
  betSubmissionStatus: BetSubmissionStatus.Idle,
  submittedBets: {},
  submittedState: { ...noSelections, singlesBets: [], submittedBets: {} },
  undecidedBets: [],
  closedSelections: [],
  sgpEventDisabled: {},
  sgpTemporaryIssue: {},
  useKivoBucks: false,
  userSettings: null,
  oddsChangeTimeout: null,
  producerStatus: "UP",
  isSgpFetching: false,
  betSubmissionStartTime: null,
  keepSelectionsInBetSlip: false,
};

type Change = Partial<SbkBetSlipState> | ((state: SbkBetSlipState) => Partial<SbkBetSlipState>);

/** Access to the store for its own actions. The result of a change can be awaited: it resolves when the state has been stored. */
export type SlipAccess = {
  get: () => SbkBetSlipState;
  set: (change: Change) => unknown;
  /**
   * For changes that the user may not expect, above all from the server. If one alters what the slip's button does, presses on it
   * are ignored until the user could read it.
   */
  setAndPausePresses: (change: Change) => unknown;
};

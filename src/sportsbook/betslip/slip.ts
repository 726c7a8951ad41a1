import type { OwnLimit } from "../../responsible-gaming/ownLimits";
import type { UserSettings } from "../../session/account/userSettings";
import type { SbkEvent } from "../../sports/sportsbook/events";
import type { SbkMarketType, SbkOptionType, SbkPerson } from "../markets/records";
import { BetSubmissionStatus, type BetTypes } from "./vocabulary";

export type BetSlipSelection = {
  /** That of its option. */
  id: string;
  optionId: string;
  marketId: string;
  eventId: string;
  /** Takes part in the combination. */
  isComboEnabled: boolean;
};

/** What an option pays, or several selections of one event together, and what the user knows of it. All are decimal odds. */
export type Price = {
  /** The odds of now; 0 while the service hasn't told them. */
  odds: number;
  /** The last odds before these that stood there long enough to be read. */
  shownOdds?: number;
  /** The odds that the user last agreed to. Absent until the first ones have changed. */
  agreedOdds?: number;
  /** When the odds changed, by `performance.now()` of the run in which they did. */
  changedAt?: number;
};

export type BetSlipOption = Price & {
  id: string;
  description: string;
  /** The odds when the option was added. */
  originalOdds: number;
  marketId: string;
  optionType: SbkOptionType;
  /** "OPENED", "SUSPENDED" or another word of the service. */
  status: string;
};

export type SgpPrice = Price & {
  /** The selections exclude each other. */
  isConflicting?: boolean;
};

export type BetSlipMarket = {
  id: string;
  description: string;
  eventId: string;
  marketType: SbkMarketType;
  player?: SbkPerson;
  isMicroMarket: boolean;
  /** Whether it was on offer when the selection was added. */
  published: boolean;
};

export type BetSlipEvent = Pick<
  SbkEvent,
  "id" | "start_time" | "home_team" | "away_team" | "is_sgp_enabled" | "sport" | "event_details" | "status"
>;

export type BetSlipBet = {
  id: string;
  /** Absent while only the currency has been chosen. */
  betType?: BetTypes;
  /** In dollars. */
  stake?: number;
  /** As it was typed. */
  displayStake?: string;
  /** Free money is staked: only what is won is paid. */
  isKivoBucks?: boolean;
};

/** An option with all that it belongs to. */
export type SelectionInput = { option: BetSlipOption; market: BetSlipMarket; event: BetSlipEvent };

/** A selection whose market the service has withdrawn, as it stood then. */
export type ClosedSelection = SelectionInput & { bet?: BetSlipBet };

export type SubmittedBet = {
  /** "UNCONFIRMED" until the service has decided. */
  status: string;
  /** The placed bet's id, empty until it is confirmed. */
  globalId: string;
  /** The bet's id in the slip. */
  localId: string;
};

type Records<Of> = Readonly<Record<string, Of>>;

/** By their ids. The order in which they were added stands beside them: objects sort short numeric keys. */
type Selections = {
  selections: Records<BetSlipSelection>;
  selectionOrder: readonly string[];
  events: Records<BetSlipEvent>;
  markets: Records<BetSlipMarket>;
  options: Records<BetSlipOption>;
};

/** The slip as it was when its bets were last placed. */
export type SubmittedState = Selections & {
  singlesBets: readonly BetSlipBet[];
  comboBet?: { selections: readonly BetSlipSelection[]; bet: BetSlipBet };
  submittedBets: Records<SubmittedBet>;
};

export type ProducerStatus = "UP" | "DOWN";

/** What the user may stake, in dollars. */
export type StakeConstraints = {
  walletCashBalance: number;
  walletKivoBucksBalance: number;
  /** The user's own limits, of all kinds. */
  limits: readonly OwnLimit[];
};

export type SbkBetSlipState = Selections & {
  eventOrder: readonly string[];
  bets: Records<BetSlipBet>;
  betOrder: readonly string[];
  /** The prices of several selections of one event, by `generateSgpOddsId`. */
  sgpPrices: Records<SgpPrice>;
  /** The bet whose stake is being typed. */
  editBetId: string | null;
  showKeyboard: boolean;
  /** Null until the slip's screen has told them. */
  stakeConstraints: StakeConstraints | null;
  /** The most that markets take in one bet, in dollars, by `marketsKeyOf` the bet. */
  stakeLimits: Records<number>;
  betSubmissionStatus: BetSubmissionStatus;
  /** The bets of the running placement, by the ids that the service has given them. */
  submittedBets: Records<SubmittedBet>;
  submittedState: SubmittedState;
  /** Names, by `nameBet`, the bets that may have been placed: nobody knows yet. */
  undecidedBets: readonly string[];
  closedSelections: readonly ClosedSelection[];
  /** Events that offer no same-game combinations. */
  sgpEventDisabled: Records<boolean>;
  /** Events whose last same-game odds failed for a reason that passes. */
  sgpTemporaryIssue: Records<boolean>;
  /** The number pad is set to free money. */
  useKivoBucks: boolean;
  userSettings: UserSettings | null;
  oddsChangeTimeout: ReturnType<typeof setTimeout> | null;
  /** Whether the service's odds are being kept up to date. */
  producerStatus: ProducerStatus;
  /** Same-game odds are being read, and the other bets still wait for them. */
  isSgpFetching: boolean;
  /** When the running placement was sent, in epoch milliseconds. Null while its place is being proved. */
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
  stakeConstraints: null,
  stakeLimits: {},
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

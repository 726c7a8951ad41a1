import type * as Api from "./schema.ts";

// One sample of each record that the Picks API sends. The simulated world, tests and stories override the fields that
// matter to them.

export const anOption = (outcome: Api.Outcome, marketOptionId: string = outcome): Api.AllowedOption => ({
  __typename: "AllowedOption",
  marketOptionId,
  outcome,
});

/** More or less than 20.5 points. */
export const aProjection = (changes: Partial<Api.Projection> = {}): Api.Projection => ({
  __typename: "Projection",
  marketId: "points",
  marketStatus: "OPENED",
  isLive: false,
  type: "REGULAR",
  key: "POINTS",
  name: "Points",
  label: "Points",
  order: 1,
  value: 20.5,
  nonRegularPercentage: null,
  nonRegularValue: null,
  allowedOptions: [anOption("MORE"), anOption("LESS")],
  currentValue: null,
  ...changes,
});

export const aPlayer = (changes: Partial<Api.Player> = {}): Api.Player => ({
  __typename: "Player",
  id: "7",
  firstName: "Jo",
  lastName: "Doe",
  icon: "/services/pictures/players/7.svg",
  position: "PG",
  jerseyNumber: 7,
  attributes: [],
  projections: [aProjection()],
  ...changes,
});

export const aTeam = (changes: Partial<Api.Team> = {}): Api.Team => ({
  __typename: "Team",
  id: "26",
  name: "SAC",
  league: "NBA",
  sport: "BASKETBALL",
  icon: "/services/pictures/teams/SAC-5A2B81-63727A.svg",
  largeIcon: "/services/pictures/teams/SAC-5A2B81-63727A.svg",
  color: "#5A2B81",
  secondaryColor: "#63727A",
  players: [],
  ...changes,
});

export const aPlayerAttribute = (key: Api.PlayerAttributesType, value: string): Api.PlayerAttribute => ({
  __typename: "PlayerAttribute",
  key,
  value,
});

export const anEventAttribute = (key: Api.EventAttributesType, value: string): Api.EventAttribute => ({
  __typename: "EventAttribute",
  key,
  value,
});

export const aVenue = (name: string, city: string | null, country = "USA"): Api.Venue => ({
  __typename: "Venue",
  name,
  city,
  country,
});

/** The id of an event in the sportsbook, unless another source is given. */
export const aFeedId = (id: string, source: Api.EventIdSource = "PAM"): Api.FeedId => ({
  __typename: "FeedId",
  id,
  source,
});

type Kinds = {
  TeamVersusEvent: Api.TeamVersusEvent;
  TeamTournamentEvent: Api.TeamTournamentEvent;
  IndividualVersusEvent: Api.IndividualVersusEvent;
  IndividualTournamentEvent: Api.IndividualTournamentEvent;
};
type Kind = keyof Kinds;
/** An event of any kind. Its status is always known. */
export type PicksEvent = { [Name in Kind]: Kinds[Name] & { status: Api.EventStatus } }[Kind];

/** An upcoming event, by default without teams or players. */
export const anEvent = <Of extends Kind>(__typename: Of, changes: Partial<Kinds[Of]> = {}) =>
  ({
    __typename,
    id: "today",
    date: "2030-01-05T19:00:00Z",
    status: "SCHEDULED",
    competitionType: __typename.includes("Tournament") ? "TOURNAMENT" : "VERSUS",
    playerStructure: __typename.startsWith("Team") ? "TEAM" : "INDIVIDUAL",
    league: "NBA",
    sport: "BASKETBALL",
    name: "",
    icon: null,
    headerImage: null,
    dedicated: false,
    venueDetails: null,
    attributes: [],
    dataFeedSourceIds: [],
    ...(__typename.startsWith("Team") ? { teams: [] } : { players: [] }),
    ...changes,
  }) as unknown as Extract<PicksEvent, { __typename: Of }>;

/** A pick of an entry: more than 20.5 points. */
export const aPick = (changes: Partial<Api.PickOutput> = {}): Api.PickOutput => ({
  __typename: "PickOutput",
  eventId: "today",
  eventDate: "2030-01-05T19:00:00Z",
  eventStatus: "SCHEDULED",
  league: "NBA",
  sport: "BASKETBALL",
  teamId: null,
  teamName: null,
  teamColor: null,
  secondaryTeamColor: null,
  outcome: "MORE",
  projection: aProjection(),
  currentValue: null,
  result: null,
  voidType: null,
  player: aPlayer(),
  ...changes,
});

/** What Dynamic play pays for this number of right picks, by default to an entry of $10. */
export const aDynamicMultiplier = (
  numberOfPicks: number,
  winningPicks: number,
  multiplier: number,
  toWin: number | null = 10 * multiplier,
): Api.DynamicMultiplier => ({ __typename: "DynamicMultiplier", numberOfPicks, winningPicks, multiplier, toWin });

/** What all right picks pay if this many of them are boosted, by default to an entry of $10. */
export const aBoostedMultiplier = (
  numberOfPicks: number,
  numberOfBoostedPicks: number,
  multiplier: number,
  toWin: number | null = 10 * multiplier,
): Api.BoostedMultiplier => ({
  __typename: "BoostedMultiplier",
  numberOfPicks,
  numberOfBoostedPicks,
  multiplier,
  toWin,
});

/** An open entry of Perfect play: two picks for $10, to win $30. */
export const anEntry = (changes: Partial<Api.EntryOutput> = {}): Api.EntryOutput => ({
  __typename: "EntryOutput",
  id: "E1",
  userId: "1001",
  status: "PENDING",
  state: "ACCEPTED",
  result: null,
  reasonCode: null,
  reasonText: null,
  gameMode: "PERFECT",
  gameType: "HOUSE",
  currency: "USD",
  amount: 10,
  initialAmount: 10,
  toWin: 30,
  initialToWin: 30,
  multiplier: 3,
  initialMultiplier: 3,
  createdDate: "2030-01-05T12:00:00Z",
  settlementDate: null,
  winningDynamicMultiplier: null,
  dynamicMultipliers: [],
  boostedMultipliers: [],
  picks: [aPick(), aPick()],
  canBeCanceled: true,
  cancelTimeFrame: 300,
  edgeCombos: [],
  ...changes,
});

/** An entry that others can copy. */
export const aSharedEntry = (changes: Partial<Api.SharedEntry> = {}): Api.SharedEntry => ({
  __typename: "SharedEntry",
  id: "S1",
  title: "",
  description: "",
  logo: "",
  headerImage: "",
  entry: anEntry(),
  ...changes,
});

/** Perfect play, of two to six regular picks. */
export const anEntryRule = (changes: Partial<Api.EntryRulesOutput> = {}): Api.EntryRulesOutput => ({
  __typename: "EntryRulesOutput",
  id: "perfect",
  name: "Perfect Play",
  description: "Every pick must be right",
  active: true,
  gameMode: "PERFECT",
  gameType: "HOUSE",
  minNumberOfPicks: 2,
  minNumberOfTeams: 2,
  maxNumberOfPicks: 6,
  maxNumberOfPicksForType: [atMost("REGULAR", 6)],
  ...changes,
});

export const atMost = (type: Api.ProjectionType, maxPicks: number): Api.MaxPicksForType => ({
  __typename: "MaxPicksForType",
  type,
  maxPicks,
});

/** The result for a valid lineup in Perfect play. It has no amounts or multipliers unless they are given. */
export const aValidation = (changes: Partial<Api.EntryValidationOutput> = {}): Api.EntryValidationOutput => ({
  __typename: "EntryValidationOutput",
  entryRulesId: "perfect",
  status: "SUCCESS",
  gameMode: "PERFECT",
  currency: "USD",
  amount: null,
  toWin: null,
  p2pGuaranteedPrize: null,
  perfectRegularMultiplier: null,
  perfectBoostedMultiplier: null,
  dynamicMultipliers: null,
  boostedMultipliers: null,
  minAmount: null,
  maxAmount: null,
  minNumberOfTeams: null,
  minNumberOfPicks: null,
  maxNumberOfPicks: null,
  maxNumberOfPicksForType: null,
  remaining: null,
  errors: null,
  edgeCombos: null,
  ...changes,
});

export const anError = (changes: Partial<Api.ApiError> = {}): Api.ApiError => ({
  __typename: "ApiError",
  code: null,
  key: null,
  message: null,
  type: null,
  restrictedPlayerIdPairs: null,
  ...changes,
});

/** How many more picks of this type a lineup accepts. */
export const aRemainingCount = (type: Api.ProjectionType, count: number): Api.RemainingPickAmountType => ({
  __typename: "RemainingPickAmountType",
  type,
  count,
});

/** A user's place in a pool, whose users play against each other. */
export const aPoolEntry = (changes: Partial<Api.PoolEntry> = {}): Api.PoolEntry => ({
  __typename: "PoolEntry",
  id: "1",
  username: "benchboss",
  userExperienceLevel: "ROOKIE",
  numberOfWinningPicks: 0,
  numberOfNonVoidPicks: 5,
  rank: 1,
  p2pPoints: 0,
  status: "PENDING",
  result: null,
  count: 1,
  ...changes,
});

export const aPool = (id: string, entries: Api.PoolEntry[]): Api.Pool => ({
  __typename: "Pool",
  id,
  status: "OPEN",
  numberOfPicks: 5,
  entries,
});

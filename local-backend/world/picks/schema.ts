/**
 * Describes the data that the Picks API takes and returns, as types without any runtime code.
 * Output types carry a literal `__typename` and mark absent values with null, while input types
 * leave it out and make most fields optional. A lineup goes in as `PickInput` objects inside an
 * `EntryValidation` or an `Entry`, and comes back as an `EntryValidationOutput` or an
 * `EntryOutput`. The fields of `Query`, `Mutation` and `Subscription` name the operations, and the
 * matching `Args` types hold their arguments. The four event types share the fields of `EventV2`.
 */
export type Maybe<T> = T | null;
/**
 * The same type as `Maybe`, but for inputs. Those fields are mostly optional too, so code must
 * expect both undefined and null, for which `??` works and a comparison with null alone doesn't.
 */
export type InputMaybe<T> = T | null;
/** All built-in and custom scalars, mapped to their actual values */
export type Scalars = {
  ID: { input: string; output: string; }
  String: { input: string; output: string; }
  Boolean: { input: boolean; output: boolean; }
  /**
   * Int and Float are both plain numbers here, so the type checker doesn't stop a fraction from
   * reaching an Int field.
   */
  Int: { input: number; output: number; }
  Float: { input: number; output: number; }
  /**
   * Unknown forces code to narrow such a value before using it.
   */
  Value: { input: unknown; output: unknown; }
};

/**
 * A pick is accepted only if one option of the current line matches both its outcome and its
 * `marketOptionId`.
 */
export type AllowedOption = {
  __typename: 'AllowedOption';
  /**
   * `faultOfPick` compares it strictly, so an option whose id is null doesn't match a pick that
   * omits the id.
   */
  marketOptionId: Maybe<Scalars['String']['output']>;
  outcome: Outcome;
};

export type ApiError = {
  __typename: 'ApiError';
  /**
   * Tells apart errors that share a `type`. In rules.ts, 101 is for the number of picks, 102 for
   * the amount, and 401 and 402 for an event or line that is no longer offered.
   */
  code: Maybe<Scalars['Int']['output']>;
  key: Maybe<Scalars['String']['output']>;
  message: Maybe<Scalars['String']['output']>;
  /**
   * Each inner array holds the two player ids of one pair. The `error` helper in rules.ts sets the
   * type to RESTRICTION when it gets pairs and to VALIDATION otherwise, so this is null for a
   * validation error.
   */
  restrictedPlayerIdPairs: Maybe<Array<Array<Scalars['String']['output']>>>;
  type: Maybe<EntryErrorType>;
};

/**
 * A row applies only if all picks that count are right, and it is found by both of its counts. For
 * three picks at a base of 6, one boosted pick gives 6 × 7/6 = 7, so $10 wins $70.
 */
export type BoostedMultiplier = {
  __typename: 'BoostedMultiplier';
  multiplier: Scalars['Float']['output'];
  numberOfBoostedPicks: Scalars['Int']['output'];
  numberOfPicks: Scalars['Int']['output'];
  toWin: Maybe<Scalars['Float']['output']>;
};

export type CancelOutput = {
  __typename: 'CancelOutput';
  error: Maybe<ApiError>;
  id: Maybe<Scalars['String']['output']>;
  status: Maybe<Status>;
};

export type CardSegment =
  | 'EARLY_PRELIMS'
  | 'MAIN_CARD'
  | 'PRELIMS';

/**
 * Matches the name of the event's type in the sample records: a `__typename` that contains
 * "Tournament" goes with TOURNAMENT, the others with VERSUS.
 */
export type CompetitionType =
  | 'TOURNAMENT'
  | 'VERSUS';

/** USD is cash, and FRE is the promotional currency. */
export type Currency =
  | 'FRE'
  | 'USD';

/**
 * One row for each combination of counts in the payout table. `multiplierFor` returns 0 when it
 * finds no row, so a missing combination means that nothing is paid. With five regular picks in
 * USD, four right ones pay double and two pay nothing.
 */
export type DynamicMultiplier = {
  __typename: 'DynamicMultiplier';
  multiplier: Scalars['Float']['output'];
  numberOfPicks: Scalars['Int']['output'];
  toWin: Maybe<Scalars['Float']['output']>;
  winningPicks: Scalars['Int']['output'];
};

export type EntriesPage = {
  __typename: 'EntriesPage';
  content: Maybe<Array<EntryOutput>>;
  currentPage: Maybe<Scalars['Int']['output']>;
  totalItems: Maybe<Scalars['Int']['output']>;
  totalPages: Maybe<Scalars['Int']['output']>;
};

/**
 * The input for a new entry. Every field is optional, so the type checker accepts even an empty
 * object and the code that receives it has to check what it needs.
 */
export type Entry = {
  amount?: InputMaybe<Scalars['Float']['input']>;
  currency?: InputMaybe<Currency>;
  /**
   * The game mode alone doesn't identify a rule: "rule-perfect" and "rule-group" are both PERFECT
   * and differ in their game type.
   */
  entryRulesId?: InputMaybe<Scalars['String']['input']>;
  gameMode?: InputMaybe<GameMode>;
  gameType?: InputMaybe<GameType>;
  geoInformation?: InputMaybe<GeoInformation>;
  picks?: InputMaybe<Array<PickInput>>;
  username?: InputMaybe<Scalars['String']['input']>;
};

export type EntryErrorType =
  | 'RESTRICTION'
  | 'VALIDATION';

export type EntryFilteringCriteria = {
  result?: InputMaybe<Result>;
  status?: InputMaybe<Status>;
};

/** A submitted entry. `state` is the outcome of the submission, `status` the entry's progress since then, and `result` its final result. */
export type EntryOutput = {
  __typename: 'EntryOutput';
  amount: Maybe<Scalars['Float']['output']>;
  boostedMultipliers: Maybe<Array<BoostedMultiplier>>;
  canBeCanceled: Maybe<Scalars['Boolean']['output']>;
  /** In seconds after `createdDate`. */
  cancelTimeFrame: Maybe<Scalars['Int']['output']>;
  /**
   * The start of the time to cancel. In the sample entry it is 12:00:00 and `cancelTimeFrame` is
   * 300, so that time ends at 12:05:00.
   */
  createdDate: Maybe<Scalars['String']['output']>;
  currency: Maybe<Currency>;
  dynamicMultipliers: Maybe<Array<DynamicMultiplier>>;
  /** Pairs of player ids. */
  edgeCombos: Maybe<Array<Array<Scalars['String']['output']>>>;
  gameMode: Maybe<GameMode>;
  gameType: Maybe<GameType>;
  id: Scalars['String']['output'];
  initialAmount: Maybe<Scalars['Float']['output']>;
  initialMultiplier: Maybe<Scalars['Float']['output']>;
  initialToWin: Maybe<Scalars['Float']['output']>;
  multiplier: Maybe<Scalars['Float']['output']>;
  picks: Maybe<Array<PickOutput>>;
  reasonCode: Maybe<Scalars['Int']['output']>;
  reasonText: Maybe<Scalars['String']['output']>;
  result: Maybe<Result>;
  settlementDate: Maybe<Scalars['String']['output']>;
  state: Maybe<State>;
  status: Maybe<Status>;
  toWin: Maybe<Scalars['Float']['output']>;
  userId: Maybe<Scalars['String']['output']>;
  winningDynamicMultiplier: Maybe<DynamicMultiplier>;
};

/**
 * The limits that `validate` checks a lineup against, and the mode and type that decide which
 * payout table `getMultipliers` reads.
 */
export type EntryRulesOutput = {
  __typename: 'EntryRulesOutput';
  active: Maybe<Scalars['Boolean']['output']>;
  description: Maybe<Scalars['String']['output']>;
  gameMode: GameMode;
  gameType: GameType;
  id: Scalars['String']['output'];
  maxNumberOfPicks: Scalars['Int']['output'];
  /**
   * Null sets no limits by type, while a maximum of 0 bars a type altogether. Dynamic play uses 0
   * for ANCHOR. `maxNumberOfPicks` still applies to the sum of all types.
   */
  maxNumberOfPicksForType: Maybe<Array<MaxPicksForType>>;
  minNumberOfPicks: Scalars['Int']['output'];
  /**
   * `validate` counts distinct team ids and takes the player's id for a pick without a team. Two
   * golfers without teams therefore count as two.
   */
  minNumberOfTeams: Scalars['Int']['output'];
  name: Maybe<Scalars['String']['output']>;
};

/**
 * Holds no rule. The ids of the rules are a separate argument, so one lineup can be validated
 * under several of them.
 */
export type EntryValidation = {
  amount?: InputMaybe<Scalars['Float']['input']>;
  currency?: InputMaybe<Currency>;
  picks?: InputMaybe<Array<PickInput>>;
};

export type EntryValidationOutput = {
  __typename: 'EntryValidationOutput';
  amount: Maybe<Scalars['Float']['output']>;
  /**
   * `validate` fills it even if no pick is boosted. It covers two to six picks with one to four of
   * them boosted, which makes 2 + 3 + 4 + 4 + 4 = 17 rows.
   */
  boostedMultipliers: Maybe<Array<BoostedMultiplier>>;
  currency: Maybe<Currency>;
  /**
   * `validate` returns an empty array for Perfect play, not null.
   */
  dynamicMultipliers: Maybe<Array<DynamicMultiplier>>;
  edgeCombos: Maybe<Array<Array<Scalars['String']['output']>>>;
  entryRulesId: Maybe<Scalars['String']['output']>;
  /**
   * `validate` returns an empty array for a valid lineup, whereas the sample record has null.
   * Check the length, not just whether the array exists.
   */
  errors: Maybe<Array<ApiError>>;
  gameMode: Maybe<GameMode>;
  /**
   * Keeps the payout within $10,000 and is itself at most $500. A multiplier of 30 allows $333.33,
   * which is rounded down to a step of $5: $330.
   */
  maxAmount: Maybe<Scalars['Float']['output']>;
  maxNumberOfPicks: Maybe<Scalars['Int']['output']>;
  maxNumberOfPicksForType: Maybe<Array<MaxPicksForType>>;
  /**
   * An amount of 0 is below it but causes no error, because it means that the user hasn't chosen
   * an amount yet.
   */
  minAmount: Maybe<Scalars['Float']['output']>;
  minNumberOfPicks: Maybe<Scalars['Int']['output']>;
  minNumberOfTeams: Maybe<Scalars['Int']['output']>;
  /**
   * Null unless the rule's game type is P2P. `validate` takes it from the group prize multipliers.
   */
  p2pGuaranteedPrize: Maybe<Scalars['Float']['output']>;
  /**
   * Null in Dynamic play, and in Perfect play if no pick is on a boosted line.
   */
  perfectBoostedMultiplier: Maybe<Scalars['Float']['output']>;
  /**
   * Leaves out the boost but includes the reductions for easier lines and edge combos. It is null
   * in Dynamic play.
   */
  perfectRegularMultiplier: Maybe<Scalars['Float']['output']>;
  /**
   * A type's count is also limited by the places left in the whole entry. With four regular picks
   * and one special, two more regular ones would fit their own limit of six, but only one place is
   * left, so the count is 1.
   */
  remaining: Maybe<Array<RemainingPickAmountType>>;
  status: Maybe<EntryValidationStatus>;
  /**
   * The payout if all picks are right. It is 0 as long as the amount is 0.
   */
  toWin: Maybe<Scalars['Float']['output']>;
};

/**
 * INCOMPLETE takes precedence over ERROR: a lineup with too few picks or teams gets it even if it
 * has other errors as well.
 */
export type EntryValidationStatus =
  | 'ERROR'
  | 'INCOMPLETE'
  | 'SUCCESS';

/**
 * The value is text for every key, so a number or a date has to be parsed.
 */
export type EventAttribute = {
  __typename: 'EventAttribute';
  key: EventAttributesType;
  value: Maybe<Scalars['String']['output']>;
};

export type EventAttributesType =
  | 'NAME'
  | 'ROUND_NUMBER'
  | 'SHORT_NAME'
  | 'TOURNAMENT_END_DATE_TIME'
  | 'TOURNAMENT_ID'
  | 'TOURNAMENT_START_DATE_TIME';

/** PAM: the id of the same game in the sportsbook. */
export type EventIdSource =
  | 'BET_GENIUS'
  | 'BET_RADAR'
  | 'PAM'
  | 'SPORTS_DATA';

/**
 * `isUpcomingOrLive` uses the event to decide whether it still takes picks, so a new status has to
 * be considered there too.
 */
export type EventStatus =
  | 'CANCELED'
  | 'DELAYED'
  | 'END_OF_ROUND'
  | 'END_RD1'
  | 'END_RD2'
  | 'END_RD3'
  | 'END_RD4'
  | 'END_RD5'
  | 'FINAL'
  | 'FORFEIT'
  | 'INTROS'
  | 'IN_PROGRESS'
  | 'NOT_NECESSARY'
  | 'OVERTIME'
  | 'PAUSED'
  | 'POSTPONED'
  | 'PRE_FIGHT'
  | 'SCHEDULED'
  | 'SHOOTOUT'
  | 'SUSPENDED'
  | 'WALKOUTS';

/**
 * The fields that all kinds of events share. It has no `__typename`, so code that needs teams or
 * players has to use the four specific types or their union, `PicksEvent`.
 */
export type EventV2 = {
  attributes: Maybe<Array<EventAttribute>>;
  competitionType: Maybe<CompetitionType>;
  dataFeedSourceIds: Maybe<Array<FeedId>>;
  /**
   * A string, not a Date. The samples use ISO 8601 in UTC, such as "2030-01-05T19:00:00Z".
   */
  date: Scalars['String']['output'];
  /** Whether the event replaces the page of its league while it is the league's only event. */
  dedicated: Maybe<Scalars['Boolean']['output']>;
  headerImage: Maybe<Scalars['String']['output']>;
  icon: Maybe<Scalars['String']['output']>;
  id: Scalars['String']['output'];
  league: League;
  name: Maybe<Scalars['String']['output']>;
  playerStructure: Maybe<PlayerStructure>;
  sport: Maybe<Sport>;
  /**
   * Can be null here, but `PicksEvent` in records.ts rules that out for the simulated world.
   */
  status: Maybe<EventStatus>;
  venueDetails: Maybe<Venue>;
};

export type FeedId = {
  __typename: 'FeedId';
  id: Maybe<Scalars['String']['output']>;
  source: Maybe<EventIdSource>;
};

/**
 * PERFECT pays only if all picks that aren't void are right. DYNAMIC can also pay after a miss,
 * and its rule asks for at least three picks instead of two.
 */
export type GameMode =
  | 'DYNAMIC'
  | 'PERFECT';

/**
 * Independent of the game mode. P2P adds a group prize to the multipliers, and some states offer
 * nothing else.
 */
export type GameType =
  | 'HOUSE'
  | 'P2P';

export type GeoInformation = {
  geoToken?: InputMaybe<Scalars['String']['input']>;
  ip?: InputMaybe<Scalars['String']['input']>;
  state?: InputMaybe<Scalars['String']['input']>;
};

/**
 * Holds its players directly, unlike team events, where they are nested in `teams`.
 */
export type IndividualTournamentEvent = EventV2 & {
  __typename: 'IndividualTournamentEvent';
  attributes: Maybe<Array<EventAttribute>>;
  competitionType: Maybe<CompetitionType>;
  dataFeedSourceIds: Maybe<Array<FeedId>>;
  date: Scalars['String']['output'];
  dedicated: Maybe<Scalars['Boolean']['output']>;
  headerImage: Maybe<Scalars['String']['output']>;
  icon: Maybe<Scalars['String']['output']>;
  id: Scalars['String']['output'];
  league: League;
  name: Maybe<Scalars['String']['output']>;
  playerStructure: Maybe<PlayerStructure>;
  players: Maybe<Array<Player>>;
  sport: Maybe<Sport>;
  status: Maybe<EventStatus>;
  venueDetails: Maybe<Venue>;
};

export type IndividualVersusEvent = EventV2 & {
  __typename: 'IndividualVersusEvent';
  attributes: Maybe<Array<EventAttribute>>;
  competitionType: Maybe<CompetitionType>;
  dataFeedSourceIds: Maybe<Array<FeedId>>;
  date: Scalars['String']['output'];
  dedicated: Maybe<Scalars['Boolean']['output']>;
  headerImage: Maybe<Scalars['String']['output']>;
  icon: Maybe<Scalars['String']['output']>;
  id: Scalars['String']['output'];
  league: League;
  name: Maybe<Scalars['String']['output']>;
  playerStructure: Maybe<PlayerStructure>;
  players: Maybe<Array<Player>>;
  sport: Maybe<Sport>;
  status: Maybe<EventStatus>;
  venueDetails: Maybe<Venue>;
};

/** A state's code, or UNKNOWN for any other place. */
export type Jurisdiction = {
  __typename: 'Jurisdiction';
  symbol: Scalars['String']['output'];
};

/**
 * NFL_FULL_SEASON is a value of its own, so a comparison with NFL doesn't include it. In rules.ts,
 * MLB and NHL are the leagues that restrict combinations of opponents.
 */
export type League =
  | 'CBB'
  | 'CFB'
  | 'MLB'
  | 'NBA'
  | 'NFL'
  | 'NFL_FULL_SEASON'
  | 'NHL'
  | 'PGA'
  | 'SIMULATION'
  | 'UFC';

export type LeagueConfig = {
  __typename: 'LeagueConfig';
  enabled: Maybe<Scalars['Boolean']['output']>;
  icon: Maybe<Scalars['String']['output']>;
  jurisdictions: Maybe<Array<Jurisdiction>>;
  label: Maybe<Scalars['String']['output']>;
  league: League;
  order: Maybe<Scalars['Int']['output']>;
  playerProfileBackgroundColor: Maybe<Scalars['String']['output']>;
  positionFilters: Maybe<Array<PositionFilter>>;
};

/**
 * A pick is accepted only while its line is OPENED. A suspended line, or one whose status is null,
 * gives error 402.
 */
export type MarketStatus =
  | 'OPENED'
  | 'SUSPENDED';

export type MaxPicksForType = {
  __typename: 'MaxPicksForType';
  maxPicks: Scalars['Int']['output'];
  type: ProjectionType;
};

/**
 * Results can be null, even for a field that returns a list. The arguments are in the types named
 * after the field, such as `MutationCancelEntryArgs`.
 */
export type Mutation = {
  __typename: 'Mutation';
  addFavoritePlayerForUser: Maybe<Array<Scalars['String']['output']>>;
  cancelEntry: Maybe<CancelOutput>;
  createEntry: Maybe<EntryOutput>;
  createSharedEntry: Maybe<SharedEntry>;
  removeFavoritePlayerForUser: Maybe<Array<Scalars['String']['output']>>;
};


export type MutationAddFavoritePlayerForUserArgs = {
  playerId: Scalars['String']['input'];
  userId: Scalars['String']['input'];
};


export type MutationCancelEntryArgs = {
  id: Scalars['String']['input'];
};


export type MutationCreateEntryArgs = {
  entry: Entry;
};


export type MutationCreateSharedEntryArgs = {
  entryId: Scalars['String']['input'];
};


export type MutationRemoveFavoritePlayerForUserArgs = {
  playerId: Scalars['String']['input'];
  userId: Scalars['String']['input'];
};

export type Outcome =
  | 'LESS'
  | 'MORE';

export type PageableInput = {
  page?: InputMaybe<Scalars['Int']['input']>;
  size?: InputMaybe<Scalars['Int']['input']>;
};

/**
 * `findPicks` resolves the ids in order: the event, then the player in it, then the player's line.
 * If one isn't found, those after it stay undefined, and `faultOfPick` reports an error.
 */
export type PickInput = {
  eventId?: InputMaybe<Scalars['String']['input']>;
  league?: InputMaybe<League>;
  marketId?: InputMaybe<Scalars['String']['input']>;
  outcome?: InputMaybe<Outcome>;
  playerId?: InputMaybe<Scalars['String']['input']>;
  /**
   * The line as the user saw it. `faultOfPick` compares its type, value and option with the
   * current line, so that a change in between is noticed. It doesn't read `projectionName` or
   * `projectionValue`.
   */
  projection?: InputMaybe<PickProjection>;
  projectionName?: InputMaybe<Scalars['String']['input']>;
  projectionValue?: InputMaybe<Scalars['Float']['input']>;
  sport?: InputMaybe<Sport>;
  /**
   * Two picks form an edge combo only if they have the same team id, so picks without one never
   * do.
   */
  teamId?: InputMaybe<Scalars['String']['input']>;
};

export type PickOption = {
  marketOptionId?: InputMaybe<Scalars['String']['input']>;
  outcome?: InputMaybe<Outcome>;
};

export type PickOutput = {
  __typename: 'PickOutput';
  currentValue: Maybe<Scalars['Float']['output']>;
  eventDate: Scalars['String']['output'];
  eventId: Scalars['String']['output'];
  eventStatus: Maybe<EventStatus>;
  league: League;
  outcome: Outcome;
  player: Player;
  /**
   * Holds the line within the pick itself, separately from the projections in `player`.
   */
  projection: Projection;
  /** Null until the pick is settled. */
  result: Maybe<Result>;
  secondaryTeamColor: Maybe<Scalars['String']['output']>;
  sport: Maybe<Sport>;
  teamColor: Maybe<Scalars['String']['output']>;
  teamId: Maybe<Scalars['String']['output']>;
  teamName: Maybe<Scalars['String']['output']>;
  voidType: Maybe<VoidType>;
};

export type PickProjection = {
  isLive?: InputMaybe<Scalars['Boolean']['input']>;
  name?: InputMaybe<Scalars['String']['input']>;
  nonRegularPercentage?: InputMaybe<Scalars['Float']['input']>;
  nonRegularValue?: InputMaybe<Scalars['Float']['input']>;
  option?: InputMaybe<PickOption>;
  /**
   * If it is missing, the multiplier is calculated as for REGULAR, but `faultOfPick` still rejects
   * the pick, because the type must equal that of the current line.
   */
  type?: InputMaybe<ProjectionType>;
  value?: InputMaybe<Scalars['Float']['input']>;
};

export type Player = {
  __typename: 'Player';
  attributes: Maybe<Array<PlayerAttribute>>;
  firstName: Scalars['String']['output'];
  /** An address that ends in /0.png means that there is no photo. */
  icon: Maybe<Scalars['String']['output']>;
  id: Scalars['String']['output'];
  jerseyNumber: Maybe<Scalars['Int']['output']>;
  lastName: Scalars['String']['output'];
  /**
   * Decides which opponents can't be combined: SP and RP in MLB, and G in NHL. A player without a
   * position counts as none of these.
   */
  position: Maybe<Scalars['String']['output']>;
  projections: Maybe<Array<Projection>>;
};

export type PlayerAttribute = {
  __typename: 'PlayerAttribute';
  key: PlayerAttributesType;
  value: Maybe<Scalars['String']['output']>;
};

export type PlayerAttributesType =
  | 'COUNTRY_CODE'
  | 'COUNTRY_ICON'
  | 'COUNTRY_NAME'
  | 'GOLF_RANK'
  | 'TEE_TIME';

/**
 * What the market subscriptions send: a player's id with projections, without the player's other
 * data.
 */
export type PlayerMarket = {
  __typename: 'PlayerMarket';
  markets: Maybe<Array<Projection>>;
  playerId: Scalars['String']['output'];
};

export type PlayerStructure =
  | 'INDIVIDUAL'
  | 'TEAM';

export type Pool = {
  __typename: 'Pool';
  entries: Maybe<Array<PoolEntry>>;
  id: Scalars['String']['output'];
  numberOfPicks: Maybe<Scalars['Int']['output']>;
  status: Maybe<PoolStatus>;
};

export type PoolEntry = {
  __typename: 'PoolEntry';
  /** How many entries the row represents. */
  count: Maybe<Scalars['Int']['output']>;
  id: Scalars['String']['output'];
  /**
   * Void picks are left out, so an entry of five picks with one void has 4 here.
   */
  numberOfNonVoidPicks: Maybe<Scalars['Int']['output']>;
  numberOfWinningPicks: Maybe<Scalars['Int']['output']>;
  p2pPoints: Maybe<Scalars['Float']['output']>;
  rank: Maybe<Scalars['Int']['output']>;
  result: Maybe<Result>;
  status: Maybe<Status>;
  userExperienceLevel: Maybe<UserExperienceLevel>;
  username: Maybe<Scalars['String']['output']>;
};

export type PoolStatus =
  | 'CLOSED'
  | 'OPEN'
  | 'SETTLED';

export type PositionFilter = {
  __typename: 'PositionFilter';
  label: Maybe<Scalars['String']['output']>;
  position: Maybe<Scalars['String']['output']>;
  positionDescription: Maybe<Scalars['String']['output']>;
};

/** One line on one statistic of a player. */
export type Projection = {
  __typename: 'Projection';
  allowedOptions: Maybe<Array<AllowedOption>>;
  /** The player's current value of the statistic during a live event. */
  currentValue: Maybe<Scalars['Float']['output']>;
  isLive: Maybe<Scalars['Boolean']['output']>;
  /**
   * Names the statistic. Edge combos compare this key, while `findPicks` looks up a line by its
   * `marketId`.
   */
  key: Scalars['String']['output'];
  label: Scalars['String']['output'];
  marketId: Scalars['String']['output'];
  marketStatus: Maybe<MarketStatus>;
  name: Scalars['String']['output'];
  /** A signed integer, such as -25. */
  nonRegularPercentage: Maybe<Scalars['Float']['output']>;
  /** The line of all other projection types. */
  nonRegularValue: Maybe<Scalars['Float']['output']>;
  order: Maybe<Scalars['Int']['output']>;
  type: ProjectionType;
  /** The line of a regular projection. */
  value: Maybe<Scalars['Float']['output']>;
};

/**
 * The type affects the payout and the number of picks allowed. EDGE_1, EDGE_2 and ANCHOR multiply
 * the payout by 0.9, 0.8 and 0.6. The three boosted types count alike, and each such pick adds a
 * sixth. The other types leave the multiplier as it is.
 */
export type ProjectionType =
  | 'ANCHOR'
  | 'BOOSTED'
  | 'EDGE_1'
  | 'EDGE_2'
  | 'FREE_PICK'
  | 'MINI_BOOSTED'
  | 'REGULAR'
  | 'SPECIAL'
  | 'SUPER_BOOSTED';

export type Query = {
  __typename: 'Query';
  getAllEntryRules: Maybe<Array<EntryRulesOutput>>;
  getEntry: Maybe<EntryOutput>;
  getEventByIdV2: Maybe<EventV2>;
  getEventsByIdsV2: Maybe<Array<EventV2>>;
  getFavoritePlayerIds: Maybe<Array<Scalars['String']['output']>>;
  getFilteredEntriesByPage: Maybe<EntriesPage>;
  getLeagueConfigs: Maybe<Array<LeagueConfig>>;
  getPoolsByEntryId: Maybe<Array<Pool>>;
  getSharedEntries: Maybe<Array<SharedEntry>>;
  getSharedEntry: Maybe<SharedEntry>;
  getTopTenPlayersData: Maybe<Array<EventV2>>;
  getUpcomingEventsByIdsV2: Maybe<Array<EventV2>>;
  getUpcomingEventsV2: Maybe<Array<EventV2>>;
  getUpcomingFavoritePlayerEventsV2: Maybe<Array<EventV2>>;
  getUpcomingLobbyEventsV2: Maybe<Array<EventV2>>;
  simulateEvent: Maybe<Scalars['Boolean']['output']>;
  validateEntry: Maybe<EntryValidationOutput>;
  validateEntryOnEntryRules: Maybe<Array<EntryValidationOutput>>;
};


export type QueryGetEntryArgs = {
  id: Scalars['String']['input'];
};


export type QueryGetEventByIdV2Args = {
  id: Scalars['String']['input'];
};


export type QueryGetEventsByIdsV2Args = {
  ids: Array<Scalars['String']['input']>;
};


export type QueryGetFavoritePlayerIdsArgs = {
  userId: Scalars['String']['input'];
};


/**
 * `pageable` is required, but its page and size are optional, so an empty object is enough for the
 * type checker.
 */
export type QueryGetFilteredEntriesByPageArgs = {
  filter?: InputMaybe<EntryFilteringCriteria>;
  pageable: PageableInput;
};


export type QueryGetPoolsByEntryIdArgs = {
  entryId: Scalars['String']['input'];
};


export type QueryGetSharedEntryArgs = {
  id: Scalars['String']['input'];
};


export type QueryGetUpcomingEventsByIdsV2Args = {
  ids: Array<Scalars['String']['input']>;
};


export type QueryGetUpcomingEventsV2Args = {
  league?: InputMaybe<League>;
};


export type QueryGetUpcomingFavoritePlayerEventsV2Args = {
  userId: Scalars['String']['input'];
};


export type QuerySimulateEventArgs = {
  playsStep: Scalars['Int']['input'];
  timeStep: Scalars['Int']['input'];
};


export type QueryValidateEntryArgs = {
  entryValidation: EntryValidation;
};


/**
 * The results carry `entryRulesId`, which tells which rule each of them belongs to.
 */
export type QueryValidateEntryOnEntryRulesArgs = {
  entryRulesIds: Array<Scalars['String']['input']>;
  entryValidation: EntryValidation;
};

export type RemainingPickAmountType = {
  __typename: 'RemainingPickAmountType';
  count: Scalars['Int']['output'];
  type: ProjectionType;
};

export type Result =
  | 'LOSS'
  | 'VOID'
  | 'WIN';

export type SharedEntry = {
  __typename: 'SharedEntry';
  description: Maybe<Scalars['String']['output']>;
  entry: Maybe<EntryOutput>;
  headerImage: Maybe<Scalars['String']['output']>;
  id: Scalars['String']['output'];
  logo: Maybe<Scalars['String']['output']>;
  title: Maybe<Scalars['String']['output']>;
};

export type Sport =
  | 'AMERICAN_FOOTBALL'
  | 'BASEBALL'
  | 'BASKETBALL'
  | 'GOLF'
  | 'HOCKEY'
  | 'MMA';

export type State =
  | 'ACCEPTED'
  | 'PROCESSING'
  | 'REJECTED';

export type Status =
  | 'CANCELED'
  | 'CANCEL_REQUESTED'
  | 'PENDING'
  | 'SETTLED'
  | 'SETTLED_INTERNALLY'
  | 'SETTLED_POOL'
  | 'SETTLEMENT_REJECTED';

/**
 * Market updates and pool updates arrive as arrays, so one message can cover several players or
 * pools.
 */
export type Subscription = {
  __typename: 'Subscription';
  notifyOnMarketForEvent: Maybe<Array<PlayerMarket>>;
  notifyOnMarketForEvents: Maybe<Array<PlayerMarket>>;
  notifyOnSettledEntryOrPick: Maybe<EntryOutput>;
  notifyOnUpdatedPoolEntry: Maybe<Array<Pool>>;
};


export type SubscriptionNotifyOnMarketForEventArgs = {
  eventId: Scalars['String']['input'];
};


export type SubscriptionNotifyOnMarketForEventsArgs = {
  eventIds: Array<Scalars['String']['input']>;
};


export type SubscriptionNotifyOnSettledEntryOrPickArgs = {
  id: Scalars['String']['input'];
};


export type SubscriptionNotifyOnUpdatedPoolEntryArgs = {
  id: Scalars['String']['input'];
};

export type Team = {
  __typename: 'Team';
  color: Maybe<Scalars['String']['output']>;
  icon: Maybe<Scalars['String']['output']>;
  /**
   * Can be null, unlike a player's id.
   */
  id: Maybe<Scalars['String']['output']>;
  largeIcon: Maybe<Scalars['String']['output']>;
  league: Maybe<League>;
  /** The short code, such as TEX. */
  name: Scalars['String']['output'];
  players: Maybe<Array<Player>>;
  secondaryColor: Maybe<Scalars['String']['output']>;
  sport: Maybe<Sport>;
};

/**
 * Differs from `TeamVersusEvent` only in its `__typename`, so that field is what tells the two
 * apart.
 */
export type TeamTournamentEvent = EventV2 & {
  __typename: 'TeamTournamentEvent';
  attributes: Maybe<Array<EventAttribute>>;
  competitionType: Maybe<CompetitionType>;
  dataFeedSourceIds: Maybe<Array<FeedId>>;
  date: Scalars['String']['output'];
  dedicated: Maybe<Scalars['Boolean']['output']>;
  headerImage: Maybe<Scalars['String']['output']>;
  icon: Maybe<Scalars['String']['output']>;
  id: Scalars['String']['output'];
  league: League;
  name: Maybe<Scalars['String']['output']>;
  playerStructure: Maybe<PlayerStructure>;
  sport: Maybe<Sport>;
  status: Maybe<EventStatus>;
  teams: Maybe<Array<Team>>;
  venueDetails: Maybe<Venue>;
};

/** `teams` contains the away team, then the home team. */
export type TeamVersusEvent = EventV2 & {
  __typename: 'TeamVersusEvent';
  attributes: Maybe<Array<EventAttribute>>;
  competitionType: Maybe<CompetitionType>;
  dataFeedSourceIds: Maybe<Array<FeedId>>;
  date: Scalars['String']['output'];
  dedicated: Maybe<Scalars['Boolean']['output']>;
  headerImage: Maybe<Scalars['String']['output']>;
  icon: Maybe<Scalars['String']['output']>;
  id: Scalars['String']['output'];
  league: League;
  name: Maybe<Scalars['String']['output']>;
  playerStructure: Maybe<PlayerStructure>;
  sport: Maybe<Sport>;
  status: Maybe<EventStatus>;
  teams: Maybe<Array<Team>>;
  venueDetails: Maybe<Venue>;
};

export type UserExperienceLevel =
  | 'ALL_STAR'
  | 'ROOKIE'
  | 'VETERAN';

export type Venue = {
  __typename: 'Venue';
  city: Maybe<Scalars['String']['output']>;
  country: Maybe<Scalars['String']['output']>;
  name: Maybe<Scalars['String']['output']>;
};

/**
 * Accompanies a pick rather than an entry, and is null in the sample of a pick that is still open.
 */
export type VoidType =
  | 'MANUAL'
  | 'NOT_PLAYED'
  | 'REVIVE'
  | 'STANDARD'
  | 'TIE';

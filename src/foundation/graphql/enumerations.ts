export const CardSegment = {
  EarlyPrelims: 'EARLY_PRELIMS',
  MainCard: 'MAIN_CARD',
  Prelims: 'PRELIMS'
} as const;

export type CardSegment = typeof CardSegment[keyof typeof CardSegment];
export const CompetitionType = {
  Tournament: 'TOURNAMENT',
  Versus: 'VERSUS'
} as const;

export type CompetitionType = typeof CompetitionType[keyof typeof CompetitionType];
/** USD is cash, and FRE is the promotional currency. */
export const Currency = {
  Fre: 'FRE',
  Usd: 'USD'
} as const;

export type Currency = typeof Currency[keyof typeof Currency];
export const EntryErrorType = {
  Restriction: 'RESTRICTION',
  Validation: 'VALIDATION'
} as const;

export type EntryErrorType = typeof EntryErrorType[keyof typeof EntryErrorType];
export const EntryValidationStatus = {
  Error: 'ERROR',
  Incomplete: 'INCOMPLETE',
  Success: 'SUCCESS'
} as const;

export type EntryValidationStatus = typeof EntryValidationStatus[keyof typeof EntryValidationStatus];
export const EventAttributesType = {
  Name: 'NAME',
  RoundNumber: 'ROUND_NUMBER',
  ShortName: 'SHORT_NAME',
  TournamentEndDateTime: 'TOURNAMENT_END_DATE_TIME',
  TournamentId: 'TOURNAMENT_ID',
  TournamentStartDateTime: 'TOURNAMENT_START_DATE_TIME'
} as const;

export type EventAttributesType = typeof EventAttributesType[keyof typeof EventAttributesType];
/** PAM: the id of the same game in the sportsbook. */
export const EventIdSource = {
  BetGenius: 'BET_GENIUS',
  BetRadar: 'BET_RADAR',
  Pam: 'PAM',
  SportsData: 'SPORTS_DATA'
} as const;

export type EventIdSource = typeof EventIdSource[keyof typeof EventIdSource];
export const EventStatus = {
  Canceled: 'CANCELED',
  Delayed: 'DELAYED',
  EndOfRound: 'END_OF_ROUND',
  EndRd1: 'END_RD1',
  EndRd2: 'END_RD2',
  EndRd3: 'END_RD3',
  EndRd4: 'END_RD4',
  EndRd5: 'END_RD5',
  Final: 'FINAL',
  Forfeit: 'FORFEIT',
  Intros: 'INTROS',
  InProgress: 'IN_PROGRESS',
  NotNecessary: 'NOT_NECESSARY',
  Overtime: 'OVERTIME',
  Paused: 'PAUSED',
  Postponed: 'POSTPONED',
  PreFight: 'PRE_FIGHT',
  Scheduled: 'SCHEDULED',
  Shootout: 'SHOOTOUT',
  Suspended: 'SUSPENDED',
  Walkouts: 'WALKOUTS'
} as const;

export type EventStatus = typeof EventStatus[keyof typeof EventStatus];
export const GameMode = {
  Dynamic: 'DYNAMIC',
  Perfect: 'PERFECT'
} as const;

export type GameMode = typeof GameMode[keyof typeof GameMode];
export const GameType = {
  House: 'HOUSE',
  P2P: 'P2P'
} as const;

export type GameType = typeof GameType[keyof typeof GameType];
export const League = {
  Cbb: 'CBB',
  Cfb: 'CFB',
  Mlb: 'MLB',
  Nba: 'NBA',
  Nfl: 'NFL',
  NflFullSeason: 'NFL_FULL_SEASON',
  Nhl: 'NHL',
  Pga: 'PGA',
  Simulation: 'SIMULATION',
  Ufc: 'UFC'
} as const;

export type League = typeof League[keyof typeof League];
export const MarketStatus = {
  Opened: 'OPENED',
  Suspended: 'SUSPENDED'
} as const;

export type MarketStatus = typeof MarketStatus[keyof typeof MarketStatus];
export const Outcome = {
  Less: 'LESS',
  More: 'MORE'
} as const;

export type Outcome = typeof Outcome[keyof typeof Outcome];
export const PlayerAttributesType = {
  CountryCode: 'COUNTRY_CODE',
  CountryIcon: 'COUNTRY_ICON',
  CountryName: 'COUNTRY_NAME',
  GolfRank: 'GOLF_RANK',
  TeeTime: 'TEE_TIME'
} as const;

export type PlayerAttributesType = typeof PlayerAttributesType[keyof typeof PlayerAttributesType];
export const PlayerStructure = {
  Individual: 'INDIVIDUAL',
  Team: 'TEAM'
} as const;

export type PlayerStructure = typeof PlayerStructure[keyof typeof PlayerStructure];
export const PoolStatus = {
  Closed: 'CLOSED',
  Open: 'OPEN',
  Settled: 'SETTLED'
} as const;

export type PoolStatus = typeof PoolStatus[keyof typeof PoolStatus];
export const ProjectionType = {
  Anchor: 'ANCHOR',
  Boosted: 'BOOSTED',
  Edge_1: 'EDGE_1',
  Edge_2: 'EDGE_2',
  FreePick: 'FREE_PICK',
  MiniBoosted: 'MINI_BOOSTED',
  Regular: 'REGULAR',
  Special: 'SPECIAL',
  SuperBoosted: 'SUPER_BOOSTED'
} as const;

export type ProjectionType = typeof ProjectionType[keyof typeof ProjectionType];
export const Result = {
  Loss: 'LOSS',
  Void: 'VOID',
  Win: 'WIN'
} as const;

export type Result = typeof Result[keyof typeof Result];
export const Sport = {
  AmericanFootball: 'AMERICAN_FOOTBALL',
  Baseball: 'BASEBALL',
  Basketball: 'BASKETBALL',
  Golf: 'GOLF',
  Hockey: 'HOCKEY',
  Mma: 'MMA'
} as const;

export type Sport = typeof Sport[keyof typeof Sport];
export const State = {
  Accepted: 'ACCEPTED',
  Processing: 'PROCESSING',
  Rejected: 'REJECTED'
} as const;

export type State = typeof State[keyof typeof State];
export const Status = {
  Canceled: 'CANCELED',
  CancelRequested: 'CANCEL_REQUESTED',
  Pending: 'PENDING',
  Settled: 'SETTLED',
  SettledInternally: 'SETTLED_INTERNALLY',
  SettledPool: 'SETTLED_POOL',
  SettlementRejected: 'SETTLEMENT_REJECTED'
} as const;

export type Status = typeof Status[keyof typeof Status];
export const UserExperienceLevel = {
  AllStar: 'ALL_STAR',
  Rookie: 'ROOKIE',
  Veteran: 'VETERAN'
} as const;

export type UserExperienceLevel = typeof UserExperienceLevel[keyof typeof UserExperienceLevel];
export const VoidType = {
  Manual: 'MANUAL',
  NotPlayed: 'NOT_PLAYED',
  Revive: 'REVIVE',
  Standard: 'STANDARD',
  Tie: 'TIE'
} as const;

export type VoidType = typeof VoidType[keyof typeof VoidType];
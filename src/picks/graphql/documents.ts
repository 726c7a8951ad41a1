/** Internal type. DO NOT USE DIRECTLY. */
type Exact<T extends { [key: string]: unknown }> = { [K in keyof T]: T[K] };
/** Internal type. DO NOT USE DIRECTLY. */
export type Incremental<T> = T | { [P in keyof T]?: P extends ' $fragmentName' | '__typename' ? T[P] : never };
import type { CompetitionType } from '../../foundation/graphql/enumerations';
import type { Currency } from '../../foundation/graphql/enumerations';
import type { EntryErrorType } from '../../foundation/graphql/enumerations';
import type { EntryValidationStatus } from '../../foundation/graphql/enumerations';
import type { EventAttributesType } from '../../foundation/graphql/enumerations';
import type { EventIdSource } from '../../foundation/graphql/enumerations';
import type { EventStatus } from '../../foundation/graphql/enumerations';
import type { GameMode } from '../../foundation/graphql/enumerations';
import type { GameType } from '../../foundation/graphql/enumerations';
import type { League } from '../../foundation/graphql/enumerations';
import type { MarketStatus } from '../../foundation/graphql/enumerations';
import type { Outcome } from '../../foundation/graphql/enumerations';
import type { PlayerAttributesType } from '../../foundation/graphql/enumerations';
import type { PlayerStructure } from '../../foundation/graphql/enumerations';
import type { PoolStatus } from '../../foundation/graphql/enumerations';
import type { ProjectionType } from '../../foundation/graphql/enumerations';
import type { Result } from '../../foundation/graphql/enumerations';
import type { Sport } from '../../foundation/graphql/enumerations';
import type { State } from '../../foundation/graphql/enumerations';
import type { Status } from '../../foundation/graphql/enumerations';
import type { UserExperienceLevel } from '../../foundation/graphql/enumerations';
import type { VoidType } from '../../foundation/graphql/enumerations';
import { gql } from '../../foundation/graphql/gql';
import * as Urql from 'urql';
/**
 * Stricter than the built-in Omit that it shadows in this module: K has to be a key of T, so a
 * mistyped key is a compile error instead of a silent no-op. The hooks below use it to take
 * 'query' out of urql's argument types. Callers can still set variables, pause or requestPolicy,
 * while the document stays fixed by the hook.
 */
export type Omit<T, K extends keyof T> = Pick<T, Exclude<keyof T, K>>;
/**
 * The enumerations come in through type-only imports, so exporting them again passes on types and
 * no runtime object. Code that needs a member as a value, such as League.Mlb, has to import it
 * from the enumerations module; a name taken from here works in type positions only.
 */
export { CompetitionType };

export { Currency };

/**
 * Input of the CreateEntry mutation. Each field may be absent, null or undefined, so even an empty
 * object type-checks, and the compiler won't notice a forgotten amount or pick. Compared with
 * EntryValidation it adds the rules, the game mode and type, the geographic data and the user
 * name, so passing validation types doesn't mean that these are filled in.
 */
export type Entry = {
  amount?: number | null | undefined;
  currency?: Currency | null | undefined;
  /**
   * One id here, whereas ValidateEntryWithRules takes a list of ids next to the entry. A
   * validation result has a field of the same name, which is how a result can be matched to the
   * rules of the entry to be created.
   */
  entryRulesId?: string | null | undefined;
  gameMode?: GameMode | null | undefined;
  gameType?: GameType | null | undefined;
  /**
   * Nullable on two levels: the object may be missing, and so may each of its parts. A check on
   * the object alone doesn't prove that there is a token or a state in it.
   */
  geoInformation?: GeoInformation | null | undefined;
  /**
   * The same PickInput shape as in EntryValidation, so a list that has been validated can be sent
   * unchanged when the entry is created. The list may be null, but its elements may not.
   */
  picks?: Array<PickInput> | null | undefined;
  username?: string | null | undefined;
};

export { EntryErrorType };

/**
 * Narrows the paged list of entries. Each field holds a single value, so one request can't ask for
 * two statuses at once; that takes two requests, or one without the status and a selection
 * afterwards.
 */
export type EntryFilteringCriteria = {
  result?: Result | null | undefined;
  status?: Status | null | undefined;
};

/**
 * The part of an entry that the validation queries look at: the stake, its currency and the picks.
 * The rules aren't part of it; ValidateEntryWithRules receives their ids as a variable of its own,
 * and ValidateEntry is called without any.
 */
export type EntryValidation = {
  amount?: number | null | undefined;
  currency?: Currency | null | undefined;
  picks?: Array<PickInput> | null | undefined;
};

export { EntryValidationStatus };

export { EventAttributesType };

export { EventIdSource };

export { EventStatus };

export { GameMode };

export { GameType };

export type GeoInformation = {
  geoToken?: string | null | undefined;
  ip?: string | null | undefined;
  /**
   * A plain string and not the State enumeration that entries use, so the compiler accepts any
   * spelling here.
   */
  state?: string | null | undefined;
};

export { League };

export { MarketStatus };

export { Outcome };

/**
 * Chooses a page for GetFilteredEntriesByPage. The answer reports the current page and the totals
 * but not the size, so a caller that needs the page size later has to remember the one it sent.
 */
export type PageableInput = {
  page?: number | null | undefined;
  size?: number | null | undefined;
};

/**
 * A pick in flat form: event, player, team and market are given by id, whereas PickOutput nests
 * the player and the projection as objects. Turning a pick that was read into one to send
 * therefore means lifting ids out, such as player.id into playerId and projection.marketId into
 * marketId. As in Entry, no field is enforced by the type.
 */
export type PickInput = {
  eventId?: string | null | undefined;
  league?: League | null | undefined;
  marketId?: string | null | undefined;
  /**
   * The outcome has a second place in projection.option. The types don't tie the two together, so
   * code that fills both has to keep them equal.
   */
  outcome?: Outcome | null | undefined;
  playerId?: string | null | undefined;
  /**
   * Overlaps with projectionName and projectionValue, since it has a name and a value of its own.
   * When both forms are sent and the line changes, both have to be updated, because nothing in the
   * types links them.
   */
  projection?: PickProjection | null | undefined;
  projectionName?: string | null | undefined;
  projectionValue?: number | null | undefined;
  sport?: Sport | null | undefined;
  teamId?: string | null | undefined;
};

/**
 * One chosen option, with the same two data fields as an AllowedOption of a projection. An option
 * that was read also carries __typename. GraphQL refuses fields that an input type doesn't
 * declare, so copy the two fields instead of passing the object on.
 */
export type PickOption = {
  marketOptionId?: string | null | undefined;
  outcome?: Outcome | null | undefined;
};

/**
 * A reduced projection with a single option in place of the list of allowed ones. The market id
 * isn't here but on the surrounding PickInput. Spreading a whole Projection into it would bring
 * undeclared fields such as label, key and order along, which GraphQL rejects in an input, so the
 * fields have to be picked one by one.
 */
export type PickProjection = {
  isLive?: boolean | null | undefined;
  name?: string | null | undefined;
  nonRegularPercentage?: number | null | undefined;
  nonRegularValue?: number | null | undefined;
  option?: PickOption | null | undefined;
  type?: ProjectionType | null | undefined;
  value?: number | null | undefined;
};

export { PlayerAttributesType };

export { PlayerStructure };

export { PoolStatus };

export { ProjectionType };

export { Result };

export { Sport };

export { State };

export { Status };

export { UserExperienceLevel };

export { VoidType };

/**
 * Short form of an entry, without currency and picks. CreateEntry and GetEntryStatus both select
 * it, so the object returned on creation fits the same code that reads the status later. Apart
 * from id and __typename every field may be null, so a missing reasonText, for example, has to be
 * expected even when there is a reasonCode.
 */
export type EntryInfoFragment = { __typename: 'EntryOutput', id: string, amount: number | null, initialAmount: number | null, toWin: number | null, status: Status | null, result: Result | null, reasonCode: number | null, reasonText: string | null, state: State | null, gameMode: GameMode | null, gameType: GameType | null };

/**
 * One row of a boost table. Both counts belong to the key: looking a row up by numberOfPicks alone
 * may find one with a different number of boosted picks. The multiplier is non-null, while toWin
 * may be null and needs a fallback before it is shown or added up.
 */
export type BoostedMultipliersFragment = { __typename: 'BoostedMultiplier', numberOfPicks: number, numberOfBoostedPicks: number, multiplier: number, toWin: number | null };

/**
 * Holds two current values, one on the pick and one on its projection, and each may be null
 * without the other. Mixing them up compiles, so check which one the calling code expects. Event
 * id, date, league, outcome, projection and player are non-null; the result, void type, event
 * status, sport and team fields aren't.
 */
export type PickInfoFragment = { __typename: 'PickOutput', currentValue: number | null, eventDate: string, eventId: string, eventStatus: EventStatus | null, league: League, outcome: Outcome, sport: Sport | null, teamId: string | null, teamName: string | null, result: Result | null, voidType: VoidType | null, projection: { __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }, player: { __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null } };

/**
 * Full form of an entry, whose picks are those of PickInfo plus two team colours. The initial
 * amount, toWin and multiplier stand beside the present ones, so a change can be seen from one
 * object. canBeCanceled and cancelTimeFrame are nullable: null is a third case next to false and
 * 0, and a truthiness test would merge them.
 */
export type EntryDetailsFragment = { __typename: 'EntryOutput', id: string, toWin: number | null, initialToWin: number | null, status: Status | null, result: Result | null, reasonCode: number | null, reasonText: string | null, state: State | null, amount: number | null, initialAmount: number | null, createdDate: string | null, settlementDate: string | null, currency: Currency | null, initialMultiplier: number | null, multiplier: number | null, userId: string | null, gameMode: GameMode | null, gameType: GameType | null, canBeCanceled: boolean | null, cancelTimeFrame: number | null, edgeCombos: Array<Array<string>> | null, winningDynamicMultiplier: { __typename: 'DynamicMultiplier', numberOfPicks: number, winningPicks: number, multiplier: number, toWin: number | null } | null, dynamicMultipliers: Array<{ __typename: 'DynamicMultiplier', numberOfPicks: number, winningPicks: number, multiplier: number, toWin: number | null }> | null, boostedMultipliers: Array<{ __typename: 'BoostedMultiplier', numberOfPicks: number, numberOfBoostedPicks: number, multiplier: number, toWin: number | null }> | null, picks: Array<{ __typename: 'PickOutput', teamColor: string | null, secondaryTeamColor: string | null, currentValue: number | null, eventDate: string, eventId: string, eventStatus: EventStatus | null, league: League, outcome: Outcome, sport: Sport | null, teamId: string | null, teamName: string | null, result: Result | null, voidType: VoidType | null, projection: { __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }, player: { __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null } }> | null };

/**
 * Lighter form for lists. It leaves out the reason, the initial amount, the cancelling fields and
 * the edge combos, and its picks have neither market ids nor player positions. An EntryDetails
 * object can be used where this shape is expected, but not the other way round, so a screen that
 * needs the missing fields has to query the entry by id.
 */
export type EntryListDetailsFragment = { __typename: 'EntryOutput', id: string, toWin: number | null, initialToWin: number | null, userId: string | null, status: Status | null, state: State | null, result: Result | null, settlementDate: string | null, createdDate: string | null, amount: number | null, multiplier: number | null, initialMultiplier: number | null, gameType: GameType | null, gameMode: GameMode | null, currency: Currency | null, winningDynamicMultiplier: { __typename: 'DynamicMultiplier', numberOfPicks: number, winningPicks: number, multiplier: number, toWin: number | null } | null, dynamicMultipliers: Array<{ __typename: 'DynamicMultiplier', numberOfPicks: number, winningPicks: number, multiplier: number, toWin: number | null }> | null, boostedMultipliers: Array<{ __typename: 'BoostedMultiplier', numberOfPicks: number, numberOfBoostedPicks: number, multiplier: number, toWin: number | null }> | null, picks: Array<{ __typename: 'PickOutput', eventId: string, eventDate: string, eventStatus: EventStatus | null, outcome: Outcome, result: Result | null, voidType: VoidType | null, league: League, teamColor: string | null, secondaryTeamColor: string | null, projection: { __typename: 'Projection', type: ProjectionType, value: number | null, nonRegularValue: number | null, currentValue: number | null }, player: { __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, jerseyNumber: number | null } }> | null };

/**
 * An upper limit for one projection type. It pairs with the remaining counts of the same
 * validation result; the two are separate lists, so match their rows by type and not by position.
 */
export type MaxPicksPerTypeFragment = { __typename: 'MaxPicksForType', type: ProjectionType, maxPicks: number };

/**
 * count is non-null, so 0 is a real answer that a truthiness test would mistake for a missing one.
 * A type with no row at all is a different case and shows up as undefined when the list is
 * searched.
 */
export type RemainingPicksForTypeFragment = { __typename: 'RemainingPickAmountType', type: ProjectionType, count: number };

/**
 * The answer of both validation queries: the limits, the possible winnings and the errors for one
 * set of rules. errors may be null as well as empty, so a test for "no errors" has to cover both.
 * An error's restrictedPlayerIdPairs is typed as lists of strings of any length, so the compiler
 * doesn't promise that an inner list has two elements.
 */
export type EntryValidationResultFragment = { __typename: 'EntryValidationOutput', entryRulesId: string | null, currency: Currency | null, amount: number | null, status: EntryValidationStatus | null, toWin: number | null, p2pGuaranteedPrize: number | null, perfectRegularMultiplier: number | null, perfectBoostedMultiplier: number | null, gameMode: GameMode | null, maxAmount: number | null, minAmount: number | null, minNumberOfTeams: number | null, minNumberOfPicks: number | null, maxNumberOfPicks: number | null, edgeCombos: Array<Array<string>> | null, dynamicMultipliers: Array<{ __typename: 'DynamicMultiplier', multiplier: number, numberOfPicks: number, winningPicks: number, toWin: number | null }> | null, boostedMultipliers: Array<{ __typename: 'BoostedMultiplier', numberOfPicks: number, numberOfBoostedPicks: number, multiplier: number, toWin: number | null }> | null, maxNumberOfPicksForType: Array<{ __typename: 'MaxPicksForType', type: ProjectionType, maxPicks: number }> | null, remaining: Array<{ __typename: 'RemainingPickAmountType', type: ProjectionType, count: number }> | null, errors: Array<{ __typename: 'ApiError', code: number | null, key: string | null, type: EntryErrorType | null, message: string | null, restrictedPlayerIdPairs: Array<Array<string>> | null }> | null };

/**
 * The entry itself is required, matching Entry! in the document, although all of its fields are
 * optional. Leaving out the variable is a compile error; leaving out its contents isn't.
 */
export type CreateEntryMutationVariables = Exact<{
  entry: Entry;
}>;


/**
 * createEntry may be null even though the request came back, because GraphQL puts null in a
 * nullable field whose resolver failed and reports the reason among the errors. Check it before
 * reading the id. When it is set, the entry has the EntryInfo shape.
 */
export type CreateEntryMutation = { __typename: 'Mutation', createEntry: { __typename: 'EntryOutput', id: string, amount: number | null, initialAmount: number | null, toWin: number | null, status: Status | null, result: Result | null, reasonCode: number | null, reasonText: string | null, state: State | null, gameMode: GameMode | null, gameType: GameType | null } | null };

export type CancelEntryMutationVariables = Exact<{
  id: string;
}>;


/**
 * A refusal can arrive as ordinary data, with the request itself succeeding and cancelEntry.error
 * describing the reason. A caller therefore has three things to check: the error of the request, a
 * null cancelEntry and the nested error. The result is a CancelOutput and not an EntryOutput, so
 * it brings no updated amounts or picks.
 */
export type CancelEntryMutation = { __typename: 'Mutation', cancelEntry: { __typename: 'CancelOutput', id: string | null, status: Status | null, error: { __typename: 'ApiError', code: number | null, key: string | null, type: EntryErrorType | null, message: string | null } | null } | null };

/**
 * The same single id that GetEntryDetails takes, because both operations call getEntry; they
 * differ in how much of the entry they select.
 */
export type GetEntryStatusQueryVariables = Exact<{
  id: string;
}>;


/**
 * Structurally the same entry as in CreateEntryMutation, under getEntry. The field may be null, so
 * an answer without an entry has to be kept apart from an entry whose status is null.
 */
export type GetEntryStatusQuery = { __typename: 'Query', getEntry: { __typename: 'EntryOutput', id: string, amount: number | null, initialAmount: number | null, toWin: number | null, status: Status | null, result: Result | null, reasonCode: number | null, reasonText: string | null, state: State | null, gameMode: GameMode | null, gameType: GameType | null } | null };

export type GetEntryDetailsQueryVariables = Exact<{
  id: string;
}>;


/**
 * Reads the same field as GetEntryStatusQuery with the wider EntryDetails selection. They are
 * separate operations: a cache that stores results per operation, as urql's document cache does,
 * keeps one result for each, so data read through one doesn't appear in the other by itself.
 */
export type GetEntryDetailsQuery = { __typename: 'Query', getEntry: { __typename: 'EntryOutput', id: string, toWin: number | null, initialToWin: number | null, status: Status | null, result: Result | null, reasonCode: number | null, reasonText: string | null, state: State | null, amount: number | null, initialAmount: number | null, createdDate: string | null, settlementDate: string | null, currency: Currency | null, initialMultiplier: number | null, multiplier: number | null, userId: string | null, gameMode: GameMode | null, gameType: GameType | null, canBeCanceled: boolean | null, cancelTimeFrame: number | null, edgeCombos: Array<Array<string>> | null, winningDynamicMultiplier: { __typename: 'DynamicMultiplier', numberOfPicks: number, winningPicks: number, multiplier: number, toWin: number | null } | null, dynamicMultipliers: Array<{ __typename: 'DynamicMultiplier', numberOfPicks: number, winningPicks: number, multiplier: number, toWin: number | null }> | null, boostedMultipliers: Array<{ __typename: 'BoostedMultiplier', numberOfPicks: number, numberOfBoostedPicks: number, multiplier: number, toWin: number | null }> | null, picks: Array<{ __typename: 'PickOutput', teamColor: string | null, secondaryTeamColor: string | null, currentValue: number | null, eventDate: string, eventId: string, eventStatus: EventStatus | null, league: League, outcome: Outcome, sport: Sport | null, teamId: string | null, teamName: string | null, result: Result | null, voidType: VoidType | null, projection: { __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }, player: { __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null } }> | null } | null };

export type GetFilteredEntriesByPageQueryVariables = Exact<{
  /**
   * Required, though both of its own fields are optional, so {} is the smallest value that
   * type-checks.
   */
  pageable: PageableInput;
  /**
   * May be left out altogether, and null and undefined are accepted too, as the document declares
   * the variable without an exclamation mark.
   */
  filter?: EntryFilteringCriteria | null | undefined;
}>;


/**
 * One page of entries in their list form. The content and the three counters are each nullable, so
 * code that compares currentPage with totalPages needs a fallback for both. Elements of content
 * are non-null and have an id, which is what GetEntryDetails needs to load the rest.
 */
export type GetFilteredEntriesByPageQuery = { __typename: 'Query', getFilteredEntriesByPage: { __typename: 'EntriesPage', currentPage: number | null, totalPages: number | null, totalItems: number | null, content: Array<{ __typename: 'EntryOutput', id: string, toWin: number | null, initialToWin: number | null, userId: string | null, status: Status | null, state: State | null, result: Result | null, settlementDate: string | null, createdDate: string | null, amount: number | null, multiplier: number | null, initialMultiplier: number | null, gameType: GameType | null, gameMode: GameMode | null, currency: Currency | null, winningDynamicMultiplier: { __typename: 'DynamicMultiplier', numberOfPicks: number, winningPicks: number, multiplier: number, toWin: number | null } | null, dynamicMultipliers: Array<{ __typename: 'DynamicMultiplier', numberOfPicks: number, winningPicks: number, multiplier: number, toWin: number | null }> | null, boostedMultipliers: Array<{ __typename: 'BoostedMultiplier', numberOfPicks: number, numberOfBoostedPicks: number, multiplier: number, toWin: number | null }> | null, picks: Array<{ __typename: 'PickOutput', eventId: string, eventDate: string, eventStatus: EventStatus | null, outcome: Outcome, result: Result | null, voidType: VoidType | null, league: League, teamColor: string | null, secondaryTeamColor: string | null, projection: { __typename: 'Projection', type: ProjectionType, value: number | null, nonRegularValue: number | null, currentValue: number | null }, player: { __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, jerseyNumber: number | null } }> | null }> | null } | null };

/**
 * The id is a String! in the document, so a subscription for an entry that isn't known yet can't
 * be sent; pause it until there is an id.
 */
export type NotifyOnSettledEntryOrPickSubscriptionVariables = Exact<{
  id: string;
}>;


/**
 * An event carries the whole entry in the EntryDetails shape, the same as GetEntryDetailsQuery.
 * The newest event can therefore take the place of the queried entry as it is, without merging
 * single fields. The payload is nullable, so an event without an entry must not overwrite one that
 * is already shown.
 */
export type NotifyOnSettledEntryOrPickSubscription = { __typename: 'Subscription', notifyOnSettledEntryOrPick: { __typename: 'EntryOutput', id: string, toWin: number | null, initialToWin: number | null, status: Status | null, result: Result | null, reasonCode: number | null, reasonText: string | null, state: State | null, amount: number | null, initialAmount: number | null, createdDate: string | null, settlementDate: string | null, currency: Currency | null, initialMultiplier: number | null, multiplier: number | null, userId: string | null, gameMode: GameMode | null, gameType: GameType | null, canBeCanceled: boolean | null, cancelTimeFrame: number | null, edgeCombos: Array<Array<string>> | null, winningDynamicMultiplier: { __typename: 'DynamicMultiplier', numberOfPicks: number, winningPicks: number, multiplier: number, toWin: number | null } | null, dynamicMultipliers: Array<{ __typename: 'DynamicMultiplier', numberOfPicks: number, winningPicks: number, multiplier: number, toWin: number | null }> | null, boostedMultipliers: Array<{ __typename: 'BoostedMultiplier', numberOfPicks: number, numberOfBoostedPicks: number, multiplier: number, toWin: number | null }> | null, picks: Array<{ __typename: 'PickOutput', teamColor: string | null, secondaryTeamColor: string | null, currentValue: number | null, eventDate: string, eventId: string, eventStatus: EventStatus | null, league: League, outcome: Outcome, sport: Sport | null, teamId: string | null, teamName: string | null, result: Result | null, voidType: VoidType | null, projection: { __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }, player: { __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null } }> | null } | null };

export type ValidateEntryWithRulesQueryVariables = Exact<{
  /**
   * A lone string is accepted as well, because GraphQL turns a single value into a list of one
   * when the variable is a list. Code that reads this type back has to handle both forms before it
   * loops over the ids.
   */
  rulesIds: Array<string> | string;
  entry: EntryValidation;
}>;


/**
 * A list of results, each with its entryRulesId. Match results to the requested rules by that id
 * and not by position, as the types promise neither the order nor one result per id. The id is
 * nullable, so a result without one can't be matched at all.
 */
export type ValidateEntryWithRulesQuery = { __typename: 'Query', validateEntryOnEntryRules: Array<{ __typename: 'EntryValidationOutput', entryRulesId: string | null, currency: Currency | null, amount: number | null, status: EntryValidationStatus | null, toWin: number | null, p2pGuaranteedPrize: number | null, perfectRegularMultiplier: number | null, perfectBoostedMultiplier: number | null, gameMode: GameMode | null, maxAmount: number | null, minAmount: number | null, minNumberOfTeams: number | null, minNumberOfPicks: number | null, maxNumberOfPicks: number | null, edgeCombos: Array<Array<string>> | null, dynamicMultipliers: Array<{ __typename: 'DynamicMultiplier', multiplier: number, numberOfPicks: number, winningPicks: number, toWin: number | null }> | null, boostedMultipliers: Array<{ __typename: 'BoostedMultiplier', numberOfPicks: number, numberOfBoostedPicks: number, multiplier: number, toWin: number | null }> | null, maxNumberOfPicksForType: Array<{ __typename: 'MaxPicksForType', type: ProjectionType, maxPicks: number }> | null, remaining: Array<{ __typename: 'RemainingPickAmountType', type: ProjectionType, count: number }> | null, errors: Array<{ __typename: 'ApiError', code: number | null, key: string | null, type: EntryErrorType | null, message: string | null, restrictedPlayerIdPairs: Array<Array<string>> | null }> | null }> | null };

export type ValidateEntryQueryVariables = Exact<{
  entry: EntryValidation;
}>;


/**
 * One result or null instead of a list, for a request that names no rules. The result has the same
 * fields as an element of ValidateEntryWithRulesQuery, entryRulesId included, so code that works
 * on a single result can serve both queries.
 */
export type ValidateEntryQuery = { __typename: 'Query', validateEntry: { __typename: 'EntryValidationOutput', entryRulesId: string | null, currency: Currency | null, amount: number | null, status: EntryValidationStatus | null, toWin: number | null, p2pGuaranteedPrize: number | null, perfectRegularMultiplier: number | null, perfectBoostedMultiplier: number | null, gameMode: GameMode | null, maxAmount: number | null, minAmount: number | null, minNumberOfTeams: number | null, minNumberOfPicks: number | null, maxNumberOfPicks: number | null, edgeCombos: Array<Array<string>> | null, dynamicMultipliers: Array<{ __typename: 'DynamicMultiplier', multiplier: number, numberOfPicks: number, winningPicks: number, toWin: number | null }> | null, boostedMultipliers: Array<{ __typename: 'BoostedMultiplier', numberOfPicks: number, numberOfBoostedPicks: number, multiplier: number, toWin: number | null }> | null, maxNumberOfPicksForType: Array<{ __typename: 'MaxPicksForType', type: ProjectionType, maxPicks: number }> | null, remaining: Array<{ __typename: 'RemainingPickAmountType', type: ProjectionType, count: number }> | null, errors: Array<{ __typename: 'ApiError', code: number | null, key: string | null, type: EntryErrorType | null, message: string | null, restrictedPlayerIdPairs: Array<Array<string>> | null }> | null } | null };

/**
 * The shared event fields for one of four kinds of event. The four types have the same fields and
 * differ in __typename alone; they stay private to the module and reach callers through the union
 * below.
 */
type EventInfoData_IndividualTournamentEvent_Fragment = { __typename: 'IndividualTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null };

type EventInfoData_IndividualVersusEvent_Fragment = { __typename: 'IndividualVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null };

type EventInfoData_TeamTournamentEvent_Fragment = { __typename: 'TeamTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null };

type EventInfoData_TeamVersusEvent_Fragment = { __typename: 'TeamVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null };

/**
 * Checking __typename tells the four kinds apart but reveals no extra field, since teams and
 * players are selected by the queries themselves. A function that takes this type can serve all
 * four kinds, but it can't learn from it who takes part.
 */
export type EventInfoDataFragment =
  | EventInfoData_IndividualTournamentEvent_Fragment
  | EventInfoData_IndividualVersusEvent_Fragment
  | EventInfoData_TeamTournamentEvent_Fragment
  | EventInfoData_TeamVersusEvent_Fragment
;

/**
 * The team id may be null, unlike a player's, so it can't be used as a list key or for a lookup
 * without a fallback. The name is the one descriptive field that is certain to be there; colours
 * and both icons may be missing.
 */
export type TeamInfoFragment = { __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null };

/**
 * A player without lines or team. jerseyNumber is a nullable number, so test it against null: 0 is
 * a value too. Attributes are a list of key and value pairs, not an object, so reading one means
 * searching for its key, and the value found may still be null.
 */
export type PlayerInfoFragment = { __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null };

/**
 * One line of a player. nonRegularValue stands beside value and may be null; the baseball sections
 * show it when it is set and fall back to value otherwise, so 1.5 over 275.5 reads 1.5, and null
 * over 275.5 reads 275.5. value is nullable as well, so the fallback itself can come out empty. An
 * outcome is non-null on each allowed option, while its marketOptionId isn't.
 */
export type PlayerProjectionFragment = { __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null };

/**
 * PlayerInfo and its lines in one object. projections may be null, which the type keeps apart from
 * an empty list; code that merely loops can treat both alike with ?? [], as the player row section
 * does.
 */
export type PlayerInfoWithProjectionsFragment = { __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null };

/**
 * Three lists are nested in a team: players, their projections and the allowed options. Each may
 * be null independently, so a path from team to option needs a guard on each level.
 */
export type TeamInfoWithPlayersFragment = { __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null };

/**
 * A batch of market changes for one player. It has no event id, so a receiver that follows several
 * events has to find the player by playerId. Its markets have the same fields as PlayerProjection
 * and can stand in for the lines loaded by a query, matched by marketId.
 */
export type PlayerMarketDataFragment = { __typename: 'PlayerMarket', playerId: string, markets: Array<{ __typename: 'Projection', key: string, marketId: string, order: number | null, name: string, value: number | null, label: string, type: ProjectionType, nonRegularPercentage: number | null, nonRegularValue: number | null, marketStatus: MarketStatus | null, isLive: boolean | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null };

export type LeagueUpcomingEventsQueryVariables = Exact<{
  /**
   * A single league is required here; a list of leagues or none isn't accepted by this operation.
   * AllLeaguesUpcomingEvents calls the same field without one.
   */
  league: League;
}>;


/**
 * Events with all of their players and lines. For the two team kinds the path is teams, players,
 * projections; for the two individual kinds it is players, projections, and there is no teams
 * field. Narrow by __typename before taking either path. The list may be null, but an element of
 * it can't be.
 */
export type LeagueUpcomingEventsQuery = { __typename: 'Query', getUpcomingEventsV2: Array<
    | { __typename: 'IndividualTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'IndividualVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
  > | null };

export type UpcomingEventsConditionalWithPlayersQueryVariables = Exact<{
  league: League;
  /**
   * Affects the two individual kinds of event. Team events arrive with their teams and without
   * players whichever value is sent, so true isn't a way to get the line-up of a team game;
   * LeagueUpcomingEvents is.
   */
  withPlayers: boolean;
}>;


/**
 * players is optional on the individual kinds: the key is absent when withPlayers was false, and
 * null when players were asked for but none came back. A team here has no players key in its type
 * at all, so code written for LeagueUpcomingEventsQuery won't compile against it.
 */
export type UpcomingEventsConditionalWithPlayersQuery = { __typename: 'Query', getUpcomingEventsV2: Array<
    | { __typename: 'IndividualTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players?: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'IndividualVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players?: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
  > | null };

/**
 * An object type whose properties can only be never, so passing any variable to this operation is
 * a compile error while {} is fine.
 */
export type AllLeaguesUpcomingEventsQueryVariables = Exact<{ [key: string]: never; }>;


/**
 * Just id and league for each event, which is enough to see which leagues have events without
 * loading players and lines. All four kinds have the same two fields, so no narrowing is needed to
 * read them.
 */
export type AllLeaguesUpcomingEventsQuery = { __typename: 'Query', getUpcomingEventsV2: Array<
    | { __typename: 'IndividualTournamentEvent', id: string, league: League }
    | { __typename: 'IndividualVersusEvent', id: string, league: League }
    | { __typename: 'TeamTournamentEvent', id: string, league: League }
    | { __typename: 'TeamVersusEvent', id: string, league: League }
  > | null };

export type UpcomingEventsInfoQueryVariables = Exact<{
  /**
   * One id may be given as a bare string, which GraphQL reads as a list of one. The elements have
   * to be non-null, so filter out missing ids before sending.
   */
  ids: Array<string> | string;
}>;


/**
 * Full events for a list of ids, read from the field for upcoming events. Whether an id that was
 * asked for has an event in the answer isn't visible in the type, so look events up by id and
 * allow for one that isn't found instead of pairing the lists by position.
 */
export type UpcomingEventsInfoQuery = { __typename: 'Query', getUpcomingEventsByIdsV2: Array<
    | { __typename: 'IndividualTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'IndividualVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
  > | null };

export type EventsInfoQueryVariables = Exact<{
  /**
   * Same form as in UpcomingEventsInfo, but sent to getEventsByIdsV2, so the two types of
   * variables are interchangeable while the operations aren't.
   */
  ids: Array<string> | string;
}>;


/**
 * The same event shapes as UpcomingEventsInfoQuery under another root field. Code that reads the
 * events can be shared, but the key to unwrap differs: getEventsByIdsV2 here,
 * getUpcomingEventsByIdsV2 there.
 */
export type EventsInfoQuery = { __typename: 'Query', getEventsByIdsV2: Array<
    | { __typename: 'IndividualTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'IndividualVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
  > | null };

export type EventInfoWithPlayersQueryVariables = Exact<{
  id: string;
}>;


/**
 * One event and not a list, so null directly means that there is no event to show. The value is a
 * union of the four kinds with players and lines, the same shapes as the elements of
 * LeagueUpcomingEventsQuery, so a component made for a listed event can take it.
 */
export type EventInfoWithPlayersQuery = { __typename: 'Query', getEventByIdV2:
    | { __typename: 'IndividualTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'IndividualVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
   | null };

export type NotifyOnMarketForEventsSubscriptionVariables = Exact<{
  /**
   * The events to follow together through one subscription. A different list is a different set of
   * variables, which makes urql end the running subscription and start another.
   */
  eventIds: Array<string> | string;
}>;


/**
 * Each event from the server is a list of players with changed markets. The payload doesn't say
 * which of the followed events a player belongs to. The list and each player's markets may be
 * null, so guard both before merging.
 */
export type NotifyOnMarketForEventsSubscription = { __typename: 'Subscription', notifyOnMarketForEvents: Array<{ __typename: 'PlayerMarket', playerId: string, markets: Array<{ __typename: 'Projection', key: string, marketId: string, order: number | null, name: string, value: number | null, label: string, type: ProjectionType, nonRegularPercentage: number | null, nonRegularValue: number | null, marketStatus: MarketStatus | null, isLive: boolean | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null }> | null };

export type EventInfoQueryVariables = Exact<{
  id: string;
}>;


/**
 * One event without players: the individual kinds have just the shared fields, and the team kinds
 * add their teams. An individual event therefore says nothing here about its participants; use
 * EventInfoWithPlayers for that.
 */
export type EventInfoQuery = { __typename: 'Query', getEventByIdV2:
    | { __typename: 'IndividualTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'IndividualVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
   | null };

export type EventInfoWithoutPlayersQueryVariables = Exact<{
  /**
   * Required, as in LeagueUpcomingEvents; the two operations take equal variables and differ in
   * what they select.
   */
  league: League;
}>;


/**
 * A league's events with teams but no players. This is the selection that
 * UpcomingEventsConditionalWithPlayers is left with when its flag is false, but as an operation of
 * its own it has its own result, and here players isn't in the types, not even as an optional key.
 */
export type EventInfoWithoutPlayersQuery = { __typename: 'Query', getUpcomingEventsV2: Array<
    | { __typename: 'IndividualTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'IndividualVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
  > | null };

export type TopTenPlayersDataQueryVariables = Exact<{ [key: string]: never; }>;


/**
 * Despite the name the answer is a list of events, not of players. The players sit inside: under
 * teams for the team kinds and directly on the event for the individual kinds. Getting a flat list
 * means walking through both forms, and the order of such a list comes from the events and teams
 * it is read from.
 */
export type TopTenPlayersDataQuery = { __typename: 'Query', getTopTenPlayersData: Array<
    | { __typename: 'IndividualTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'IndividualVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
  > | null };

export type LobbyTrendingEventsQueryVariables = Exact<{ [key: string]: never; }>;


/**
 * The events of the lobby, with players and lines, from getUpcomingLobbyEventsV2. The elements
 * have the same shape as those of TopTenPlayersDataQuery, so one function can flatten both into
 * players.
 */
export type LobbyTrendingEventsQuery = { __typename: 'Query', getUpcomingLobbyEventsV2: Array<
    | { __typename: 'IndividualTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'IndividualVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
  > | null };

export type SimulateEventQueryVariables = Exact<{
  /**
   * A number in TypeScript but an Int in the document, so a fraction such as 1.5 passes the
   * compiler and is refused by GraphQL. The same holds for timeStep.
   */
  playsStep: number;
  timeStep: number;
}>;


/**
 * A bare scalar without an object around it. null and false are different answers, which a
 * truthiness test treats alike.
 */
export type SimulateEventQuery = { __typename: 'Query', simulateEvent: boolean | null };

export type NotifyOnMarketForEventSubscriptionVariables = Exact<{
  /**
   * One event, as a plain id. The plural subscription takes eventIds instead, so the variables of
   * the two can't be swapped.
   */
  eventId: string;
}>;


/**
 * The same payload as NotifyOnMarketForEventsSubscription under the singular field name. A handler
 * can be shared between them once the root field has been read, since both give a nullable list of
 * PlayerMarket.
 */
export type NotifyOnMarketForEventSubscription = { __typename: 'Subscription', notifyOnMarketForEvent: Array<{ __typename: 'PlayerMarket', playerId: string, markets: Array<{ __typename: 'Projection', key: string, marketId: string, order: number | null, name: string, value: number | null, label: string, type: ProjectionType, nonRegularPercentage: number | null, nonRegularValue: number | null, marketStatus: MarketStatus | null, isLive: boolean | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null }> | null };

/**
 * How a league is presented and filtered. enabled is nullable, so decide what null means before
 * testing it for truth. order is nullable too, and sorting by it needs a place for leagues without
 * one. A position filter may lack its position as well as its label, so neither is a dependable
 * list key.
 */
export type LeagueConfigsFragment = { __typename: 'LeagueConfig', league: League, playerProfileBackgroundColor: string | null, icon: string | null, enabled: boolean | null, label: string | null, order: number | null, jurisdictions: Array<{ __typename: 'Jurisdiction', symbol: string }> | null, positionFilters: Array<{ __typename: 'PositionFilter', position: string | null, label: string | null, positionDescription: string | null }> | null };

/**
 * An entry together with the title, text and pictures it is shared under. There are two ids: the
 * outer one belongs to the SharedEntry and the inner one to the entry itself, and both are
 * strings, so the compiler won't catch a mix-up. The entry may be null even when the outer object
 * is there.
 */
export type SharedEntryInfoFragment = { __typename: 'SharedEntry', id: string, title: string | null, description: string | null, logo: string | null, headerImage: string | null, entry: { __typename: 'EntryOutput', id: string, toWin: number | null, initialToWin: number | null, status: Status | null, result: Result | null, reasonCode: number | null, reasonText: string | null, state: State | null, amount: number | null, initialAmount: number | null, createdDate: string | null, settlementDate: string | null, currency: Currency | null, initialMultiplier: number | null, multiplier: number | null, userId: string | null, gameMode: GameMode | null, gameType: GameType | null, canBeCanceled: boolean | null, cancelTimeFrame: number | null, edgeCombos: Array<Array<string>> | null, winningDynamicMultiplier: { __typename: 'DynamicMultiplier', numberOfPicks: number, winningPicks: number, multiplier: number, toWin: number | null } | null, dynamicMultipliers: Array<{ __typename: 'DynamicMultiplier', numberOfPicks: number, winningPicks: number, multiplier: number, toWin: number | null }> | null, boostedMultipliers: Array<{ __typename: 'BoostedMultiplier', numberOfPicks: number, numberOfBoostedPicks: number, multiplier: number, toWin: number | null }> | null, picks: Array<{ __typename: 'PickOutput', teamColor: string | null, secondaryTeamColor: string | null, currentValue: number | null, eventDate: string, eventId: string, eventStatus: EventStatus | null, league: League, outcome: Outcome, sport: Sport | null, teamId: string | null, teamName: string | null, result: Result | null, voidType: VoidType | null, projection: { __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }, player: { __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null } }> | null } | null };

/**
 * A pool and its entries. An entry has both a number of winning picks and a number of non-void
 * ones, which needn't equal the pool's numberOfPicks. Rank, points and counts are nullable, so
 * sorting by rank has to place entries without one. An entry has a username but no user id, so the
 * id of the pool entry is its key.
 */
export type PoolDetailsFragment = { __typename: 'Pool', id: string, status: PoolStatus | null, numberOfPicks: number | null, entries: Array<{ __typename: 'PoolEntry', id: string, username: string | null, userExperienceLevel: UserExperienceLevel | null, numberOfWinningPicks: number | null, numberOfNonVoidPicks: number | null, rank: number | null, p2pPoints: number | null, status: Status | null, result: Result | null, count: number | null }> | null };

export type GetLobbyContentQueryVariables = Exact<{
  /**
   * Required even when the favourites are skipped, because the document declares it as String!; a
   * null value makes GraphQL refuse the whole operation, not just the favourites.
   */
  userId: string;
  /**
   * The four flags say what to leave out, so false means "load it". They are all required: there
   * is no default that a caller could rely on.
   */
  skipTopTen: boolean;
  skipTrendingPlayers: boolean;
  skipSharedEntries: boolean;
  skipFavorites: boolean;
}>;


/**
 * Up to four independent parts in one answer. Each key is optional because its flag can remove it:
 * undefined means the part was skipped, null means it was asked for and came back without data,
 * and an empty list means there is nothing to show. Treating all three alike would make a failed
 * part look like an empty one. The event lists share the shapes of LeagueUpcomingEventsQuery.
 */
export type GetLobbyContentQuery = { __typename: 'Query', getTopTenPlayersData?: Array<
    | { __typename: 'IndividualTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'IndividualVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
  > | null, getUpcomingLobbyEventsV2?: Array<
    | { __typename: 'IndividualTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'IndividualVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
  > | null, getSharedEntries?: Array<{ __typename: 'SharedEntry', id: string, title: string | null, description: string | null, logo: string | null, headerImage: string | null, entry: { __typename: 'EntryOutput', id: string, toWin: number | null, initialToWin: number | null, status: Status | null, result: Result | null, reasonCode: number | null, reasonText: string | null, state: State | null, amount: number | null, initialAmount: number | null, createdDate: string | null, settlementDate: string | null, currency: Currency | null, initialMultiplier: number | null, multiplier: number | null, userId: string | null, gameMode: GameMode | null, gameType: GameType | null, canBeCanceled: boolean | null, cancelTimeFrame: number | null, edgeCombos: Array<Array<string>> | null, winningDynamicMultiplier: { __typename: 'DynamicMultiplier', numberOfPicks: number, winningPicks: number, multiplier: number, toWin: number | null } | null, dynamicMultipliers: Array<{ __typename: 'DynamicMultiplier', numberOfPicks: number, winningPicks: number, multiplier: number, toWin: number | null }> | null, boostedMultipliers: Array<{ __typename: 'BoostedMultiplier', numberOfPicks: number, numberOfBoostedPicks: number, multiplier: number, toWin: number | null }> | null, picks: Array<{ __typename: 'PickOutput', teamColor: string | null, secondaryTeamColor: string | null, currentValue: number | null, eventDate: string, eventId: string, eventStatus: EventStatus | null, league: League, outcome: Outcome, sport: Sport | null, teamId: string | null, teamName: string | null, result: Result | null, voidType: VoidType | null, projection: { __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }, player: { __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null } }> | null } | null }> | null, getUpcomingFavoritePlayerEventsV2?: Array<
    | { __typename: 'IndividualTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'IndividualVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamTournamentEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
    | { __typename: 'TeamVersusEvent', id: string, date: string, status: EventStatus | null, sport: Sport | null, league: League, competitionType: CompetitionType | null, playerStructure: PlayerStructure | null, headerImage: string | null, name: string | null, icon: string | null, dedicated: boolean | null, teams: Array<{ __typename: 'Team', id: string | null, name: string, league: League | null, sport: Sport | null, icon: string | null, color: string | null, secondaryColor: string | null, largeIcon: string | null, players: Array<{ __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, projections: Array<{ __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }> | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null }> | null }> | null, dataFeedSourceIds: Array<{ __typename: 'FeedId', id: string | null, source: EventIdSource | null }> | null, venueDetails: { __typename: 'Venue', name: string | null, city: string | null, country: string | null } | null, attributes: Array<{ __typename: 'EventAttribute', key: EventAttributesType, value: string | null }> | null }
  > | null };

export type GetFavoritePlayerIdsQueryVariables = Exact<{
  /**
   * The user is passed explicitly, so the result belongs to one user id and a change of user makes
   * it a new request.
   */
  userId: string;
}>;


/**
 * Ids alone, without names or games. The favourites section tests these for membership with
 * includes; showing the players themselves takes their events, which
 * getUpcomingFavoritePlayerEventsV2 in the lobby query provides.
 */
export type GetFavoritePlayerIdsQuery = { __typename: 'Query', getFavoritePlayerIds: Array<string> | null };

/**
 * Both ids are plain strings, so swapping user and player compiles. The names of the keys are the
 * protection, which is a reason to pass them as a literal object.
 */
export type AddFavoritePlayerForUserMutationVariables = Exact<{
  userId: string;
  playerId: string;
}>;


/**
 * Returns a list of strings in the same form as GetFavoritePlayerIdsQuery, with no object type in
 * it. A cache that refreshes queries by the type names in a mutation's result finds none here, so
 * the list of favourites has to be updated from this value or queried again.
 */
export type AddFavoritePlayerForUserMutation = { __typename: 'Mutation', addFavoritePlayerForUser: Array<string> | null };

/**
 * Takes the same pair as the mutation that adds a favourite, so one helper can build the variables
 * for both.
 */
export type RemoveFavoritePlayerForUserMutationVariables = Exact<{
  userId: string;
  playerId: string;
}>;


/**
 * The list may be null, which differs from an empty one: an empty list can mean that the last
 * favourite has gone, while null gives no list to go by. Replacing the known favourites with null
 * ?? [] would clear them after a failure.
 */
export type RemoveFavoritePlayerForUserMutation = { __typename: 'Mutation', removeFavoritePlayerForUser: Array<string> | null };

export type GetAllLeaguesConfigsQueryVariables = Exact<{ [key: string]: never; }>;


/**
 * All league configurations in one list, each with its league as a non-null key. The type doesn't
 * rule out a league without a configuration, so a lookup by league has to allow for undefined.
 */
export type GetAllLeaguesConfigsQuery = { __typename: 'Query', getLeagueConfigs: Array<{ __typename: 'LeagueConfig', league: League, playerProfileBackgroundColor: string | null, icon: string | null, enabled: boolean | null, label: string | null, order: number | null, jurisdictions: Array<{ __typename: 'Jurisdiction', symbol: string }> | null, positionFilters: Array<{ __typename: 'PositionFilter', position: string | null, label: string | null, positionDescription: string | null }> | null }> | null };

export type GetFeaturedEntriesQueryVariables = Exact<{ [key: string]: never; }>;


/**
 * Shared entries with the full entry inside, read from getSharedEntries. The lobby query selects
 * the same fields under the same key, where it may also be absent; here the key is there and its
 * value may be null.
 */
export type GetFeaturedEntriesQuery = { __typename: 'Query', getSharedEntries: Array<{ __typename: 'SharedEntry', id: string, title: string | null, description: string | null, logo: string | null, headerImage: string | null, entry: { __typename: 'EntryOutput', id: string, toWin: number | null, initialToWin: number | null, status: Status | null, result: Result | null, reasonCode: number | null, reasonText: string | null, state: State | null, amount: number | null, initialAmount: number | null, createdDate: string | null, settlementDate: string | null, currency: Currency | null, initialMultiplier: number | null, multiplier: number | null, userId: string | null, gameMode: GameMode | null, gameType: GameType | null, canBeCanceled: boolean | null, cancelTimeFrame: number | null, edgeCombos: Array<Array<string>> | null, winningDynamicMultiplier: { __typename: 'DynamicMultiplier', numberOfPicks: number, winningPicks: number, multiplier: number, toWin: number | null } | null, dynamicMultipliers: Array<{ __typename: 'DynamicMultiplier', numberOfPicks: number, winningPicks: number, multiplier: number, toWin: number | null }> | null, boostedMultipliers: Array<{ __typename: 'BoostedMultiplier', numberOfPicks: number, numberOfBoostedPicks: number, multiplier: number, toWin: number | null }> | null, picks: Array<{ __typename: 'PickOutput', teamColor: string | null, secondaryTeamColor: string | null, currentValue: number | null, eventDate: string, eventId: string, eventStatus: EventStatus | null, league: League, outcome: Outcome, sport: Sport | null, teamId: string | null, teamName: string | null, result: Result | null, voidType: VoidType | null, projection: { __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }, player: { __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null } }> | null } | null }> | null };

export type CreateShareableEntryMutationVariables = Exact<{
  /**
   * The id of an existing entry. The answer holds the id of a SharedEntry, a different object, so
   * keep the two apart.
   */
  entryId: string;
}>;


/**
 * Gives back the id of the shared entry and nothing else. Its title, pictures or picks have to be
 * read with GetSharedEntry.
 */
export type CreateShareableEntryMutation = { __typename: 'Mutation', createSharedEntry: { __typename: 'SharedEntry', id: string } | null };

export type GetSharedEntryQueryVariables = Exact<{
  /**
   * The id of the shared entry as CreateShareableEntry returns it, not the id of the entry inside
   * it.
   */
  id: string;
}>;


/**
 * null on the outside means that there is no shared entry, and null in entry means that there is
 * one without an entry to show. A screen needs an answer for both before it reads the picks.
 */
export type GetSharedEntryQuery = { __typename: 'Query', getSharedEntry: { __typename: 'SharedEntry', id: string, title: string | null, description: string | null, logo: string | null, headerImage: string | null, entry: { __typename: 'EntryOutput', id: string, toWin: number | null, initialToWin: number | null, status: Status | null, result: Result | null, reasonCode: number | null, reasonText: string | null, state: State | null, amount: number | null, initialAmount: number | null, createdDate: string | null, settlementDate: string | null, currency: Currency | null, initialMultiplier: number | null, multiplier: number | null, userId: string | null, gameMode: GameMode | null, gameType: GameType | null, canBeCanceled: boolean | null, cancelTimeFrame: number | null, edgeCombos: Array<Array<string>> | null, winningDynamicMultiplier: { __typename: 'DynamicMultiplier', numberOfPicks: number, winningPicks: number, multiplier: number, toWin: number | null } | null, dynamicMultipliers: Array<{ __typename: 'DynamicMultiplier', numberOfPicks: number, winningPicks: number, multiplier: number, toWin: number | null }> | null, boostedMultipliers: Array<{ __typename: 'BoostedMultiplier', numberOfPicks: number, numberOfBoostedPicks: number, multiplier: number, toWin: number | null }> | null, picks: Array<{ __typename: 'PickOutput', teamColor: string | null, secondaryTeamColor: string | null, currentValue: number | null, eventDate: string, eventId: string, eventStatus: EventStatus | null, league: League, outcome: Outcome, sport: Sport | null, teamId: string | null, teamName: string | null, result: Result | null, voidType: VoidType | null, projection: { __typename: 'Projection', marketId: string, marketStatus: MarketStatus | null, isLive: boolean | null, type: ProjectionType, label: string, name: string, key: string, order: number | null, value: number | null, nonRegularPercentage: number | null, nonRegularValue: number | null, currentValue: number | null, allowedOptions: Array<{ __typename: 'AllowedOption', marketOptionId: string | null, outcome: Outcome }> | null }, player: { __typename: 'Player', id: string, firstName: string, lastName: string, icon: string | null, position: string | null, jerseyNumber: number | null, attributes: Array<{ __typename: 'PlayerAttribute', key: PlayerAttributesType, value: string | null }> | null } }> | null } | null } | null };

export type GetPoolsByEntryIdQueryVariables = Exact<{
  /**
   * The id of an entry, not of a pool: the question is which pools an entry belongs to, and the
   * answer may hold several.
   */
  entryId: string;
}>;


/**
 * A list of pools, and within each a list of entries, both nullable. The entry that was asked
 * about isn't marked in the result, so finding it in a pool takes a comparison of ids by the
 * caller.
 */
export type GetPoolsByEntryIdQuery = { __typename: 'Query', getPoolsByEntryId: Array<{ __typename: 'Pool', id: string, status: PoolStatus | null, numberOfPicks: number | null, entries: Array<{ __typename: 'PoolEntry', id: string, username: string | null, userExperienceLevel: UserExperienceLevel | null, numberOfWinningPicks: number | null, numberOfNonVoidPicks: number | null, rank: number | null, p2pPoints: number | null, status: Status | null, result: Result | null, count: number | null }> | null }> | null };

export type NotifyOnUpdatedPoolEntrySubscriptionVariables = Exact<{
  id: string;
}>;


/**
 * An event brings a list of pools in the same form as GetPoolsByEntryIdQuery. The two values can
 * be put in each other's place once the root field is read. When just some pools might be in an
 * event, match them by pool id before replacing anything.
 */
export type NotifyOnUpdatedPoolEntrySubscription = { __typename: 'Subscription', notifyOnUpdatedPoolEntry: Array<{ __typename: 'Pool', id: string, status: PoolStatus | null, numberOfPicks: number | null, entries: Array<{ __typename: 'PoolEntry', id: string, username: string | null, userExperienceLevel: UserExperienceLevel | null, numberOfWinningPicks: number | null, numberOfNonVoidPicks: number | null, rank: number | null, p2pPoints: number | null, status: Status | null, result: Result | null, count: number | null }> | null }> | null };

/**
 * The fields behind EntryInfoFragment. Selections, interfaces and documents have to change
 * together: a field added here without its type is fetched but invisible to the compiler, and one
 * added to the type alone is undefined at run time. __typename is in the types but not selected
 * here, so it relies on being added before the request is sent.
 */
export const EntryInfoFragmentDoc = gql`
    fragment EntryInfo on EntryOutput {
  id
  amount
  initialAmount
  toWin
  status
  result
  reasonCode
  reasonText
  state
  gameMode
  gameType
}
    `;
/**
 * Declared ahead of the entry fragments because they interpolate it. These are constants evaluated
 * in order when the module loads, so using one above its declaration would throw.
 */
export const BoostedMultipliersFragmentDoc = gql`
    fragment BoostedMultipliers on BoostedMultiplier {
  numberOfPicks
  numberOfBoostedPicks
  multiplier
  toWin
}
    `;
/**
 * Spells out the fields of picks, projections and players instead of spreading PickInfo, which
 * keeps a page of entries small. The price is that a field added to PickInfo doesn't reach the
 * list; it has to be added here and in EntryListDetailsFragment as well. The dynamic multipliers
 * are written out too, while the boosted ones come from their own fragment.
 */
export const EntryListDetailsFragmentDoc = gql`
    fragment EntryListDetails on EntryOutput {
  id
  toWin
  initialToWin
  userId
  status
  state
  result
  settlementDate
  createdDate
  amount
  multiplier
  initialMultiplier
  gameType
  gameMode
  currency
  winningDynamicMultiplier {
    numberOfPicks
    winningPicks
    multiplier
    toWin
  }
  dynamicMultipliers {
    numberOfPicks
    winningPicks
    multiplier
    toWin
  }
  boostedMultipliers {
    ...BoostedMultipliers
  }
  picks {
    eventId
    eventDate
    eventStatus
    outcome
    result
    voidType
    projection {
      type
      value
      nonRegularValue
      currentValue
    }
    league
    player {
      id
      firstName
      lastName
      icon
      jerseyNumber
    }
    teamColor
    secondaryTeamColor
  }
}
    ${BoostedMultipliersFragmentDoc}`;
/**
 * Interpolated by EntryValidationResult, so both validation queries receive the limits in this
 * form.
 */
export const MaxPicksPerTypeFragmentDoc = gql`
    fragment MaxPicksPerType on MaxPicksForType {
  type
  maxPicks
}
    `;
/**
 * Selected under the field remaining. The fragment's name doesn't appear in the result, so look
 * for remaining and not for the fragment when reading data.
 */
export const RemainingPicksForTypeFragmentDoc = gql`
    fragment RemainingPicksForType on RemainingPickAmountType {
  type
  count
}
    `;
/**
 * Spreading a fragment by name isn't enough: GraphQL needs its definition in the same document.
 * The three interpolations at the end supply those definitions, and a new spread in the body needs
 * one more there. edgeCombos and restrictedPlayerIdPairs are lists of lists of scalars, so they
 * are selected without braces.
 */
export const EntryValidationResultFragmentDoc = gql`
    fragment EntryValidationResult on EntryValidationOutput {
  entryRulesId
  currency
  amount
  status
  toWin
  p2pGuaranteedPrize
  perfectRegularMultiplier
  perfectBoostedMultiplier
  gameMode
  dynamicMultipliers {
    multiplier
    numberOfPicks
    winningPicks
    toWin
  }
  boostedMultipliers {
    ...BoostedMultipliers
  }
  maxAmount
  minAmount
  minNumberOfTeams
  minNumberOfPicks
  maxNumberOfPicks
  maxNumberOfPicksForType {
    ...MaxPicksPerType
  }
  remaining {
    ...RemainingPicksForType
  }
  errors {
    code
    key
    type
    message
    restrictedPlayerIdPairs
  }
  edgeCombos
}
    ${BoostedMultipliersFragmentDoc}
${MaxPicksPerTypeFragmentDoc}
${RemainingPicksForTypeFragmentDoc}`;
/**
 * Written on EventV2, so it can be spread for all four kinds of event. Whatever belongs to some
 * kinds only, such as teams or players, has to be selected by each query in an inline fragment on
 * the concrete type.
 */
export const EventInfoDataFragmentDoc = gql`
    fragment EventInfoData on EventV2 {
  id
  date
  status
  sport
  league
  competitionType
  dataFeedSourceIds {
    id
    source
  }
  playerStructure
  venueDetails {
    name
    city
    country
  }
  headerImage
  attributes {
    key
    value
  }
  name
  icon
  dedicated
}
    `;
/**
 * A team without its players. Queries that need no line-up spread it directly, and
 * TeamInfoWithPlayers builds on it, so a field added here reaches both.
 */
export const TeamInfoFragmentDoc = gql`
    fragment TeamInfo on Team {
  id
  name
  league
  sport
  icon
  color
  secondaryColor
  largeIcon
}
    `;
/**
 * A player without lines, as used in the picks of an entry. PlayerInfoWithProjections builds on
 * it, so both events and entries gain a field that is added here.
 */
export const PlayerInfoFragmentDoc = gql`
    fragment PlayerInfo on Player {
  id
  firstName
  lastName
  icon
  position
  jerseyNumber
  attributes {
    key
    value
  }
}
    `;
/**
 * The fields of a line as loaded with events and picks. PlayerMarketData lists the same fields by
 * hand for the subscriptions. A field added here alone would be loaded at first and then be
 * missing from live updates, so extend both.
 */
export const PlayerProjectionFragmentDoc = gql`
    fragment PlayerProjection on Projection {
  marketId
  marketStatus
  isLive
  type
  label
  name
  key
  order
  value
  nonRegularPercentage
  nonRegularValue
  allowedOptions {
    marketOptionId
    outcome
  }
  currentValue
}
    `;
/**
 * Joins the player and line fragments. Both definitions are interpolated, so a document that
 * includes this one gets them without naming them itself.
 */
export const PlayerInfoWithProjectionsFragmentDoc = gql`
    fragment PlayerInfoWithProjections on Player {
  ...PlayerInfo
  projections {
    ...PlayerProjection
  }
}
    ${PlayerInfoFragmentDoc}
${PlayerProjectionFragmentDoc}`;
/**
 * Brings its whole tree along: the team, the player and the line definitions. The event queries
 * also interpolate PlayerInfoWithProjections directly, so that definition reaches them twice.
 * GraphQL allows a fragment name once per document, so the gql tag has to keep one copy.
 */
export const TeamInfoWithPlayersFragmentDoc = gql`
    fragment TeamInfoWithPlayers on Team {
  ...TeamInfo
  players {
    ...PlayerInfoWithProjections
  }
}
    ${TeamInfoFragmentDoc}
${PlayerInfoWithProjectionsFragmentDoc}`;
/**
 * Used by both market subscriptions. The line fields are written out in another order than in
 * PlayerProjection, which makes no difference to the data but makes a missing field easy to
 * overlook when the two are compared. playerId sits outside markets and is the link to the player
 * whose lines change.
 */
export const PlayerMarketDataFragmentDoc = gql`
    fragment PlayerMarketData on PlayerMarket {
  playerId
  markets {
    key
    marketId
    order
    name
    value
    label
    type
    nonRegularPercentage
    nonRegularValue
    allowedOptions {
      marketOptionId
      outcome
    }
    marketStatus
    isLive
    currentValue
  }
}
    `;
/**
 * Both lists are made of objects and not of strings: a jurisdiction is wrapped in symbol, and a
 * position filter has separate position, label and description. Comparing a state with the
 * jurisdictions therefore goes through symbol.
 */
export const LeagueConfigsFragmentDoc = gql`
    fragment LeagueConfigs on LeagueConfig {
  league
  playerProfileBackgroundColor
  icon
  enabled
  label
  order
  jurisdictions {
    symbol
  }
  positionFilters {
    position
    label
    positionDescription
  }
}
    `;
/**
 * Stands below PlayerProjection and PlayerInfo because it interpolates both as the module loads.
 * The currentValue at the top is the pick's own; another one comes in through the projection
 * fragment. They sit at different depths, so they don't collide in the result.
 */
export const PickInfoFragmentDoc = gql`
    fragment PickInfo on PickOutput {
  currentValue
  eventDate
  eventId
  eventStatus
  league
  outcome
  projection {
    ...PlayerProjection
  }
  sport
  teamId
  teamName
  result
  voidType
  player {
    ...PlayerInfo
  }
}
    ${PlayerProjectionFragmentDoc}
${PlayerInfoFragmentDoc}`;
/**
 * The picks combine PickInfo with two colours that are selected right here, so a pick that was
 * read through another PickInfo spread wouldn't have them. PickInfo brings the player and line
 * definitions with it, which is why just two interpolations are needed. The details query, the
 * settlement subscription and the shared entries all rest on this fragment, so a field added here
 * makes each of them larger.
 */
export const EntryDetailsFragmentDoc = gql`
    fragment EntryDetails on EntryOutput {
  id
  toWin
  initialToWin
  status
  result
  reasonCode
  reasonText
  state
  amount
  initialAmount
  createdDate
  settlementDate
  currency
  initialMultiplier
  multiplier
  userId
  gameMode
  gameType
  winningDynamicMultiplier {
    numberOfPicks
    winningPicks
    multiplier
    toWin
  }
  dynamicMultipliers {
    numberOfPicks
    winningPicks
    multiplier
    toWin
  }
  boostedMultipliers {
    ...BoostedMultipliers
  }
  picks {
    ...PickInfo
    teamColor
    secondaryTeamColor
  }
  canBeCanceled
  cancelTimeFrame
  edgeCombos
}
    ${BoostedMultipliersFragmentDoc}
${PickInfoFragmentDoc}`;
/**
 * Wraps EntryDetails, so a shared entry includes the same fields as the owner's view, userId,
 * amounts and cancelling fields among them. Removing one for shared entries needs a fragment of
 * its own, because a change to EntryDetails would affect the owner's view as well.
 */
export const SharedEntryInfoFragmentDoc = gql`
    fragment SharedEntryInfo on SharedEntry {
  id
  title
  description
  logo
  headerImage
  entry {
    ...EntryDetails
  }
}
    ${EntryDetailsFragmentDoc}`;
/**
 * Shared by the pools query and the pool subscription, which keeps the loaded state and its
 * updates in the same form. The id on the pool and the id on each entry are both needed to match
 * rows between the two.
 */
export const PoolDetailsFragmentDoc = gql`
    fragment PoolDetails on Pool {
  id
  status
  numberOfPicks
  entries {
    id
    username
    userExperienceLevel
    numberOfWinningPicks
    numberOfNonVoidPicks
    rank
    p2pPoints
    status
    result
    count
  }
}
    `;
/**
 * The variable is typed Entry!, so it has to be an object. The answer is the short EntryInfo form;
 * picks and currency aren't in it and have to be kept from the input or queried afterwards.
 */
export const CreateEntryDocument = gql`
    mutation CreateEntry($entry: Entry!) {
  createEntry(entry: $entry) {
    ...EntryInfo
  }
}
    ${EntryInfoFragmentDoc}`;

/**
 * Rendering sends nothing. The hook returns a pair of state and execute function, and the request
 * goes out when that function is called with { entry }. Each call is a new request, so a button
 * has to be blocked while one is under way if a second entry isn't wanted.
 */
export function useCreateEntryMutation() {
  return Urql.useMutation<CreateEntryMutation, CreateEntryMutationVariables>(CreateEntryDocument);
};
/**
 * Asks for the nested error because a refusal is reported inside the result. Unlike
 * EntryValidationResult, it doesn't select restrictedPlayerIdPairs, which its ApiError type leaves
 * out too.
 */
export const CancelEntryDocument = gql`
    mutation CancelEntry($id: String!) {
  cancelEntry(id: $id) {
    id
    status
    error {
      code
      key
      type
      message
    }
  }
}
    `;

/**
 * The promise from the execute function resolves for failures as well, with the error inside the
 * result, so a catch block isn't where they arrive. Look at the result's error first and then at
 * cancelEntry.error.
 */
export function useCancelEntryMutation() {
  return Urql.useMutation<CancelEntryMutation, CancelEntryMutationVariables>(CancelEntryDocument);
};
/**
 * Selects EntryInfo for an entry that exists already. Keeping it on the same fragment as
 * CreateEntry means that a field added for the one appears in the other.
 */
export const GetEntryStatusDocument = gql`
    query GetEntryStatus($id: String!) {
  getEntry(id: $id) {
    ...EntryInfo
  }
}
    ${EntryInfoFragmentDoc}`;

/**
 * variables stays in the options and is required by their type, so an id has to be given even
 * while the query is paused. Components that don't know it yet pass a placeholder together with
 * pause: true.
 */
export function useGetEntryStatusQuery(options: Omit<Urql.UseQueryArgs<GetEntryStatusQueryVariables>, 'query'>) {
  // options is spread after query, so a query property in it would win at run time. The Omit in
  // the parameter type is what keeps typed callers from passing one. The other query hooks are
  // built the same way.
  return Urql.useQuery<GetEntryStatusQuery, GetEntryStatusQueryVariables>({ query: GetEntryStatusDocument, ...options });
};
/**
 * The wide counterpart of GetEntryStatus on the same root field. Choose it when the picks,
 * multipliers or cancelling fields are needed; otherwise the short one transfers far less.
 */
export const GetEntryDetailsDocument = gql`
    query GetEntryDetails($id: String!) {
  getEntry(id: $id) {
    ...EntryDetails
  }
}
    ${EntryDetailsFragmentDoc}`;

/**
 * Runs when the component mounts and again when the id changes, unless it is paused. The result is
 * a snapshot: NotifyOnSettledEntryOrPick delivers the same shape for later changes, and the caller
 * has to put the two together.
 */
export function useGetEntryDetailsQuery(options: Omit<Urql.UseQueryArgs<GetEntryDetailsQueryVariables>, 'query'>) {
  return Urql.useQuery<GetEntryDetailsQuery, GetEntryDetailsQueryVariables>({ query: GetEntryDetailsDocument, ...options });
};
/**
 * content is the list, and the counters sit beside it, so the selection has two levels before an
 * entry is reached. $filter has no exclamation mark and may be left out, whereas $pageable must be
 * sent.
 */
export const GetFilteredEntriesByPageDocument = gql`
    query GetFilteredEntriesByPage($pageable: PageableInput!, $filter: EntryFilteringCriteria) {
  getFilteredEntriesByPage(pageable: $pageable, filter: $filter) {
    content {
      ...EntryListDetails
    }
    currentPage
    totalPages
    totalItems
  }
}
    ${EntryListDetailsFragmentDoc}`;

/**
 * urql compares variables by their content, so a new object literal with the same page and filter
 * in each render doesn't cause another request. A changed page does, and its result holds that
 * page alone: collecting pages into a longer list is up to the caller.
 */
export function useGetFilteredEntriesByPageQuery(options: Omit<Urql.UseQueryArgs<GetFilteredEntriesByPageQueryVariables>, 'query'>) {
  return Urql.useQuery<GetFilteredEntriesByPageQuery, GetFilteredEntriesByPageQueryVariables>({ query: GetFilteredEntriesByPageDocument, ...options });
};
/**
 * The root field may report a settled entry or one of its picks, as its name has it, but the
 * selection is the whole entry in either case. A receiver therefore can't tell from the payload's
 * form what has changed and has to compare fields.
 */
export const NotifyOnSettledEntryOrPickDocument = gql`
    subscription NotifyOnSettledEntryOrPick($id: String!) {
  notifyOnSettledEntryOrPick(id: $id) {
    ...EntryDetails
  }
}
    ${EntryDetailsFragmentDoc}`;

/**
 * Without a handler, data is the latest event. With one, urql calls it with the value it returned
 * before and the new event, and data becomes its return value, typed TData. The previous value is
 * undefined on the first event, so the handler needs a starting value. TData defaults to the event
 * type, which suits the case without a handler.
 */
export function useNotifyOnSettledEntryOrPickSubscription<TData = NotifyOnSettledEntryOrPickSubscription>(options: Omit<Urql.UseSubscriptionArgs<NotifyOnSettledEntryOrPickSubscriptionVariables>, 'query'>, handler?: Urql.SubscriptionHandler<NotifyOnSettledEntryOrPickSubscription, TData>) {
  // The type arguments of useSubscription go event, result, variables, while useQuery takes data
  // and variables. Copying a query hook into a subscription hook without moving them gives a wrong
  // type for data.
  return Urql.useSubscription<NotifyOnSettledEntryOrPickSubscription, TData, NotifyOnSettledEntryOrPickSubscriptionVariables>({ query: NotifyOnSettledEntryOrPickDocument, ...options }, handler);
};
/**
 * The variables and the arguments have different names: $rulesIds goes to entryRulesIds and $entry
 * to entryValidation. Callers use the names of the variables. The type [String!]! refuses a null
 * list as well as a null inside it.
 */
export const ValidateEntryWithRulesDocument = gql`
    query ValidateEntryWithRules($rulesIds: [String!]!, $entry: EntryValidation!) {
  validateEntryOnEntryRules(entryRulesIds: $rulesIds, entryValidation: $entry) {
    ...EntryValidationResult
  }
}
    ${EntryValidationResultFragmentDoc}`;

/**
 * The order of the ids is part of the variables, so ['a', 'b'] and ['b', 'a'] count as two
 * requests. Keep the order stable between renders to avoid asking again for the same answer.
 */
export function useValidateEntryWithRulesQuery(options: Omit<Urql.UseQueryArgs<ValidateEntryWithRulesQueryVariables>, 'query'>) {
  return Urql.useQuery<ValidateEntryWithRulesQuery, ValidateEntryWithRulesQueryVariables>({ query: ValidateEntryWithRulesDocument, ...options });
};
/**
 * Returns one EntryValidationResult. It takes the same EntryValidation input as the query with
 * rules, so a slip can be checked by either without being converted.
 */
export const ValidateEntryDocument = gql`
    query ValidateEntry($entry: EntryValidation!) {
  validateEntry(entryValidation: $entry) {
    ...EntryValidationResult
  }
}
    ${EntryValidationResultFragmentDoc}`;

/**
 * A query and not a mutation, so it is sent by rendering: each change of amount or picks makes new
 * variables and another request. Pause it while there is nothing to check, and slow down typed
 * amounts before they reach the variables if a request for each digit isn't wanted.
 */
export function useValidateEntryQuery(options: Omit<Urql.UseQueryArgs<ValidateEntryQueryVariables>, 'query'>) {
  return Urql.useQuery<ValidateEntryQuery, ValidateEntryQueryVariables>({ query: ValidateEntryDocument, ...options });
};
/**
 * Teams and players are requested in inline fragments, since each belongs to two of the four
 * kinds. A kind that had no inline fragment here would still come back, but with the shared fields
 * alone and nobody in it. The definitions of all spread fragments follow after the body.
 */
export const LeagueUpcomingEventsDocument = gql`
    query LeagueUpcomingEvents($league: League!) {
  getUpcomingEventsV2(league: $league) {
    ...EventInfoData
    ... on TeamTournamentEvent {
      teams {
        ...TeamInfoWithPlayers
      }
    }
    ... on TeamVersusEvent {
      teams {
        ...TeamInfoWithPlayers
      }
    }
    ... on IndividualTournamentEvent {
      players {
        ...PlayerInfoWithProjections
      }
    }
    ... on IndividualVersusEvent {
      players {
        ...PlayerInfoWithProjections
      }
    }
  }
}
    ${EventInfoDataFragmentDoc}
${TeamInfoWithPlayersFragmentDoc}
${PlayerInfoWithProjectionsFragmentDoc}`;

/**
 * Returns urql's pair of result and refetch function. The sections use both: one unpacks the pair
 * and refetches with network-only after a reconnect, and another hands the whole pair to toQuery.
 * Changing the league changes the variables and so starts another request without a refetch.
 */
export function useLeagueUpcomingEventsQuery(options: Omit<Urql.UseQueryArgs<LeagueUpcomingEventsQueryVariables>, 'query'>) {
  return Urql.useQuery<LeagueUpcomingEventsQuery, LeagueUpcomingEventsQueryVariables>({ query: LeagueUpcomingEventsDocument, ...options });
};
export const UpcomingEventsConditionalWithPlayersDocument = gql`
    query UpcomingEventsConditionalWithPlayers($league: League!, $withPlayers: Boolean!) {
  getUpcomingEventsV2(league: $league) {
    ...EventInfoData
    ... on TeamTournamentEvent {
      teams {
        ...TeamInfo
      }
    }
    ... on TeamVersusEvent {
      teams {
        ...TeamInfo
      }
    }
    ... on IndividualTournamentEvent {
      players @include(if: $withPlayers) {
        ...PlayerInfoWithProjections
      }
    }
    ... on IndividualVersusEvent {
      players @include(if: $withPlayers) {
        ...PlayerInfoWithProjections
      }
    }
  }
}
    ${EventInfoDataFragmentDoc}
${TeamInfoFragmentDoc}
${PlayerInfoWithProjectionsFragmentDoc}`;

/**
 * Both variables are needed in each call. Switching withPlayers from false to true is a different
 * request, so the events are loaded again in full and not topped up with the missing players.
 */
export function useUpcomingEventsConditionalWithPlayersQuery(options: Omit<Urql.UseQueryArgs<UpcomingEventsConditionalWithPlayersQueryVariables>, 'query'>) {
  return Urql.useQuery<UpcomingEventsConditionalWithPlayersQuery, UpcomingEventsConditionalWithPlayersQueryVariables>({ query: UpcomingEventsConditionalWithPlayersDocument, ...options });
};
/**
 * Leaves out the league argument altogether, where the other operations on getUpcomingEventsV2
 * pass one. id and league are selected without inline fragments because the four kinds have them
 * in common, and no fragment has to be interpolated.
 */
export const AllLeaguesUpcomingEventsDocument = gql`
    query AllLeaguesUpcomingEvents {
  getUpcomingEventsV2 {
    id
    league
  }
}
    `;

/**
 * The options may be omitted, since there are no variables to give. Spreading undefined into an
 * object adds nothing, so the call then has the query alone.
 */
export function useAllLeaguesUpcomingEventsQuery(options?: Omit<Urql.UseQueryArgs<AllLeaguesUpcomingEventsQueryVariables>, 'query'>) {
  return Urql.useQuery<AllLeaguesUpcomingEventsQuery, AllLeaguesUpcomingEventsQueryVariables>({ query: AllLeaguesUpcomingEventsDocument, ...options });
};
/**
 * Same selection as EventsInfo on another root field. The body is repeated, not shared, so a field
 * wanted in both has to be added twice unless it goes into one of the fragments.
 */
export const UpcomingEventsInfoDocument = gql`
    query UpcomingEventsInfo($ids: [String!]!) {
  getUpcomingEventsByIdsV2(ids: $ids) {
    ...EventInfoData
    ... on TeamTournamentEvent {
      teams {
        ...TeamInfoWithPlayers
      }
    }
    ... on TeamVersusEvent {
      teams {
        ...TeamInfoWithPlayers
      }
    }
    ... on IndividualTournamentEvent {
      players {
        ...PlayerInfoWithProjections
      }
    }
    ... on IndividualVersusEvent {
      players {
        ...PlayerInfoWithProjections
      }
    }
  }
}
    ${EventInfoDataFragmentDoc}
${TeamInfoWithPlayersFragmentDoc}
${PlayerInfoWithProjectionsFragmentDoc}`;

/**
 * An empty list of ids is a valid variable and still sends a request. Pause the query when there
 * are no ids if that request isn't wanted.
 */
export function useUpcomingEventsInfoQuery(options: Omit<Urql.UseQueryArgs<UpcomingEventsInfoQueryVariables>, 'query'>) {
  return Urql.useQuery<UpcomingEventsInfoQuery, UpcomingEventsInfoQueryVariables>({ query: UpcomingEventsInfoDocument, ...options });
};
/**
 * Takes ids from getEventsByIdsV2, which isn't limited to upcoming events by its name, unlike the
 * field of UpcomingEventsInfo. Whatever the two fields leave out, both return events in the same
 * form with teams, players and lines.
 */
export const EventsInfoDocument = gql`
    query EventsInfo($ids: [String!]!) {
  getEventsByIdsV2(ids: $ids) {
    ...EventInfoData
    ... on TeamTournamentEvent {
      teams {
        ...TeamInfoWithPlayers
      }
    }
    ... on TeamVersusEvent {
      teams {
        ...TeamInfoWithPlayers
      }
    }
    ... on IndividualTournamentEvent {
      players {
        ...PlayerInfoWithProjections
      }
    }
    ... on IndividualVersusEvent {
      players {
        ...PlayerInfoWithProjections
      }
    }
  }
}
    ${EventInfoDataFragmentDoc}
${TeamInfoWithPlayersFragmentDoc}
${PlayerInfoWithProjectionsFragmentDoc}`;

/**
 * Ids that are collected from picks may repeat or change order between renders, and each variation
 * counts as different variables. Removing duplicates and sorting them first keeps one request for
 * one set.
 */
export function useEventsInfoQuery(options: Omit<Urql.UseQueryArgs<EventsInfoQueryVariables>, 'query'>) {
  return Urql.useQuery<EventsInfoQuery, EventsInfoQueryVariables>({ query: EventsInfoDocument, ...options });
};
/**
 * The single-event counterpart of EventsInfo, with id in place of ids and one object in place of a
 * list. EventInfo asks the same field without players and is the cheaper choice when the line-up
 * isn't shown.
 */
export const EventInfoWithPlayersDocument = gql`
    query EventInfoWithPlayers($id: String!) {
  getEventByIdV2(id: $id) {
    ...EventInfoData
    ... on TeamTournamentEvent {
      teams {
        ...TeamInfoWithPlayers
      }
    }
    ... on TeamVersusEvent {
      teams {
        ...TeamInfoWithPlayers
      }
    }
    ... on IndividualTournamentEvent {
      players {
        ...PlayerInfoWithProjections
      }
    }
    ... on IndividualVersusEvent {
      players {
        ...PlayerInfoWithProjections
      }
    }
  }
}
    ${EventInfoDataFragmentDoc}
${TeamInfoWithPlayersFragmentDoc}
${PlayerInfoWithProjectionsFragmentDoc}`;

/**
 * Loads one event with all its lines as they are at that moment. Later changes come through the
 * market subscriptions, which identify lines by player and market id and not by event, so keep the
 * queried event to merge them into.
 */
export function useEventInfoWithPlayersQuery(options: Omit<Urql.UseQueryArgs<EventInfoWithPlayersQueryVariables>, 'query'>) {
  return Urql.useQuery<EventInfoWithPlayersQuery, EventInfoWithPlayersQueryVariables>({ query: EventInfoWithPlayersDocument, ...options });
};
/**
 * One subscription for several events. The payload is the list from PlayerMarketData and holds no
 * team or event fields, so it can't be used without events that were loaded before.
 */
export const NotifyOnMarketForEventsDocument = gql`
    subscription NotifyOnMarketForEvents($eventIds: [String!]!) {
  notifyOnMarketForEvents(eventIds: $eventIds) {
    ...PlayerMarketData
  }
}
    ${PlayerMarketDataFragmentDoc}`;

/**
 * An event carries just the markets that it reports, so a component that shows data as it comes
 * sees the latest batch and loses the earlier ones. Use the handler, or write each batch to a
 * store, to keep a complete picture.
 */
export function useNotifyOnMarketForEventsSubscription<TData = NotifyOnMarketForEventsSubscription>(options: Omit<Urql.UseSubscriptionArgs<NotifyOnMarketForEventsSubscriptionVariables>, 'query'>, handler?: Urql.SubscriptionHandler<NotifyOnMarketForEventsSubscription, TData>) {
  // Passes the handler as the second argument of useSubscription, outside the options; put into
  // the options object it would be ignored. A handler that isn't given is simply undefined there,
  // and data then follows the events.
  return Urql.useSubscription<NotifyOnMarketForEventsSubscription, TData, NotifyOnMarketForEventsSubscriptionVariables>({ query: NotifyOnMarketForEventsDocument, ...options }, handler);
};
/**
 * Has inline fragments for the two team kinds alone. The individual kinds need none, because all
 * that is wanted from them is in EventInfoData already.
 */
export const EventInfoDocument = gql`
    query EventInfo($id: String!) {
  getEventByIdV2(id: $id) {
    ...EventInfoData
    ... on TeamTournamentEvent {
      teams {
        ...TeamInfo
      }
    }
    ... on TeamVersusEvent {
      teams {
        ...TeamInfo
      }
    }
  }
}
    ${EventInfoDataFragmentDoc}
${TeamInfoFragmentDoc}`;

/**
 * Its result and that of EventInfoWithPlayers come from the same root field but belong to
 * different operations. Asking for this one first doesn't spare the wider request later.
 */
export function useEventInfoQuery(options: Omit<Urql.UseQueryArgs<EventInfoQueryVariables>, 'query'>) {
  return Urql.useQuery<EventInfoQuery, EventInfoQueryVariables>({ query: EventInfoDocument, ...options });
};
/**
 * The selection of EventInfo applied to a league's list. It has no flag, which makes it the plain
 * choice where players are never needed; a list that sometimes needs them uses
 * UpcomingEventsConditionalWithPlayers.
 */
export const EventInfoWithoutPlayersDocument = gql`
    query EventInfoWithoutPlayers($league: League!) {
  getUpcomingEventsV2(league: $league) {
    ...EventInfoData
    ... on TeamTournamentEvent {
      teams {
        ...TeamInfo
      }
    }
    ... on TeamVersusEvent {
      teams {
        ...TeamInfo
      }
    }
  }
}
    ${EventInfoDataFragmentDoc}
${TeamInfoFragmentDoc}`;

/**
 * Takes the league like useLeagueUpcomingEventsQuery and gives events under the same key, but code
 * that then reads players from a team fails to compile, as that type has no such field.
 */
export function useEventInfoWithoutPlayersQuery(options: Omit<Urql.UseQueryArgs<EventInfoWithoutPlayersQueryVariables>, 'query'>) {
  return Urql.useQuery<EventInfoWithoutPlayersQuery, EventInfoWithoutPlayersQueryVariables>({ query: EventInfoWithoutPlayersDocument, ...options });
};
/**
 * Takes no variables, so the answer can't be limited to a league from here; that has to be done on
 * the result. The selection is the one used for full events elsewhere in the module, so the
 * helpers for events apply to it.
 */
export const TopTenPlayersDataDocument = gql`
    query TopTenPlayersData {
  getTopTenPlayersData {
    ...EventInfoData
    ... on TeamTournamentEvent {
      teams {
        ...TeamInfoWithPlayers
      }
    }
    ... on TeamVersusEvent {
      teams {
        ...TeamInfoWithPlayers
      }
    }
    ... on IndividualTournamentEvent {
      players {
        ...PlayerInfoWithProjections
      }
    }
    ... on IndividualVersusEvent {
      players {
        ...PlayerInfoWithProjections
      }
    }
  }
}
    ${EventInfoDataFragmentDoc}
${TeamInfoWithPlayersFragmentDoc}
${PlayerInfoWithProjectionsFragmentDoc}`;

/**
 * With no variables to change, a mounted component asks once; a later refresh needs the refetch
 * function or another request policy. The lobby query can load the same part together with others,
 * so using both on one screen fetches it twice.
 */
export function useTopTenPlayersDataQuery(options?: Omit<Urql.UseQueryArgs<TopTenPlayersDataQueryVariables>, 'query'>) {
  return Urql.useQuery<TopTenPlayersDataQuery, TopTenPlayersDataQueryVariables>({ query: TopTenPlayersDataDocument, ...options });
};
/**
 * Differs from TopTenPlayersData in the operation and the root field, not in the selection. The
 * lobby query names this part in its skipTrendingPlayers flag, which is where the two names meet.
 */
export const LobbyTrendingEventsDocument = gql`
    query LobbyTrendingEvents {
  getUpcomingLobbyEventsV2 {
    ...EventInfoData
    ... on TeamTournamentEvent {
      teams {
        ...TeamInfoWithPlayers
      }
    }
    ... on TeamVersusEvent {
      teams {
        ...TeamInfoWithPlayers
      }
    }
    ... on IndividualTournamentEvent {
      players {
        ...PlayerInfoWithProjections
      }
    }
    ... on IndividualVersusEvent {
      players {
        ...PlayerInfoWithProjections
      }
    }
  }
}
    ${EventInfoDataFragmentDoc}
${TeamInfoWithPlayersFragmentDoc}
${PlayerInfoWithProjectionsFragmentDoc}`;

/**
 * Can be called without arguments; options then serve to pause the query or to set its request
 * policy.
 */
export function useLobbyTrendingEventsQuery(options?: Omit<Urql.UseQueryArgs<LobbyTrendingEventsQueryVariables>, 'query'>) {
  return Urql.useQuery<LobbyTrendingEventsQuery, LobbyTrendingEventsQueryVariables>({ query: LobbyTrendingEventsDocument, ...options });
};
/**
 * simulateEvent returns a Boolean, so there is no selection after it. It is declared as a query,
 * and the two steps are Int!, which rules out fractions and null.
 */
export const SimulateEventDocument = gql`
    query SimulateEvent($playsStep: Int!, $timeStep: Int!) {
  simulateEvent(playsStep: $playsStep, timeStep: $timeStep)
}
    `;

/**
 * As a query hook it sends its request when the component renders for the first time, not on a
 * press. To start it by hand, pass pause: true and call the returned refetch function. A repeated
 * call with equal steps may be answered by a cache unless the request policy is network-only.
 */
export function useSimulateEventQuery(options: Omit<Urql.UseQueryArgs<SimulateEventQueryVariables>, 'query'>) {
  return Urql.useQuery<SimulateEventQuery, SimulateEventQueryVariables>({ query: SimulateEventDocument, ...options });
};
/**
 * The version for one event. It spreads the same fragment as the plural one, so the two can't
 * drift apart in their fields.
 */
export const NotifyOnMarketForEventDocument = gql`
    subscription NotifyOnMarketForEvent($eventId: String!) {
  notifyOnMarketForEvent(eventId: $eventId) {
    ...PlayerMarketData
  }
}
    ${PlayerMarketDataFragmentDoc}`;

/**
 * Follows one event for as long as the component is mounted; a new eventId ends the old
 * subscription and begins another. The value that a handler has built up may hold markets of the
 * event before, so a handler that collects needs to know when the event has changed.
 */
export function useNotifyOnMarketForEventSubscription<TData = NotifyOnMarketForEventSubscription>(options: Omit<Urql.UseSubscriptionArgs<NotifyOnMarketForEventSubscriptionVariables>, 'query'>, handler?: Urql.SubscriptionHandler<NotifyOnMarketForEventSubscription, TData>) {
  return Urql.useSubscription<NotifyOnMarketForEventSubscription, TData, NotifyOnMarketForEventSubscriptionVariables>({ query: NotifyOnMarketForEventDocument, ...options }, handler);
};
export const GetLobbyContentDocument = gql`
    query GetLobbyContent($userId: String!, $skipTopTen: Boolean!, $skipTrendingPlayers: Boolean!, $skipSharedEntries: Boolean!, $skipFavorites: Boolean!) {
  getTopTenPlayersData @skip(if: $skipTopTen) {
    ...EventInfoData
    ... on TeamTournamentEvent {
      teams {
        ...TeamInfoWithPlayers
      }
    }
    ... on TeamVersusEvent {
      teams {
        ...TeamInfoWithPlayers
      }
    }
    ... on IndividualTournamentEvent {
      players {
        ...PlayerInfoWithProjections
      }
    }
    ... on IndividualVersusEvent {
      players {
        ...PlayerInfoWithProjections
      }
    }
  }
  getUpcomingLobbyEventsV2 @skip(if: $skipTrendingPlayers) {
    ...EventInfoData
    ... on TeamTournamentEvent {
      teams {
        ...TeamInfoWithPlayers
      }
    }
    ... on TeamVersusEvent {
      teams {
        ...TeamInfoWithPlayers
      }
    }
    ... on IndividualTournamentEvent {
      players {
        ...PlayerInfoWithProjections
      }
    }
    ... on IndividualVersusEvent {
      players {
        ...PlayerInfoWithProjections
      }
    }
  }
  getSharedEntries @skip(if: $skipSharedEntries) {
    ...SharedEntryInfo
  }
  getUpcomingFavoritePlayerEventsV2(userId: $userId) @skip(if: $skipFavorites) {
    ...EventInfoData
    ... on TeamTournamentEvent {
      teams {
        ...TeamInfoWithPlayers
      }
    }
    ... on TeamVersusEvent {
      teams {
        ...TeamInfoWithPlayers
      }
    }
    ... on IndividualTournamentEvent {
      players {
        ...PlayerInfoWithProjections
      }
    }
    ... on IndividualVersusEvent {
      players {
        ...PlayerInfoWithProjections
      }
    }
  }
}
    ${EventInfoDataFragmentDoc}
${TeamInfoWithPlayersFragmentDoc}
${PlayerInfoWithProjectionsFragmentDoc}
${SharedEntryInfoFragmentDoc}`;

/**
 * All five variables are needed, and changing a single flag makes a new request that loads every
 * part that isn't skipped, not just the one switched on. The result arrives as a whole, so the
 * slowest part holds back the others unless the server streams them.
 */
export function useGetLobbyContentQuery(options: Omit<Urql.UseQueryArgs<GetLobbyContentQueryVariables>, 'query'>) {
  return Urql.useQuery<GetLobbyContentQuery, GetLobbyContentQueryVariables>({ query: GetLobbyContentDocument, ...options });
};
/**
 * Returns scalars, so there are no braces after the field and no fragment. Nothing in the result
 * tells whose favourites they are; the user id in the variables does.
 */
export const GetFavoritePlayerIdsDocument = gql`
    query GetFavoritePlayerIds($userId: String!) {
  getFavoritePlayerIds(userId: $userId)
}
    `;

/**
 * The user id is part of the request's identity, so results of different users aren't mixed. Pause
 * the query while nobody is signed in, since userId has to be a string.
 */
export function useGetFavoritePlayerIdsQuery(options: Omit<Urql.UseQueryArgs<GetFavoritePlayerIdsQueryVariables>, 'query'>) {
  return Urql.useQuery<GetFavoritePlayerIdsQuery, GetFavoritePlayerIdsQueryVariables>({ query: GetFavoritePlayerIdsDocument, ...options });
};
/**
 * The field takes the user and the player and answers with a list of ids, not with the player that
 * was added. The caller can compare the list with its own to see whether the id is in it.
 */
export const AddFavoritePlayerForUserDocument = gql`
    mutation AddFavoritePlayerForUser($userId: String!, $playerId: String!) {
  addFavoritePlayerForUser(userId: $userId, playerId: $playerId)
}
    `;

/**
 * The variables go to the execute function and not to the hook, so one hook in a list can serve
 * all players: call it with a different playerId each time.
 */
export function useAddFavoritePlayerForUserMutation() {
  return Urql.useMutation<AddFavoritePlayerForUserMutation, AddFavoritePlayerForUserMutationVariables>(AddFavoritePlayerForUserDocument);
};
/**
 * Mirrors the mutation that adds a favourite, with the same arguments and the same form of answer,
 * so the code that takes in the new list can be the same for both.
 */
export const RemoveFavoritePlayerForUserDocument = gql`
    mutation RemoveFavoritePlayerForUser($userId: String!, $playerId: String!) {
  removeFavoritePlayerForUser(userId: $userId, playerId: $playerId)
}
    `;

/**
 * State and execute function are separate from those of the adding hook. A component that lets a
 * user do both has two fetching flags to watch, and quick presses in both directions may be
 * answered in another order than they were sent.
 */
export function useRemoveFavoritePlayerForUserMutation() {
  return Urql.useMutation<RemoveFavoritePlayerForUserMutation, RemoveFavoritePlayerForUserMutationVariables>(RemoveFavoritePlayerForUserDocument);
};
/**
 * The operation's name begins with a small letter in the document, while the TypeScript names
 * begin with a capital. Anything that finds operations by name, such as a mock or a log filter,
 * has to use getAllLeaguesConfigs as it is written here.
 */
export const GetAllLeaguesConfigsDocument = gql`
    query getAllLeaguesConfigs {
  getLeagueConfigs {
    ...LeagueConfigs
  }
}
    ${LeagueConfigsFragmentDoc}`;

/**
 * Fetches the configurations of all leagues at once, so choosing a league on a screen needs no
 * further request, just a search in the list by league.
 */
export function useGetAllLeaguesConfigsQuery(options?: Omit<Urql.UseQueryArgs<GetAllLeaguesConfigsQueryVariables>, 'query'>) {
  return Urql.useQuery<GetAllLeaguesConfigsQuery, GetAllLeaguesConfigsQueryVariables>({ query: GetAllLeaguesConfigsDocument, ...options });
};
/**
 * The operation is called GetFeaturedEntries but reads getSharedEntries, and the result is found
 * under that field name. The lobby query has the same field behind skipSharedEntries.
 */
export const GetFeaturedEntriesDocument = gql`
    query GetFeaturedEntries {
  getSharedEntries {
    ...SharedEntryInfo
  }
}
    ${SharedEntryInfoFragmentDoc}`;

/**
 * The result includes complete entries with all their picks. A preview that shows title and
 * picture receives that too, because the selection is fixed in the document.
 */
export function useGetFeaturedEntriesQuery(options?: Omit<Urql.UseQueryArgs<GetFeaturedEntriesQueryVariables>, 'query'>) {
  return Urql.useQuery<GetFeaturedEntriesQuery, GetFeaturedEntriesQueryVariables>({ query: GetFeaturedEntriesDocument, ...options });
};
/**
 * Asks for the id alone. The name of the operation and the name of the field differ, so
 * data.createSharedEntry is the key to read.
 */
export const CreateShareableEntryDocument = gql`
    mutation CreateShareableEntry($entryId: String!) {
  createSharedEntry(entryId: $entryId) {
    id
  }
}
    `;

/**
 * Takes { entryId } when it is executed. The promise gives the new id directly, which lets a press
 * handler go on with it without waiting for a render to deliver the state.
 */
export function useCreateShareableEntryMutation() {
  return Urql.useMutation<CreateShareableEntryMutation, CreateShareableEntryMutationVariables>(CreateShareableEntryDocument);
};
/**
 * Loads one shared entry with the same fragment as the featured list, so a component made for an
 * element of that list can show it unchanged.
 */
export const GetSharedEntryDocument = gql`
    query GetSharedEntry($id: String!) {
  getSharedEntry(id: $id) {
    ...SharedEntryInfo
  }
}
    ${SharedEntryInfoFragmentDoc}`;

/**
 * The id usually reaches a screen from outside, so allow for an answer of null after loading has
 * ended and don't take it for a request that is still running: fetching tells the two apart.
 */
export function useGetSharedEntryQuery(options: Omit<Urql.UseQueryArgs<GetSharedEntryQueryVariables>, 'query'>) {
  return Urql.useQuery<GetSharedEntryQuery, GetSharedEntryQueryVariables>({ query: GetSharedEntryDocument, ...options });
};
/**
 * The variable is called entryId here but id in the subscription for pool updates, so the two sets
 * of variables can't be shared as one object.
 */
export const GetPoolsByEntryIdDocument = gql`
    query GetPoolsByEntryId($entryId: String!) {
  getPoolsByEntryId(entryId: $entryId) {
    ...PoolDetails
  }
}
    ${PoolDetailsFragmentDoc}`;

/**
 * Gives the pools as they are when the request is answered. Entries and ranks may change
 * afterwards, and NotifyOnUpdatedPoolEntry sends pools of the same shape for that.
 */
export function useGetPoolsByEntryIdQuery(options: Omit<Urql.UseQueryArgs<GetPoolsByEntryIdQueryVariables>, 'query'>) {
  return Urql.useQuery<GetPoolsByEntryIdQuery, GetPoolsByEntryIdQueryVariables>({ query: GetPoolsByEntryIdDocument, ...options });
};
/**
 * Selects whole pools through PoolDetails, not single changed entries. A pool from an event can
 * therefore replace the one with the same id, entries included.
 */
export const NotifyOnUpdatedPoolEntryDocument = gql`
    subscription NotifyOnUpdatedPoolEntry($id: String!) {
  notifyOnUpdatedPoolEntry(id: $id) {
    ...PoolDetails
  }
}
    ${PoolDetailsFragmentDoc}`;

/**
 * The handler sees the previous result and the new event, which is enough to keep pools by id when
 * an event doesn't hold all of them. It has no access to the queried pools, so these have to be
 * combined with its result outside or captured by the handler itself.
 */
export function useNotifyOnUpdatedPoolEntrySubscription<TData = NotifyOnUpdatedPoolEntrySubscription>(options: Omit<Urql.UseSubscriptionArgs<NotifyOnUpdatedPoolEntrySubscriptionVariables>, 'query'>, handler?: Urql.SubscriptionHandler<NotifyOnUpdatedPoolEntrySubscription, TData>) {
  // Here too options follows query in the object, and the three type arguments are in the order of
  // event, result and variables. The event type is what the handler receives, and TData is what
  // the component reads as data.
  return Urql.useSubscription<NotifyOnUpdatedPoolEntrySubscription, TData, NotifyOnUpdatedPoolEntrySubscriptionVariables>({ query: NotifyOnUpdatedPoolEntryDocument, ...options }, handler);
};

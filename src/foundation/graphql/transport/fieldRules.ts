/**
 * What a missing field means. Null: the record is unusable without it. "whole": the list is null if any of its items is unusable.
 * Otherwise the field gets the default `value`, or the value of another `field`.
 */
type Rule = null | "whole" | { value: unknown } | { field: string };

/** The schema's rules for missing fields, by the record's type. */
export const fieldRules: Record<string, Record<string, Rule>> = {
  AllowedOption: {"outcome":null},
  BoostedMultiplier: {"multiplier":null,"numberOfBoostedPicks":null,"numberOfPicks":null},
  DynamicMultiplier: {"multiplier":null,"numberOfPicks":null,"winningPicks":null},
  EntryOutput: {"id":null,"picks":"whole"},
  EntryRulesOutput: {"gameMode":null,"gameType":null,"id":null,"maxNumberOfPicks":null,"minNumberOfPicks":null,"minNumberOfTeams":null},
  EventAttribute: {"key":null},
  IndividualTournamentEvent: {"date":{"value":""},"id":null,"league":null},
  IndividualVersusEvent: {"date":{"value":""},"id":null,"league":null},
  Jurisdiction: {"symbol":null},
  LeagueConfig: {"league":null},
  MaxPicksForType: {"maxPicks":null,"type":null},
  PickOutput: {"eventDate":{"value":""},"eventId":null,"league":null,"outcome":null,"player":{"value":{"id":"","firstName":"","lastName":""}},"projection":{"value":{"type":"REGULAR","key":"","name":"","label":""}}},
  Player: {"firstName":{"value":""},"id":null,"lastName":{"value":""}},
  PlayerAttribute: {"key":null},
  PlayerMarket: {"playerId":null},
  Pool: {"id":null},
  PoolEntry: {"id":null},
  Projection: {"key":null,"label":{"field":"name"},"marketId":null,"name":{"field":"label"},"type":null},
  RemainingPickAmountType: {"count":null,"type":null},
  SharedEntry: {"id":null},
  Team: {"name":{"value":""}},
  TeamTournamentEvent: {"date":{"value":""},"id":null,"league":null,"teams":"whole"},
  TeamVersusEvent: {"date":{"value":""},"id":null,"league":null,"teams":"whole"},
};
import type { EntryValidationResult } from "./picks";

/** The ids of two players whose picks are correlated: allowed together, but with a lower payout. */
export type EdgeCombo = readonly string[];
type Combos = readonly EdgeCombo[];
type WithId = { id: string };

const containsBoth = (combo: EdgeCombo, one: string, other: string) => combo.includes(one) && combo.includes(other);

export const containsEdgeCombos = ({ edgeCombos }: Pick<EntryValidationResult, "edgeCombos">) => !!edgeCombos?.length;

export const getFirstNotAcceptedEdgeCombo = (combos: Combos, accepted: Combos) =>
  combos.find(([one, other]) => !accepted.some((combo) => containsBoth(combo, one, other)));

export const hasNewEdgeCombos = ({ edgeCombos }: Pick<EntryValidationResult, "edgeCombos">, accepted: Combos) =>
  getFirstNotAcceptedEdgeCombo(edgeCombos ?? [], accepted) !== undefined;

export const removeEdgeComboForPlayerIds = <Combo extends EdgeCombo>(
  ids: readonly string[],
  combos: readonly Combo[],
) => combos.filter((combo) => !combo.some((id) => ids.includes(id)));

export const playersHaveEdgeCombo = (combos: Combos, player: WithId | undefined, other: WithId | undefined) =>
  !!player && !!other && combos.some((combo) => containsBoth(combo, player.id, other.id));

/** Puts combos first, with partners side by side. An item in several combos goes with the last of them. */
function sortByEdgeCombos<Item>(items: readonly Item[], combos: Combos, idOf: (item: Item) => string): Item[] {
  const getComboIndex = (item: Item) => combos.map((combo) => combo.includes(idOf(item))).lastIndexOf(true);
  const isInCombo = (item: Item) => getComboIndex(item) !== -1;
  return [
    ...items.filter(isInCombo).sort((one, other) => getComboIndex(one) - getComboIndex(other)),
    ...items.filter((item) => !isInCombo(item)),
  ];
}

export const sortPlayersByEdgeCombos = <Player extends WithId>(players: readonly Player[], combos: Combos) =>
  sortByEdgeCombos(players, combos, ({ id }) => id);

export const sortBetslipItemsByEdgeCombos = <SlipPick extends { player: WithId }>(
  picks: readonly SlipPick[],
  combos: Combos,
) => sortByEdgeCombos(picks, combos, ({ player }) => player.id);

type EntryPick = { player: WithId; teamId: string | null };

/**
 * Sorts an entry's picks of one event: the first team's, the other team's, then combos of players from both teams. Partners are
 * side by side.
 */
export function sortEntryPicksByTeamAndEdgeCombos<Item extends EntryPick>(
  picks: readonly Item[],
  combos: Combos,
): Item[] {
  const firstTeam = picks[0]?.teamId;
  if (!firstTeam) return [...picks];
  const teamOf = (id: string) => picks.find(({ player }) => player.id === id)?.teamId;
  const hasBothTeams = ([one, other]: EdgeCombo) => teamOf(one) !== teamOf(other);
  const idsInMixedCombos = combos.filter(hasBothTeams).flat();
  const idsInTeamCombos = combos.filter((combo) => !hasBothTeams(combo)).flat();

  const indexIn = (ids: string[], { player }: Item) => (ids.includes(player.id) ? ids.indexOf(player.id) : ids.length);
  const byOrderOf = (ids: string[]) => (one: Item, other: Item) => indexIn(ids, one) - indexIn(ids, other);
  const isInMixedCombo = ({ player }: Item) => idsInMixedCombos.includes(player.id);

  const firstTeamPicks = picks.filter(({ teamId }) => teamId === firstTeam);
  const otherTeamPicks = picks.filter(({ teamId }) => teamId !== firstTeam);
  const sortTeamPicks = (teamPicks: Item[]) =>
    teamPicks.filter((pick) => !isInMixedCombo(pick)).sort(byOrderOf(idsInTeamCombos));
  return [
    ...sortTeamPicks(firstTeamPicks),
    ...sortTeamPicks(otherTeamPicks),
    ...[...firstTeamPicks, ...otherTeamPicks].filter(isInMixedCombo).sort(byOrderOf(idsInMixedCombos)),
  ];
}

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
  const comboIndex = (item: Item) => combos.map((combo) => combo.includes(idOf(item))).lastIndexOf(true);
  const isPaired = (item: Item) => comboIndex(item) !== -1;
  return [
    ...items.filter(isPaired).sort((one, other) => comboIndex(one) - comboIndex(other)),
    ...items.filter((item) => !isPaired(item)),
  ];
}

export const sortPlayersByEdgeCombos = <Player extends WithId>(players: readonly Player[], combos: Combos) =>
  sortByEdgeCombos(players, combos, ({ id }) => id);

export const sortBetslipItemsByEdgeCombos = <Pick extends { player: WithId }>(picks: readonly Pick[], combos: Combos) =>
  sortByEdgeCombos(picks, combos, ({ player }) => player.id);

type EntryPick = { player: WithId; teamId: string | null };

/** Orders an entry's picks of one event: the first team's, the other's, then combos across both teams. */
export function sortEntryPicksByTeamAndEdgeCombos<Pick extends EntryPick>(
  picks: readonly Pick[],
  combos: Combos,
): Pick[] {
  const firstTeam = picks[0]?.teamId;
  if (!firstTeam) return [...picks];
  const teamOf = (id: string) => picks.find(({ player }) => player.id === id)?.teamId;
  const isAcross = ([one, other]: EdgeCombo) => teamOf(one) !== teamOf(other);
  const across = combos.filter(isAcross).flat();
  const within = combos.filter((combo) => !isAcross(combo)).flat();

  const indexIn = (ids: string[], { player }: Pick) => (ids.includes(player.id) ? ids.indexOf(player.id) : ids.length);
  const inOrderOf = (ids: string[]) => (one: Pick, other: Pick) => indexIn(ids, one) - indexIn(ids, other);
  const isOfFirstTeam = ({ teamId }: Pick) => teamId === firstTeam;
  const byTeam = [...picks.filter(isOfFirstTeam), ...picks.filter((pick) => !isOfFirstTeam(pick))];
  const [first, second] = [true, false].map((isFirst) =>
    byTeam
      .filter((pick) => isOfFirstTeam(pick) === isFirst && !across.includes(pick.player.id))
      .sort(inOrderOf(within)),
  );
  const joined = byTeam.filter(({ player }) => across.includes(player.id)).sort(inOrderOf(across));
  return [...first, ...second, ...joined];
}

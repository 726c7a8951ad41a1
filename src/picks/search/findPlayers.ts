import { PlayerAttributesType } from "../../foundation/graphql/enumerations";
import { isPGA } from "../../sports/fantasy/leagues";
import { findPlayerAttribute } from "../events/events";
import type { LobbyPlayer } from "../events/players";

/** Converts to lower case without accents, because users don't type them. */
const normalize = (text: string | null | undefined) =>
  (text ?? "")
    .normalize("NFD")
    .replace(/[\u0300-\u036f]/g, "")
    .toLowerCase()
    .trim();

type Candidate = { player: LobbyPlayer; keys: string[] };

export function createCandidate(player: LobbyPlayer): Candidate {
  const { firstName, lastName, position, team, league } = player;
  const country = isPGA(league) ? findPlayerAttribute(player, PlayerAttributesType.CountryCode) : "";
  const keys = [lastName, firstName, `${firstName} ${lastName}`, position, team?.name, country];
  return { player, keys: keys.map(normalize).filter(Boolean) };
}

/**
 * Rates a fuzzy match from 0 to 1: a word of the key must start with the first typed letter, followed by the other
 * letters in order. The closer they are together, the higher the rating.
 */
function getCloseness(key: string, typed: string) {
  const start = key.indexOf(typed.charAt(0));
  if (start > 0 && key[start - 1] !== " ") return 0;
  let end = start - 1;
  for (const letter of typed) {
    end = key.indexOf(letter, end + 1);
    if (end === -1) return 0;
  }
  return typed.length / (end - start + 1);
}

function rate(key: string, typed: string) {
  if (key === typed) return 5;
  if (key.startsWith(typed)) return 4;
  if (key.includes(` ${typed}`)) return 3;
  return key.includes(typed) ? 2 : getCloseness(key, typed);
}

const rateBest = (keys: readonly string[], typed: string) => Math.max(...keys.map((key) => rate(key, typed)));

/** Returns the players that match a query, best first. Each word of the query must match, in any order. */
export function findPlayers(candidates: readonly Candidate[], query: string): LobbyPlayer[] {
  const typed = normalize(query);
  if (!typed) return [];
  const words = typed.split(/\s+/);
  return candidates
    .map(({ player, keys }) => {
      const byWords = Math.min(...words.map((word) => rateBest(keys, word)));
      return { player, rating: Math.max(rateBest(keys, typed), byWords) };
    })
    .filter(({ rating }) => rating > 0)
    .sort((one, other) => other.rating - one.rating)
    .map(({ player }) => player);
}

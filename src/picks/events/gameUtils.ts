import type { ColorName } from "../../design/tokens/designSystem";
import {
  createCommonEventDescription,
  createEventDescriptionLabel,
  createEventDescriptionWithoutStatus,
  createEventDescriptionWithStatus,
  createStatusLabel,
  createStatusWithValueLabel,
} from "./eventDescriptions";
import {
  createHeaderTitleLabel,
  createInfoLabel,
  createTimeLabel,
  createTitleLabel,
  createTournamentTimeLabel,
  formatTournamentDates,
  getTeamInfoText,
  hasEnded,
  isDelayed,
  isLive,
} from "./eventLabels";
import { filterAndSortPlayers, filterAndSortPlayersOnProjectionView } from "./playerLists";

/** The colour of the line that tells when an event starts or how it stands. */
function getEventInfoTextColor(
  isVoided: boolean,
  isLive: boolean,
  defaultColor: ColorName = "gray2",
  isSuspended = false,
  viewMode?: string,
  isStartingSoon = false,
): ColorName {
  const isUrgent = isLive || isStartingSoon;
  if (viewMode === "tile") return isUrgent ? "red2" : "gray2";
  if (isSuspended || isVoided) return "gray4";
  return isUrgent ? "red2" : defaultColor;
}

/** What screens say of a fantasy event and its players. */
export const gameUtils = {
  hasEnded,
  isDelayed,
  isLive,
  createTitleLabel,
  createHeaderTitleLabel,
  createTimeLabel,
  createTournamentTimeLabel,
  formatTournamentDates,
  createInfoLabel,
  createStatusLabel,
  getTeamInfoText,
  createStatusWithValueLabel,
  createCommonEventDescription,
  createEventDescriptionWithStatus,
  createEventDescriptionWithoutStatus,
  createEventDescriptionLabel,
  filterAndSortPlayers,
  filterAndSortPlayersOnProjectionView,
  getEventInfoTextColor,
};

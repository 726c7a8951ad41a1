import type { ColorName } from "../../design/tokens/designSystem";
import {
  createCommonEventDescription,
  createEventDescriptionLabel,
  createEventDescriptionWithoutStatus,
  createEventDescriptionWithStatus,
  createHeaderTitleLabel,
  createInfoLabel,
  createStatusLabel,
  createStatusWithValueLabel,
  createTimeLabel,
  createTitleLabel,
  createTournamentTimeLabel,
  formatTournamentDates,
  getTeamInfoText,
  hasEnded,
  isDelayed,
  isLive,
} from "./eventLabels";
import { filterAndSortPlayers, filterAndSortPlayersOnProjectionView } from "./players";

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

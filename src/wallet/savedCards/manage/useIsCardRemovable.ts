import { exceeds } from "../../../foundation/money/money";
import {
  DueDiligence,
  DueDiligenceReasons,
  useAuthUserConfig,
  userDueDiligenceReasonSelector,
  userDueDiligenceSelector,
} from "../../../session/account/userConfig";
import type { RemovableCard } from "../removableCards";

/** In dollars. A card that is owed as much can only be removed by support. */
const MUCH_OWED = 500;

/** Gives the way to tell whether the user may remove a card without support. */
export function useIsCardRemovable() {
  const { data: dueDiligence } = useAuthUserConfig({ select: userDueDiligenceSelector });
  const { data: reason } = useAuthUserConfig({ select: userDueDiligenceReasonSelector });
  const isBlocked = dueDiligence === DueDiligence.EDD_FAILED && reason === DueDiligenceReasons.PASSIVE;
  return ({ is_removable, closed_loop_remain }: RemovableCard) =>
    is_removable && !isBlocked && exceeds(MUCH_OWED, closed_loop_remain);
}

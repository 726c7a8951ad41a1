import { useIsLowWindow } from "../../design/screen/windowSize";
import { useSource } from "../../foundation/source";
import { invitationHeight } from "../../frame/invitationHeight";

/** The height below which the first page packs its buttons: its picture would shrink to a speck. */
const ENOUGH = 680;

export const useIsLowFirstPage = () => useIsLowWindow(ENOUGH + useSource(invitationHeight, (height) => height));

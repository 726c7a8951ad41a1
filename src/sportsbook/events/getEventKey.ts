import type { SbkEvent } from "../../sports/sportsbook/events";

/**
 * The key of a game in a FlashList. It changes when the game ends, because the service lists it last from then on, and a list follows its
 * first visible item.
 */
export const getEventKey = ({ id, status }: SbkEvent) => (status === "FINISHED" ? `${id} finished` : id);

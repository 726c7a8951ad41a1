import { createContext } from "react";

/** "DEN @ LAL", around the options of a game that stands in a list with others. Screen readers say it with each option. */
export const GameNameContext = createContext<string | undefined>(undefined);

import { aLeg, aMarket, anEvent, anOption, aTeam } from "../../../../local-backend/world/sportsbook/records.ts";
import { toSelectionInput } from "../../../sportsbook/betslip/useSelectionActions";

const side = { description: "AWAY", option_type: { code: "AWAY" } };
const event = anEvent({ away_team: aTeam("IND"), home_team: aTeam("ATL"), start_time: 1718391626000 });
const selection = toSelectionInput({ ...aLeg(anOption({ ...side, odds: 5.3 }), aMarket()), event });

/** The records that an odds button passes to the bet slip. */
export const mockBet = { option: selection.option, market: selection.market, events: selection.event };

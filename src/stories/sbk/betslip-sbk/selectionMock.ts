import type { BetSlipEvent, BetSlipMarket, BetSlipOption } from "../../../sportsbook/betslip/slip";
import { mockTeam } from "../mockTeam";

/** As a button with odds hands it to the bet slip. */
export type MockSelection = { option: BetSlipOption; market: BetSlipMarket; events: BetSlipEvent };

const eventId = "1032406058226737153";
const marketId = "1032406142914945033";

export const mockBet: MockSelection = {
  option: {
    description: "AWAY",
    id: "1032406142914946270",
    marketId,
    odds: 5.3,
    optionType: { code: "AWAY" },
    originalOdds: 5.3,
    status: "OPENED",
  },
  market: {
    description: "RESULT",
    eventId,
    id: marketId,
    isMicroMarket: false,
    marketType: { code: "RESULT", params: { selections: 2 } },
    published: true,
  },
  events: {
    away_team: mockTeam("1032406051996435458", "IND", "Indiana Pacers", "#002D62", "#FDBB30"),
    home_team: mockTeam("1032406051996435459", "ATL", "Atlanta Hawks", "#E03A3E", "#C1D32F"),
    id: eventId,
    is_sgp_enabled: true,
    sport: { id: "235", name: "Basketball" },
    start_time: 1718391626000,
    status: "NOTSTARTED",
  },
};

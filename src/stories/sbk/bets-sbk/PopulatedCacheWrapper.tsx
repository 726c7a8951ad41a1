import type { PropsWithChildren } from "react";
import { useEventDetailsCache } from "../../../sports/live/useEventDetailsCache";
import type { PlacedBet } from "../../../sportsbook/betslip/placedBets";
import { BorrowedStore } from "../../BorrowedStore";
import type { Decorator } from "../../story";

type Props = PropsWithChildren<{ mockData: PlacedBet }>;

/** The live store, as far as a bet tells how its events stand. */
export const PopulatedCacheWrapper = ({ mockData: { events }, children }: Props) => (
  <BorrowedStore
    store={useEventDetailsCache}
    fill={() => {
      const details = events.map(({ id, status, event_details }) => [id, { ...event_details, id, status }]);
      useEventDetailsCache.setState({ eventDetails: Object.fromEntries(details) });
    }}
  >
    {children}
  </BorrowedStore>
);

/** Around the story of a bet. */
export const PopulatedCacheDecorator: Decorator = (Story, { args }) => (
  <PopulatedCacheWrapper mockData={args.bet as PlacedBet}>
    <Story {...args} />
  </PopulatedCacheWrapper>
);

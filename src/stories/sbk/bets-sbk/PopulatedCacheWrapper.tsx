import type { PropsWithChildren } from "react";
import { useEventDetailsCache } from "../../../sports/live/useEventDetailsCache";
import type { PlacedBet } from "../../../sportsbook/betslip/placedBets";
import type { Decorator } from "../../story";
import { TemporaryStoreState } from "../../TemporaryStoreState";

type Props = PropsWithChildren<{ mockData: PlacedBet }>;

/** Fills the store of live event details from a bet's events. */
export const PopulatedCacheWrapper = ({ mockData: { events }, children }: Props) => (
  <TemporaryStoreState
    store={useEventDetailsCache}
    setUp={() => {
      const details = events.map(({ id, status, event_details }) => [id, { ...event_details, id, status }]);
      useEventDetailsCache.setState({ eventDetails: Object.fromEntries(details) });
    }}
  >
    {children}
  </TemporaryStoreState>
);

/** Does the same for stories with a `bet` argument. */
export const LiveEventDetailsDecorator: Decorator = (Story, { args }) => (
  <PopulatedCacheWrapper mockData={args.bet as PlacedBet}>
    <Story {...args} />
  </PopulatedCacheWrapper>
);

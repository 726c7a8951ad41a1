import { aWallet } from "../../../local-backend/world/records.ts";
import { aLeg, aMarket, anEvent, anOption } from "../../../local-backend/world/sportsbook/records.ts";
import { queryClient } from "../../foundation/rest/queryClient";
import { userLimitsKeys } from "../../session/account/userKeys";
import { useActiveWalletStore } from "../../session/wallet/activeWallet";
import { addSelection } from "./selections/selections";
import { initialState, type SbkBetSlipState, type SelectionInput } from "./slip";
import type { StakeConstraints } from "./stakeConstraints";
import { changeStake } from "./stakes/bets";
import { toSelectionInput } from "./useSelectionActions";
import { BetIds, BetTypes } from "./vocabulary";

type Sample = {
  id: string;
  eventId?: string;
  marketId?: string;
  odds?: number;
  agreedOdds?: number;
  status?: string;
  published?: boolean;
  is_sgp_enabled?: boolean;
};

/** An option with its market and event, in the form that an odds button passes to the slip. */
export function aSelection({
  id,
  eventId = "100",
  marketId = `${id}0`,
  odds = 2,
  agreedOdds,
  status = "OPENED",
  published = true,
  is_sgp_enabled = true,
}: Sample): SelectionInput {
  const option = anOption({ id, market_id: marketId, description: id, odds });
  const leg = aLeg(option, aMarket({ id: marketId, published }));
  const selection = toSelectionInput({ ...leg, event: anEvent({ id: eventId, is_sgp_enabled }) });
  return { ...selection, option: { ...selection.option, status, agreedOdds } };
}

/** A slip with these selections and other changes. */
export const aSlip = (samples: Sample[], changes: Partial<SbkBetSlipState> = {}): SbkBetSlipState => ({
  ...samples.map(aSelection).reduce(addSelection, initialState),
  ...changes,
});

/** Adds a stake on a single bet or on the combination. */
export const withStake = (state: SbkBetSlipState, betId: string, stake: number) =>
  changeStake(state, betId, stake, `${stake}`, betId === BetIds.COMBO ? BetTypes.Combo : BetTypes.Single);

/** Sets the user's balances and limits. */
export function setStakeConstraints({ walletCashBalance, walletKivoBucksBalance, limits }: StakeConstraints) {
  const betting = aWallet({ real_amount: `${walletCashBalance}`, free_amount: `${walletKivoBucksBalance}` });
  useActiveWalletStore.setState(({ wallets }) => ({ wallets: { ...wallets, betting } }));
  queryClient.setQueryData(userLimitsKeys.limits(), limits);
}

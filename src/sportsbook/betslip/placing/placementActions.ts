import isEqual from "fast-deep-equal";
import type { News } from "../../../device/presses/news";
import { getChannel } from "../../../foundation/channel";
import { untilActive } from "../../../foundation/effects/untilActive";
import { logger } from "../../../foundation/logging/logger";
import { findOutcome, moveMoney } from "../../../foundation/money/moveMoney";
import { findUnreadOutcome, markAcknowledged } from "../../../foundation/money/outcomes";
import type { OutcomeNotice, PaymentOutcome } from "../../../foundation/money/types";
import { UserLeftError } from "../../../foundation/stores/userData";
import { readMoneyAgain } from "../../../session/account/readMoneyAgain";
import { validateLocationAccuracy } from "../../../session/location/locationAccuracy";
import { BetOutcomeUnknownError, SubmitBetError } from "../errors";
import { getOffer } from "../offer";
import type { BetSlipBet, SbkBetSlipState, SubmittedBet, SubmittedState } from "../slip";
import type { SlipAccess } from "../slipAccess";
import { dropStakes } from "../stakes/bets";
import { getBetSummary, getSubmittedBets, submittedStateOf } from "../submitted";
import { BetSubmissionStatus, SBK_BETSLIP_LOG_TAG } from "../vocabulary";
import { generateBetsPayload } from "./betsPayload";
import { hearDecision, type Placement } from "./confirmations";
import { getGeoToken } from "./geoToken";
import { earlierPlacementOf, findSince, isConfirmed, placementOf, submitBets } from "./placement";

/** One of them is called, once. Neither is when the user has left or the slip was emptied. */
type PlacementReports = {
  /** Nothing was placed, unless it is a `BetOutcomeUnknownError`. */
  onError: (error: unknown) => void;
  /** The service has decided: it has confirmed all bets, or rejected at least one. */
  onComplete: (success: boolean, summary?: ReturnType<typeof getBetSummary>) => void;
};

/**
 * The end of the placement before this one, where nobody knew it and the slip has been changed since: some of its bets may
 * be in both. The same slip is the same intent, which `moveMoney` looks after.
 */
async function findEarlier({ submittedState }: SbkBetSlipState, next: SubmittedState) {
  if (!getSubmittedBets(submittedState).length) return;
  const earlier = earlierPlacementOf(submittedState);
  if (isEqual(earlier.intent, placementOf(next).intent)) return;
  const end = await findOutcome(earlier);
  if (end?.is !== "done") return end;
  const isPlacedAgain = (bet: SubmittedBet) =>
    isConfirmed(bet) && getSubmittedBets(next).some(({ id }) => id === bet.localId);
  return end.effects.flatMap((placement) => Object.values(placement)).some(isPlacedAgain) ? end : undefined;
}

export function placementActions({ get, set, receive }: SlipAccess, news: News) {
  /** The placement that this run of the app follows. */
  let followed: object | undefined;

  /** Notes the end on the slip. What stands keeps no stake there: the next press would place it again. */
  function conclude(
    end: PaymentOutcome<Placement> & { notice?: OutcomeNotice },
    { onError, onComplete }: PlacementReports,
  ) {
    const { submittedState } = get();
    const submittedBets: Placement = "effects" in end ? Object.assign({}, ...end.effects) : {};
    const placed = Object.values(submittedBets).filter(isConfirmed);
    const isPlaced = ({ id }: BetSlipBet) => placed.some(({ localId }) => localId === id);
    const isSuccess = end.is === "done" && getSubmittedBets(submittedState).every(isPlaced);
    if (end.notice) void markAcknowledged(end.notice);
    receive((state) => ({
      ...(isSuccess ? state : dropStakes(state, placed)),
      betSubmissionStatus: isSuccess ? BetSubmissionStatus.Success : BetSubmissionStatus.Error,
      betSubmissionStartTime: null,
      submittedBets: {},
      submittedState: { ...submittedState, submittedBets },
    }));
    if (isSuccess) return onComplete(true, getBetSummary(submittedState, placed));
    logger.warn(SBK_BETSLIP_LOG_TAG, "Bet submission fail", end.is, "refusal" in end ? end.refusal : undefined);
    if (end.is === "missing" || end.is === "unknown") return onError(new BetOutcomeUnknownError());
    if (end.is === "done" || !end.refusal) return onComplete(false);
    const { message, error_codes, errors } = end.refusal;
    onError(new SubmitBetError(message, error_codes[0], errors));
  }

  type Move = (
    isStillWanted: () => boolean,
  ) => Promise<(PaymentOutcome<Placement> & { notice?: OutcomeNotice }) | undefined>;

  async function follow(move: Move, reports: PlacementReports) {
    const placement = {};
    followed = placement;
    const isStillWanted = () => followed === placement && get().betSubmissionStatus === BetSubmissionStatus.Submitting;
    try {
      const end = await move(isStillWanted);
      // Closed before that, the app begins with what the player hasn't heard.
      await untilActive();
      if (end && isStillWanted()) conclude(end, reports);
    } catch (error) {
      if (!(error instanceof UserLeftError)) throw error;
    } finally {
      if (followed === placement) followed = undefined;
    }
  }

  return {
    /**
     * Places what the slip offers, at the prices of this moment. Does nothing where the slip's button does something else, and
     * where what it does has changed by itself so lately that nobody can have read it. Never fails.
     */
    async placeBets(userId: string, reports: PlacementReports) {
      const slip = get();
      const offer = getOffer(slip);
      if (offer.action !== "place" || news.isUnread()) return;
      set({ betSubmissionStatus: BetSubmissionStatus.Submitting, betSubmissionStartTime: null, submittedBets: {} });

      await follow(async (isStillWanted) => {
        let step = "Location accuracy validation failed";
        try {
          await validateLocationAccuracy();
          step = "Failed to generate GeoToken";
          const geotoken = await getGeoToken();
          const body = generateBetsPayload(userId, offer.placed, geotoken, { currency: "USD", channel: getChannel() });
          const submittedState = submittedStateOf(slip);
          if (!isStillWanted()) return;
          const earlier = await findEarlier(slip, submittedState);
          if (!isStillWanted()) return;
          if (earlier?.is === "done" || earlier?.is === "unknown") return { is: "unknown", effects: earlier.effects };
          step = "Failed to store the start";
          // Not before: until then, the slip must remember the earlier one.
          await set({ submittedState, betSubmissionStartTime: Date.now() });
          if (!isStillWanted()) return;
          const betIds = offer.placed.map(({ id }) => id);
          return moveMoney(
            placementOf(submittedState, async (timeLimit) => {
              const submittedBets = await submitBets(body, betIds, timeLimit);
              if (isStillWanted()) set({ submittedBets });
              return submittedBets;
            }),
          );
        } catch (error) {
          if (!isStillWanted()) return;
          // Its text alone: a refused proof of the place also holds where the user is.
          logger.warn(SBK_BETSLIP_LOG_TAG, "Bet submission fail", step, String(error));
          receive({ betSubmissionStatus: BetSubmissionStatus.Error, betSubmissionStartTime: null });
          reports.onError(error);
        }
      }, reports);
    },

    /** Takes a message about a bet, whenever it comes. */
    updateSubmittedBetStatus(betProducerId: string, status: string, betGroupId: string, rejectionReason?: string) {
      if (status !== "CONFIRMED" && status !== "REJECTED") return;
      if (status === "REJECTED") logger.warn(SBK_BETSLIP_LOG_TAG, "Bet submission rejected", rejectionReason);
      hearDecision(betProducerId, { status, globalId: betGroupId });

      const { betSubmissionStatus, submittedState } = get();
      const late = submittedState.submittedBets[betProducerId];
      if (!late || status !== "CONFIRMED" || betSubmissionStatus !== BetSubmissionStatus.Error) return;
      receive((state) => dropStakes(state, [late]));
      readMoneyAgain();
      // Its intent is fulfilled now. Left open, it would pass for the next bet of the same kind.
      const placement = placementOf(submittedState);
      findOutcome(placement).then(
        (end) => end && markAcknowledged({ ...end.notice, shown: "done" }),
        () => {},
      );
    },

    /**
     * Whether a placement has ended of which the player doesn't know. The slip tells it when it opens, as after one that the
     * app's end has interrupted.
     */
    async hasNews() {
      const { betSubmissionStatus: status, submittedState } = get();
      if (followed || status === BetSubmissionStatus.Submitting) return !followed;
      if (!getSubmittedBets(submittedState).length) return false;
      const placement = placementOf(submittedState);
      const end = await findUnreadOutcome(placement.intent, () => placement);
      if (end?.is === "done")
        set({ betSubmissionStatus: BetSubmissionStatus.Submitting, betSubmissionStartTime: Date.now() });
      else if (end) void markAcknowledged({ ...end.notice, shown: "refused" });
      return end?.is === "done";
    },

    /** Learns the end of a placement that the app's end has interrupted. Leaves alone what this run follows itself. */
    async pollSubmittedBets(reports: PlacementReports) {
      const { betSubmissionStatus, betSubmissionStartTime, submittedState } = get();
      if (betSubmissionStatus !== BetSubmissionStatus.Submitting || followed) return;
      const placement = placementOf(submittedState);
      await follow(async () => {
        if (!betSubmissionStartTime) return { is: "missing" };
        return (await findOutcome(placement)) ?? findSince(Date.now() - betSubmissionStartTime, placement);
      }, reports);
    },
  };
}

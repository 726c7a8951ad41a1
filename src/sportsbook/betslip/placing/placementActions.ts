import type { ChangeTracker } from "../../../device/presses/strayTaps";
import { getChannel } from "../../../foundation/config/environment";
import { untilActive } from "../../../foundation/effects/resumeEffects";
import { logger } from "../../../foundation/logging/logger";
import { findOutcome, moveMoney } from "../../../foundation/money/moveMoney";
import { findUnreadOutcome, listPending } from "../../../foundation/money/outcomes";
import type { OutcomeNotice, PaymentOutcome } from "../../../foundation/money/types";
import type { GenericError } from "../../../foundation/rest/errors";
import { SignedOutError } from "../../../foundation/stores/userData";
import { refetchBalanceAndLimits } from "../../../session/account/refetchBalanceAndLimits";
import { validateLocationAccuracy } from "../../../session/location/locationAccuracy";
import { BetOutcomeUnknownError, SubmitBetError } from "../errors";
import { getPricedSlip } from "../pricedSlip";
import type { BetSlipBet, SbkBetSlipState, SlipAccess, SubmittedState } from "../slip";
import { isStaked, removeStakes } from "../stakes/bets";
import type { PlacementCallbacks } from "../submitted";
import { getBetSummary, getSubmittedBetKeys, getSubmittedBets, submittedStateOf } from "../submitted";
import { BetSubmissionStatus, SBK_BETSLIP_LOG_TAG } from "../vocabulary";
import { generateBetsPayload } from "./betsPayload";
import { type Placement, receiveDecision } from "./confirmations";
import { getGeoToken } from "./geoToken";
import {
  earlierPlacementOperation,
  findRecentPlacement,
  isConfirmed,
  placementOperation,
  submitBets,
} from "./placement";

type Outcome = PaymentOutcome<Placement> & { notice?: OutcomeNotice };

/** Returns the bets of a pending placement. Earlier versions of the app stored only the last ones, on the slip. */
function getSubmitted({ intent, details }: OutcomeNotice, { submittedState }: SbkBetSlipState) {
  if (details?.submitted) return details.submitted as SubmittedState;
  return placementOperation(submittedState).intent.join() === intent.join() ? submittedState : undefined;
}

/**
 * How long after an outcome the check for unread ones is paused, in ms. By then the message covers the screens that run this
 * check.
 */
const MESSAGE_DELAY = 1000;

/** Ignores all calls but the first. */
function once<Args extends unknown[]>(work: (...args: Args) => void) {
  let isDone = false;
  return (...args: Args) => {
    if (!isDone) work(...args);
    isDone = true;
  };
}

export function placementActions({ get, set, receive }: SlipAccess, buttonChanges: ChangeTracker) {
  /** The placement that this run of the app is waiting for. */
  let current: object | undefined;
  /**
   * Rejections of placements that may have succeeded nevertheless, because the network can send a request twice. The keys are
   * the intents.
   */
  const doubtfulRefusals = new Map<string, GenericError | undefined>();
  let lastShownAt = Number.NEGATIVE_INFINITY;

  /** Updates the slip and reports the outcome. Removes the stakes of placed bets, so that the next press doesn't place them again. */
  function conclude(end: Outcome, submitted: SubmittedState, { onError, onComplete }: PlacementCallbacks) {
    lastShownAt = performance.now();
    const submittedBets: Placement = "transactions" in end ? Object.assign({}, ...end.transactions) : {};
    const confirmed = Object.values(submittedBets).filter(isConfirmed);
    const isPlaced = ({ id }: BetSlipBet) => confirmed.some(({ localId }) => localId === id);
    const bets = getSubmittedBets(submitted);
    const isSuccess = end.status === "done" && bets.every(isPlaced);
    const isUnknown = end.status === "missing" || end.status === "unknown";
    const keys = getSubmittedBetKeys(submitted);
    receive((state) => {
      // If the slip still has these bets, the sheet about them clears it later. Otherwise the user has already started another slip.
      const isOnSlip = bets.every((bet) => isStaked(state, bet));
      const others = state.undecidedBets.filter((key) => !keys.includes(key));
      return {
        ...(isSuccess && isOnSlip ? state : removeStakes(state, bets.filter(isPlaced))),
        betSubmissionStatus: !isSuccess
          ? BetSubmissionStatus.Error
          : isOnSlip
            ? BetSubmissionStatus.Success
            : BetSubmissionStatus.Idle,
        betSubmissionStartTime: null,
        submittedBets: {},
        submittedState: { ...submitted, submittedBets },
        undecidedBets: isUnknown ? [...others, ...keys] : others,
      };
    });
    if (isSuccess) return onComplete(true, getBetSummary(submitted, confirmed), end.notice);
    const refusal = "refusal" in end ? end.refusal : undefined;
    logger.warn(SBK_BETSLIP_LOG_TAG, "Bet submission fail", end.status, refusal);
    if (isUnknown && end.notice) doubtfulRefusals.set(end.notice.intent.join(), refusal);
    const reason = refusal && new SubmitBetError(refusal.message, refusal.error_codes[0], refusal.errors);
    if (isUnknown) return onError(new BetOutcomeUnknownError(reason));
    if (end.status === "done" || !reason) return onComplete(false, undefined, end.notice);
    onError(reason, end.notice);
  }

  type Run = (isCurrent: () => boolean) => Promise<Outcome | undefined>;

  async function trackPlacement(run: Run, reports: PlacementCallbacks) {
    const placement = {};
    current = placement;
    const isCurrent = () => current === placement && get().betSubmissionStatus === BetSubmissionStatus.Submitting;
    try {
      const end = await run(isCurrent);
      // If the app is closed in the background, its next start shows the outcome.
      await untilActive();
      if (end && isCurrent()) conclude(end, get().submittedState, reports);
    } catch (error) {
      if (!(error instanceof SignedOutError)) throw error;
    } finally {
      if (current === placement) current = undefined;
    }
  }

  type Report = (reports: PlacementCallbacks) => void;

  async function findUnread(): Promise<Report | undefined> {
    for (const notice of await listPending("bet")) {
      const submitted = getSubmitted(notice, get());
      const { intent, sentAt } = notice;
      const end =
        submitted &&
        (await findUnreadOutcome(intent, (hasResponse) =>
          earlierPlacementOperation(submitted, { sentAt, hasResponse }),
        ));
      // Another placement may have started during the request.
      if (current) return;
      if (!end) continue;
      // If the bets had been placed, they would be listed by now.
      const refusal = doubtfulRefusals.get(intent.join());
      const outcome: Outcome =
        end.status === "missing" ? { ...end, status: "refused", refusal, transactions: [] } : end;
      return (reports) => conclude(outcome, submitted, reports);
    }
    const open = (await listPending("bet", ({ told }) => !told)).flatMap((notice) => getSubmitted(notice, get()) ?? []);
    if (!current) receive({ undecidedBets: open.flatMap(getSubmittedBetKeys) });
  }

  let search: Promise<Report | undefined> | undefined;

  /** Looks for an outcome that the user hasn't seen. Returns a function that shows it, once for all callers. */
  function checkUnreadOutcome() {
    if (current || performance.now() - lastShownAt < MESSAGE_DELAY) return Promise.resolve(undefined);
    search ??= findUnread()
      .then((report) => report && once(report))
      .catch((error) => {
        if (!(error instanceof SignedOutError)) throw error;
        return undefined;
      })
      .finally(() => {
        search = undefined;
      });
    return search;
  }

  /** Handles a press while bets have an unknown outcome: shows the outcome, or that it is still unknown. */
  async function lookForOutcome(reports: PlacementCallbacks) {
    const report = await checkUnreadOutcome();
    if (report) return report(reports);
    if (getPricedSlip(get()).action !== "checkOutcome") return;
    buttonChanges.noteChange();
    reports.onError(new BetOutcomeUnknownError());
  }

  let running: Promise<void> | undefined;

  return {
    /**
     * Places the slip's bets at the current prices. Does nothing if the button has another function, or if that has changed so
     * recently that the user can't have read it. Never throws.
     */
    async placeBets(userId: string, reports: PlacementCallbacks) {
      const slip = get();
      const pricedSlip = getPricedSlip(slip);
      if (buttonChanges.hasChangedRecently()) return;
      if (pricedSlip.action === "checkOutcome") {
        running ??= lookForOutcome(reports).finally(() => {
          running = undefined;
        });
        return running;
      }
      if (pricedSlip.action !== "place") return;
      set({ betSubmissionStatus: BetSubmissionStatus.Submitting, betSubmissionStartTime: null, submittedBets: {} });

      await trackPlacement(async (isCurrent) => {
        let step = "Location accuracy validation failed";
        try {
          await validateLocationAccuracy();
          step = "Failed to generate GeoToken";
          const geotoken = await getGeoToken();
          const body = generateBetsPayload(userId, pricedSlip.placeableBets, geotoken, {
            currency: "USD",
            channel: getChannel(),
          });
          const submittedState = submittedStateOf(slip);
          if (!isCurrent()) return;
          step = "Failed to store the start";
          await set({ submittedState, betSubmissionStartTime: Date.now() });
          if (!isCurrent()) return;
          const betIds = pricedSlip.placeableBets.map(({ id }) => id);
          return moveMoney(
            placementOperation(submittedState, async (timeLimit) => {
              const submittedBets = await submitBets(body, betIds, timeLimit);
              if (isCurrent()) set({ submittedBets });
              return submittedBets;
            }),
          );
        } catch (error) {
          if (!isCurrent()) return;
          // Logs only the text, because a `GeoComplyError` also contains the user's location.
          logger.warn(SBK_BETSLIP_LOG_TAG, "Bet submission fail", step, String(error));
          receive({ betSubmissionStatus: BetSubmissionStatus.Error, betSubmissionStartTime: null });
          reports.onError(error);
        }
      }, reports);
    },

    /** Handles the service's message about a bet. It may arrive at any time. */
    updateSubmittedBetStatus(betProducerId: string, status: string, betGroupId: string, rejectionReason?: string) {
      if (status !== "CONFIRMED" && status !== "REJECTED") return;
      if (status === "REJECTED") logger.warn(SBK_BETSLIP_LOG_TAG, "Bet submission rejected", rejectionReason);
      receiveDecision(betProducerId, { status, globalId: betGroupId });

      // Only for a bet that is confirmed after its placement has been reported as failed. Undecided ones are reported as a whole.
      const { betSubmissionStatus, submittedState, undecidedBets } = get();
      const lateBet = submittedState.submittedBets[betProducerId];
      if (!lateBet || status !== "CONFIRMED" || betSubmissionStatus !== BetSubmissionStatus.Error) return;
      if (undecidedBets.length) return;
      receive((state) =>
        removeStakes(
          state,
          getSubmittedBets(submittedState).filter(({ id }) => id === lateBet.localId),
        ),
      );
      refetchBalanceAndLimits();
    },

    checkUnreadOutcome,

    /**
     * Reports outcomes that the user hasn't seen, also of a placement that was interrupted when the app was closed. Ignores a
     * placement of this run. Returns whether there are bets whose outcome is still unknown.
     */
    async pollSubmittedBets(reports: PlacementCallbacks) {
      const { betSubmissionStatus, betSubmissionStartTime, submittedState } = get();
      const isInterrupted = betSubmissionStatus === BetSubmissionStatus.Submitting && !current;
      if (!isInterrupted) (await checkUnreadOutcome())?.(reports);
      else if (!betSubmissionStartTime) {
        // The app was closed before the request was sent.
        receive({ betSubmissionStatus: BetSubmissionStatus.Error });
        reports.onError(new BetOutcomeUnknownError());
      } else {
        const placement = placementOperation(submittedState);
        await trackPlacement(
          async () =>
            (await findOutcome(placement)) ?? findRecentPlacement(Date.now() - betSubmissionStartTime, placement),
          reports,
        );
      }
      return get().undecidedBets.length > 0;
    },
  };
}

import type { News } from "../../../device/presses/strayTaps";
import { getChannel } from "../../../foundation/config/environment";
import { untilActive } from "../../../foundation/effects/resumeEffects";
import { logger } from "../../../foundation/logging/logger";
import { findOutcome, moveMoney } from "../../../foundation/money/moveMoney";
import { findUnreadOutcome, listPending } from "../../../foundation/money/outcomes";
import type { OutcomeNotice, PaymentOutcome } from "../../../foundation/money/types";
import type { GenericError } from "../../../foundation/rest/errors";
import { UserLeftError } from "../../../foundation/stores/userData";
import { readMoneyAgain } from "../../../session/account/readMoneyAgain";
import { validateLocationAccuracy } from "../../../session/location/locationAccuracy";
import { BetOutcomeUnknownError, SubmitBetError } from "../errors";
import { getOffer } from "../offer";
import type { PlacementReports } from "../placementReports";
import type { BetSlipBet, SbkBetSlipState, SubmittedState } from "../slip";
import type { SlipAccess } from "../slipAccess";
import { dropStakes, isStaked } from "../stakes/bets";
import { getBetSummary, getSubmittedBets, nameSubmittedBets, submittedStateOf } from "../submitted";
import { BetSubmissionStatus, SBK_BETSLIP_LOG_TAG } from "../vocabulary";
import { generateBetsPayload } from "./betsPayload";
import { hearDecision, type Placement } from "./confirmations";
import { getGeoToken } from "./geoToken";
import { earlierPlacementOf, findSince, isConfirmed, placementOf, submitBets } from "./placement";

type Outcome = PaymentOutcome<Placement> & { notice?: OutcomeNotice };

/** The bets of a pending placement. An earlier version of the app has stored only the last ones, on the slip. */
function readSubmitted({ intent, details }: OutcomeNotice, { submittedState }: SbkBetSlipState) {
  if (details?.submitted) return details.submitted as SubmittedState;
  return placementOf(submittedState).intent.join() === intent.join() ? submittedState : undefined;
}

/** In ms. By then the message that tells of an outcome covers the screens that look for news. */
const OPENS_WITHIN = 1000;

/** Only the first call counts. */
function once<Args extends unknown[]>(work: (...args: Args) => void) {
  let isDone = false;
  return (...args: Args) => {
    if (!isDone) work(...args);
    isDone = true;
  };
}

export function placementActions({ get, set, receive }: SlipAccess, news: News) {
  /** The placement that this run of the app follows. */
  let followed: object | undefined;
  /** What was answered, by intent, while nobody knew whether an earlier copy of the request had placed the bets. */
  const doubtful = new Map<string, GenericError | undefined>();
  let lastTold = Number.NEGATIVE_INFINITY;

  /** Notes the outcome on the slip, and tells it. What stands keeps no stake there: the next press would place it again. */
  function conclude(end: Outcome, submitted: SubmittedState, { onError, onComplete }: PlacementReports) {
    lastTold = performance.now();
    const submittedBets: Placement = "effects" in end ? Object.assign({}, ...end.effects) : {};
    const confirmed = Object.values(submittedBets).filter(isConfirmed);
    const isPlaced = ({ id }: BetSlipBet) => confirmed.some(({ localId }) => localId === id);
    const bets = getSubmittedBets(submitted);
    const isSuccess = end.is === "done" && bets.every(isPlaced);
    const isUnknown = end.is === "missing" || end.is === "unknown";
    const names = nameSubmittedBets(submitted);
    receive((state) => {
      // The sheet that tells of placed bets leaves the slip with them, unless the user is at other bets by now.
      const isOnSlip = bets.every((bet) => isStaked(state, bet));
      const others = state.undecidedBets.filter((name) => !names.includes(name));
      return {
        ...(isSuccess && isOnSlip ? state : dropStakes(state, bets.filter(isPlaced))),
        betSubmissionStatus: !isSuccess
          ? BetSubmissionStatus.Error
          : isOnSlip
            ? BetSubmissionStatus.Success
            : BetSubmissionStatus.Idle,
        betSubmissionStartTime: null,
        submittedBets: {},
        submittedState: { ...submitted, submittedBets },
        undecidedBets: isUnknown ? [...others, ...names] : others,
      };
    });
    if (isSuccess) return onComplete(true, getBetSummary(submitted, confirmed), end.notice);
    const refusal = "refusal" in end ? end.refusal : undefined;
    logger.warn(SBK_BETSLIP_LOG_TAG, "Bet submission fail", end.is, refusal);
    if (isUnknown && end.notice) doubtful.set(end.notice.intent.join(), refusal);
    const reason = refusal && new SubmitBetError(refusal.message, refusal.error_codes[0], refusal.errors);
    if (isUnknown) return onError(new BetOutcomeUnknownError(reason));
    if (end.is === "done" || !reason) return onComplete(false, undefined, end.notice);
    onError(reason, end.notice);
  }

  type Move = (isStillWanted: () => boolean) => Promise<Outcome | undefined>;

  async function follow(move: Move, reports: PlacementReports) {
    const placement = {};
    followed = placement;
    const isStillWanted = () => followed === placement && get().betSubmissionStatus === BetSubmissionStatus.Submitting;
    try {
      const end = await move(isStillWanted);
      // Closed before that, the app begins with what the player hasn't heard.
      await untilActive();
      if (end && isStillWanted()) conclude(end, get().submittedState, reports);
    } catch (error) {
      if (!(error instanceof UserLeftError)) throw error;
    } finally {
      if (followed === placement) followed = undefined;
    }
  }

  type Tell = (reports: PlacementReports) => void;

  async function findUnread(): Promise<Tell | undefined> {
    for (const notice of await listPending("bet")) {
      const submitted = readSubmitted(notice, get());
      const { intent, sentAt } = notice;
      const end =
        submitted &&
        (await findUnreadOutcome(intent, (isAnswered) => earlierPlacementOf(submitted, { sentAt, isAnswered })));
      // Never over the next placement, which may have begun meanwhile.
      if (followed) return;
      if (!end) continue;
      // By now it would have been found.
      const refusal = doubtful.get(intent.join());
      const outcome: Outcome = end.is === "missing" ? { ...end, is: "refused", refusal, effects: [] } : end;
      return (reports) => conclude(outcome, submitted, reports);
    }
    const open = (await listPending("bet", ({ told }) => !told)).flatMap(
      (notice) => readSubmitted(notice, get()) ?? [],
    );
    if (!followed) receive({ undecidedBets: open.flatMap(nameSubmittedBets) });
  }

  let looking: Promise<Tell | undefined> | undefined;

  /** Looks for an outcome that the user hasn't read. Returns what tells it: once, whoever has looked for it. */
  function findNews() {
    if (followed || performance.now() - lastTold < OPENS_WITHIN) return Promise.resolve(undefined);
    looking ??= findUnread()
      .then((tell) => tell && once(tell))
      .catch((error) => {
        if (!(error instanceof UserLeftError)) throw error;
        return undefined;
      })
      .finally(() => {
        looking = undefined;
      });
    return looking;
  }

  /** Tells whoever presses for bets that may have been placed what has become of them, or that still nobody knows. */
  async function answerPress(reports: PlacementReports) {
    const tell = await findNews();
    if (tell) return tell(reports);
    if (getOffer(get()).action !== "look") return;
    news.come();
    reports.onError(new BetOutcomeUnknownError());
  }

  let answering: Promise<void> | undefined;

  return {
    /**
     * Places what the slip offers, at the prices of this moment. Does nothing where the slip's button does something else, and
     * where what it does has changed by itself so lately that nobody can have read it. Never fails.
     */
    async placeBets(userId: string, reports: PlacementReports) {
      const slip = get();
      const offer = getOffer(slip);
      if (news.isUnread()) return;
      if (offer.action === "look") {
        answering ??= answerPress(reports).finally(() => {
          answering = undefined;
        });
        return answering;
      }
      if (offer.action !== "place") return;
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
          step = "Failed to store the start";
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

      // What may still come out otherwise is told as a whole.
      const { betSubmissionStatus, submittedState, undecidedBets } = get();
      const late = submittedState.submittedBets[betProducerId];
      if (!late || status !== "CONFIRMED" || betSubmissionStatus !== BetSubmissionStatus.Error) return;
      if (undecidedBets.length) return;
      receive((state) =>
        dropStakes(
          state,
          getSubmittedBets(submittedState).filter(({ id }) => id === late.localId),
        ),
      );
      readMoneyAgain();
    },

    /** For a home: what it returns tells the outcome of bets that the user hasn't read. */
    findNews,

    /**
     * For the slip: tells what has become of bets that the user doesn't know of, also after the app's end has interrupted them.
     * Leaves alone what this run follows itself. Returns whether there are some of which nobody knows yet.
     */
    async pollSubmittedBets(reports: PlacementReports) {
      const { betSubmissionStatus, betSubmissionStartTime, submittedState } = get();
      const isInterrupted = betSubmissionStatus === BetSubmissionStatus.Submitting && !followed;
      if (!isInterrupted) (await findNews())?.(reports);
      else if (!betSubmissionStartTime) {
        // It came to an end before anything was sent.
        receive({ betSubmissionStatus: BetSubmissionStatus.Error });
        reports.onError(new BetOutcomeUnknownError());
      } else {
        const placement = placementOf(submittedState);
        await follow(
          async () => (await findOutcome(placement)) ?? findSince(Date.now() - betSubmissionStartTime, placement),
          reports,
        );
      }
      return get().undecidedBets.length > 0;
    },
  };
}

import { gql } from "urql";
import type { Entry, EntryOutput, PickInput, TeamVersusEvent } from "../../../../local-backend/world/picks/schema.ts";
import { otherTabs } from "../../../device/tabs/tabs";
import type { Lock } from "../../../device/tabs/types";
import { buildGraphqlClient } from "../../graphql/client";
import { dataOf } from "../../graphql/dataOf";
import { Currency, EventStatus, GameMode, GameType, Outcome, State } from "../../graphql/enumerations";
import { fixedSource, providePort } from "../../ports";
import { Product } from "../../product";
import { path } from "../../rest/fields";
import { morvaneWallet } from "../../rest/morvane";
import { ageAt } from "../../rest/responseDate";
import { type Infer, listOf, number, record, text } from "../../rest/schema";
import { clearUserData } from "../../stores/userData";
import { currentJurisdiction, currentUser, type Profile } from "../../user";
import { duplicatePayments } from "../activity";
import { moveMoney } from "../moveMoney";
import { markAcknowledged } from "../outcomes";
import type { PaymentOperation, PaymentStatus } from "../types";

// The part of the app that makes payments, in one browser tab. A test loads a new copy of this module for each tab.

const neverResolves = new Promise<never>(() => {});

function openPage() {
  let isOpen = true;
  let rejectClosed = () => {};
  /** Rejects when the page closes. */
  const closed = new Promise<never>((_, reject) => {
    rejectClosed = () => reject(new Error("This page is closed"));
  });
  closed.catch(() => {});
  return {
    closed,
    close() {
      isOpen = false;
      rejectClosed();
    },
    /**
     * A closed page starts nothing more, and gets no responses. Both a payment and each of its requests run in this, because the page may
     * close between them.
     */
    async run<Result>(work: () => Promise<Result>): Promise<Result> {
      if (!isOpen) return neverResolves;
      try {
        return await work();
      } finally {
        // The code that called this belongs to the closed page, so it mustn't go on.
        if (!isOpen) await neverResolves;
      }
    },
  };
}
let page = openPage();

/** Closes the page and opens a new one, as after a crash. */
export function restart() {
  page.close();
  page = openPage();
}

/** Makes this tab use the locks that the test shares between all tabs. A page that closes releases its own. */
export function shareLocks(withLock: Lock) {
  // The app's code in this tab takes its locks through this function.
  otherTabs.withLock = (name, work) => {
    const { run, closed } = page;
    return withLock(name, () => Promise.race([run(work), closed]));
  };
}

export function signIn(profile: Profile, access_token: string) {
  clearUserData();
  const signedIn = {
    loading: false,
    hydrated: true,
    guest: false,
    session: { access_token },
    profile,
  };
  providePort(currentUser, fixedSource(signedIn));
  providePort(currentJurisdiction, fixedSource({ product: Product.Pickem, jurisdiction: "NJ" }));
}

const reportedCounts: number[] = [];
duplicatePayments.subscribe(({ times }) => reportedCounts.push(times));

/** Returns how often this tab's last payment was carried out, according to the app: once, unless it has reported duplicates. */
export const takeKnownPaymentCount = () => reportedCounts.splice(0).pop() ?? 1;

async function payAndAcknowledge<Transaction>(operation: PaymentOperation<Transaction>) {
  const outcome = await moveMoney(operation);
  if (outcome.status !== "unsent") void markAcknowledged(outcome.notice); // as if the user had read the message about the outcome
  return outcome.status;
}

const DepositSchema = record({ data: record({}) });
const TransactionSchema = record({ user_wallet_id: text, amount: number, status: text, created_at: number });
const TransactionsSchema = record({ data: record({ transactions: record({ data: listOf(TransactionSchema) }) }) });

const wallet = morvaneWallet({ jurisdiction: "FANTASY" });

export function deposit(amount: number) {
  const { run } = page; // `restart` may replace the page before the deposit is done
  const payment = { type: "paysafe", payment_type_id: `card-${currentUser.getState().profile.sub}` };
  const headers = { "DYNAMIC-REDIRECT": "false", "X-Agent-Source": "mobile" };
  return run(() =>
    payAndAcknowledge<Partial<Infer<typeof TransactionSchema>>>({
      intent: ["deposit", amount, payment.payment_type_id],
      send: () =>
        run(async () => {
          const form = { ...payment, amount, currency: "USD" };
          const response = await wallet.post(path`/auth/wallet/deposit`, DepositSchema, { form, headers });
          return response.data;
        }),
      find: () =>
        run(async () => {
          const query = { type: "deposit", page: 1 };
          const response = await wallet.get(path`/auth/wallet/transaction-activity`, TransactionsSchema, {
            query,
          });
          const matching = response.data.transactions.data.filter((transaction) => transaction.amount === amount);
          // `ageAt` knows when the service sent this response.
          return matching.map((transaction) => ({ transaction, age: ageAt(response, transaction.created_at) }));
        }),
      idOf: ({ user_wallet_id }) => user_wallet_id,
      refetchChanges() {},
      // The response to a new deposit has no status, and means that it is done. Listed deposits have one.
      getStatus: ({ status = "" }) => (/FAILED|DECLINED/.test(status) ? "refused" : "done"),
    }),
  );
}

const withoutCache = { requestPolicy: "network-only" } as const;

const Games = gql`
  query Games {
    getUpcomingEventsV2(league: NBA) {
      id
      status
      league
      sport
      ... on TeamVersusEvent {
        teams {
          id
          players {
            id
            projections {
              marketId
              name
              value
              type
              isLive
              nonRegularPercentage
              nonRegularValue
              allowedOptions {
                marketOptionId
                outcome
              }
            }
          }
        }
      }
    }
  }
`;
const CreateEntry = gql`mutation CreateEntry($entry: Entry!) { createEntry(entry: $entry) { id state } }`;
const GetEntry = gql`query GetEntry($id: String!) { getEntry(id: $id) { id state } }`;
const PendingEntries = gql`
  query PendingEntries {
    getFilteredEntriesByPage(pageable: { page: 0, size: 10 }, filter: { status: PENDING }) {
      content {
        id
        state
        amount
        createdDate
      }
    }
  }
`;

/** Returns one pick from each of three upcoming games. */
export async function readPicks(): Promise<PickInput[]> {
  const client = buildGraphqlClient();
  const response = await client.query<{ getUpcomingEventsV2: TeamVersusEvent[] }>(Games, {});
  const games = dataOf(response).getUpcomingEventsV2.filter(({ status }) => status === EventStatus.Scheduled);
  return games.slice(0, 3).flatMap((game) => {
    const [team] = game.teams ?? [];
    const player = team?.players?.find(({ projections }) => projections?.[0]?.allowedOptions?.length === 2);
    const projection = player?.projections?.[0];
    if (!player || !projection) return [];
    const { marketId, name, value, type, isLive, nonRegularPercentage, nonRegularValue } = projection;
    const option = { marketOptionId: projection.allowedOptions?.[0].marketOptionId, outcome: Outcome.More };
    return {
      eventId: game.id,
      marketId,
      projection: { name, value, isLive, option, type, nonRegularPercentage, nonRegularValue },
      league: game.league,
      sport: game.sport,
      outcome: Outcome.More,
      teamId: team.id,
      projectionName: name,
      projectionValue: value,
      playerId: player.id,
    };
  });
}

type PlacedEntry = Pick<EntryOutput, "id" | "state"> | null;
const statuses: Record<State, PaymentStatus> = { ACCEPTED: "done", PROCESSING: "undecided", REJECTED: "refused" };

export function placeEntry(amount: number, picks: PickInput[]) {
  const { run } = page; // `restart` may replace the page before the entry is placed
  const client = buildGraphqlClient();
  const entry: Entry = {
    amount,
    picks,
    entryRulesId: "rule-perfect",
    gameMode: GameMode.Perfect,
    gameType: GameType.House,
    username: currentUser.getState().profile.preferred_username,
    currency: Currency.Usd,
    geoInformation: { geoToken: "token", ip: "", state: "NJ" },
  };
  return run(() =>
    payAndAcknowledge<PlacedEntry>({
      intent: ["entry", amount],
      send: () =>
        run(async () => {
          const response = await client.mutation<{ createEntry: PlacedEntry }>(CreateEntry, { entry });
          return dataOf(response).createEntry;
        }),
      find: () =>
        run(async () => {
          const listed = await client.query<{ getFilteredEntriesByPage: { content: EntryOutput[] } }>(
            PendingEntries,
            {},
            withoutCache,
          );
          const response = dataOf(listed);
          const matching = response.getFilteredEntriesByPage.content.filter((entry) => entry.amount === amount);
          return matching.map((transaction) => ({
            transaction,
            age: ageAt(response, transaction.createdDate ?? null),
          }));
        }),
      idOf: (placed) => placed?.id,
      refetchChanges() {},
      getStatus: (placed) => statuses[placed?.state ?? State.Rejected],
      polling: {
        delays: [1000, 2000, 3000],
        read: (placed) =>
          run(async () => {
            const response = await client.query<{ getEntry: PlacedEntry }>(GetEntry, { id: placed?.id }, withoutCache);
            return dataOf(response).getEntry;
          }),
      },
    }),
  );
}

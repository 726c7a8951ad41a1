import { withUnknownItems } from "../../../local-backend/core/unknownItems.ts";
import type { Schema } from "../rest/schema";
import { control, resetBackend, runServices } from "../testing/unreliableNetwork";
import { AllBetsSchema, BetsSchema, FeaturedBetsSchema } from "./bets";
import { EventsSchema, LeaguesSchema } from "./events";
import {
  AllLimitsSchema,
  ConfirmationIdsSchema,
  ConfirmationsSchema,
  ExclusionsSchema,
  LimitsHistorySchema,
  StateLimitsSchema,
  UserLimitsSchema,
} from "./limits";
import { MarketGroupsSchema } from "./markets";
import {
  CardIdsSchema,
  CardsSchema,
  DepositOptionsSchema,
  PromoCodesSchema,
  WithdrawalMethodsSchema,
} from "./payments";
import { DepositMatchesSchema, FormerPromotionsSchema, SegmentedPromotionsSchema } from "./promotions";
import { AllTransactionsSchema, TransactionsSchema } from "./transactions";

const service = "/services/morvane/api/v3";
const jordan = "1001";
const limited = "1006";
const bettor = "1012";

const requests: [address: string, user: string, schema: Schema<unknown>][] = [
  [`${service}/auth/user-limits`, limited, UserLimitsSchema],
  [`${service}/auth/user-limits/confirmations`, limited, ConfirmationsSchema],
  [`${service}/auth/person-limits/history`, limited, LimitsHistorySchema],
  [`${service}/auth/user-risk-limits`, limited, StateLimitsSchema],
  [`${service}/promo-codes`, jordan, PromoCodesSchema],
  [`${service}/auth/wallet/deposit/options`, jordan, DepositOptionsSchema],
  [`${service}/auth/wallet/withdrawal/methods`, jordan, WithdrawalMethodsSchema],
  [`${service}/auth/wallet/removable-cards`, jordan, CardsSchema],
  [`${service}/auth/wallet/transaction-activity?page=1`, jordan, TransactionsSchema],
  [`${service}/events/featured`, jordan, EventsSchema],
  [`${service}/events/featured-bets`, jordan, FeaturedBetsSchema],
  [`${service}/leagues`, jordan, LeaguesSchema],
  [`${service}/leagues/34230/markets/7`, jordan, MarketGroupsSchema],
  [`${service}/auth/bets?tab=Open`, bettor, BetsSchema],
  [`/services/bonus/api/promotions/user/${jordan}/product/PICKEM`, jordan, FormerPromotionsSchema],
  [`/services/bonus/api/v2/promotions/user/${jordan}?productType=PICKEM`, jordan, SegmentedPromotionsSchema],
  [
    `/services/bonus/api/submission/deposit-match/available/user/${jordan}/product/PICKEM`,
    jordan,
    DepositMatchesSchema,
  ],
];

const accessTokens = runServices("account", "limits", "wallet", "sportsbook", "bonus");
beforeAll(resetBackend);

async function read(address: string, user: string) {
  const headers = {
    Authorization: `Bearer ${accessTokens[user]}`,
    "Content-Type": "application/json",
    JURISDICTION: "NJ",
  };
  const response = await fetch(process.env.EXPO_PUBLIC_BACKEND + address, { headers });
  expect(response.ok).toBe(true);
  return JSON.parse(await response.text());
}

type FieldPath = (string | number)[];
const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === "object" && value !== null;
const at = (value: unknown, path: FieldPath) =>
  path.reduce<unknown>((parent, name) => (isRecord(parent) ? parent[name] : undefined), value);

/** Returns the paths of all lists. Of each list only the first item is searched. */
function findLists(value: unknown, path: FieldPath = []): FieldPath[] {
  if (!isRecord(value)) return [];
  const inside = Object.entries(Array.isArray(value) ? value.slice(0, 1) : value);
  const lists = inside.flatMap(([name, item]) =>
    findLists(item, [...path, Array.isArray(value) ? Number(name) : name]),
  );
  return Array.isArray(value) && value.length ? [path, ...lists] : lists;
}

function withUnknownItemsAt(response: unknown, path: FieldPath) {
  const copy = structuredClone(response);
  const list = at(copy, path) as unknown[];
  list.splice(0, list.length, ...withUnknownItems(list));
  return copy;
}

test.each(requests)("only the invalid items in a list of %s are dropped", async (address, user, schema) => {
  const response = await read(address, user);
  const lists = findLists(response);
  expect(lists).not.toHaveLength(0);
  for (const path of lists) {
    // An invalid item in an inner list may drop the outer item.
    const index = path.findIndex((name) => typeof name === "number");
    const outer = index < 0 ? path : path.slice(0, index);
    const whole = at(schema(response), outer) as unknown[] | undefined;
    if (whole) expect(whole).toHaveLength((at(response, outer) as unknown[]).length);
    const remaining = index < 0 ? whole : whole?.slice(1);
    if (remaining)
      expect(at(schema(withUnknownItemsAt(response, path)), outer)).toEqual(expect.arrayContaining(remaining));
  }
});

test.each(requests)(
  "no record of %s is dropped because an optional field is missing",
  async (address, user, schema) => {
    const complete = await read(address, user);
    await control("switches", { "responses.fields": "required" });
    const minimal = await read(address, user);
    await control("switches", { "responses.fields": "usual" });
    for (const path of findLists(minimal).filter((path) => path.every((name) => typeof name === "string")))
      expect(at(schema(minimal), path)).toHaveLength((at(complete, path) as unknown[]).length);
  },
);

test.each([
  [
    `${service}/auth/wallet/transaction-activity?page=1`,
    jordan,
    AllTransactionsSchema,
    ["data", "transactions", "data"],
  ],
  [`${service}/auth/wallet/removable-cards`, jordan, CardIdsSchema, ["data"]],
  [`${service}/auth/user-limits/confirmations`, limited, ConfirmationIdsSchema, ["data"]],
  [`${service}/auth/user-limits`, limited, AllLimitsSchema, ["data"]],
  [`${service}/auth/person-limits/history`, limited, ExclusionsSchema, ["data"]],
  [`${service}/auth/bets?tab=Open`, bettor, AllBetsSchema, ["data"]],
])("a search in %s fails if an item is invalid", async (address, user, schema, path) => {
  const response = await read(address, user);
  schema(response);
  expect(() => schema(withUnknownItemsAt(response, path))).toThrow("response");
});

test("an invalid limit doesn't count as no limit", () => {
  expect(UserLimitsSchema({ data: [null, { type: "NEVER_HEARD_OF" }] })).toEqual({ data: [] });
  expect(() => UserLimitsSchema({ data: [{ type: "WAGER", duration: "DAY", amount: "much" }] })).toThrow("data[0]");
});

test("a list with only invalid items doesn't count as empty", () => {
  expect(BetsSchema({ data: [] })).toEqual({ data: [] });
  expect(() => BetsSchema({ data: [null] })).toThrow("response.data");
});

import type { PaymentOutcome } from "../types";
import { mustSendAgain, ownerOf, type SearchedPayment } from "./decisions";

const found: Record<PaymentOutcome<string>["status"], PaymentOutcome<string>> = {
  done: { status: "done", transactions: ["1"] },
  refused: { status: "refused", transactions: ["1"] },
  missing: { status: "missing" },
  unknown: { status: "unknown", transactions: [] },
};

test.each<[press: string, Parameters<typeof mustSendAgain>[0], sendsAfter: (keyof typeof found)[]]>([
  ["an earlier press may have sent a request", { state: "sent" }, ["refused", "missing"]],
  ["a second request would do no harm", { state: "sent", isIdempotent: true }, ["refused", "missing", "unknown"]],
  ["another press has ended the payment in the meantime", { state: "ended" }, []],
  ["the user has also read the other press's outcome", { state: "acknowledged" }, []],
  ["the user had read that nothing was paid", { state: "ended", acknowledgedAs: "refused" }, ["refused", "missing"]],
])("if %s, a request is only sent after certain outcomes of the search", (_, press, sendsAfter) => {
  const outcomes = Object.values(found).filter((outcome) => mustSendAgain(press, outcome));
  expect(outcomes.map(({ status }) => status)).toEqual(sendsAfter);
});

// The list was requested 10 seconds after the press, and came 4 seconds later.
const payment: SearchedPayment = {
  ids: [],
  isRefused: false,
  ageAtRequest: 10_000,
  ageAtResponse: 14_000,
  maxAge: 60_000,
  otherIds: ["other"],
  hasOtherWithoutTransaction: false,
};
const known = { ids: ["own"] };

test.each<[what: string, ...Parameters<typeof ownerOf>, ReturnType<typeof ownerOf>]>([
  ["created after the press", { age: 9000, status: "done" }, payment, "this payment"],
  ["created before the press", { age: 15_000, status: "done" }, payment, "another payment"],
  ["created about when the user pressed", { age: 12_000, status: "done" }, payment, "unclear"],
  ["too old for this payment", { age: 9000, status: "done" }, { ...payment, maxAge: 5000 }, "another payment"],
  ["known as another's", { id: "other", age: 9000, status: "done" }, payment, "another payment"],
  ["known as its own", { id: "own", age: 99_000, status: "done" }, { ...payment, ...known }, "this payment"],
  ["a duplicate", { id: "new", age: 9000, status: "done" }, { ...payment, ...known }, "this payment"],
  [
    "a duplicate, or another pending payment's",
    { id: "new", age: 9000, status: "done" },
    { ...payment, ...known, hasOtherWithoutTransaction: true },
    "another payment",
  ],
  ["without a time", { status: "done" }, payment, "unclear"],
  ["without a time, and refused", { status: "refused" }, payment, "another payment"],
  ["without a time, beside its own", { id: "new", status: "done" }, { ...payment, ...known }, "another payment"],
])("a listed transaction: %s", (_, transaction, searched, owner) => {
  expect(ownerOf(transaction, searched)).toBe(owner);
});

import type { Result, VoidType } from "../../foundation/graphql/enumerations";
import { getDecidedStatus } from "./pickStatus";

test.each<[result: Result | null, voidType: VoidType | null, status: string | undefined]>([
  [null, null, undefined],
  ["LOSS", null, "incorrect"],
  ["VOID", "NOT_PLAYED", "void"],
  ["VOID", "TIE", "tie"],
  ["VOID", "REVIVE", "revived"],
  ["VOID", "STANDARD", undefined], // of a cancelled entry
])("a pick with the result %s and the void type %s is marked %s", (result, voidType, status) =>
  expect(getDecidedStatus({ result, voidType })).toBe(status),
);

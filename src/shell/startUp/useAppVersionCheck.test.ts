import { compareAppVersions } from "./useAppVersionCheck";

test.each<[version: string, reference: string, order: "less" | "equal" | "greater"]>([
  ["1.2.3", "1.2.4", "less"],
  ["2.10", "2.9", "greater"],
  ["1.2", "1.2.0", "equal"],
  ["1.2.0.1", "1.2", "greater"],
  ["1.beta.3", "1.0.3", "equal"],
  ["0.1", "", "greater"],
])("%s compared with %s is %s", (version, reference, order) =>
  expect(compareAppVersions(version, reference)).toBe(order),
);

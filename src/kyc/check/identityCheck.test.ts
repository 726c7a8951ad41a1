import { morvane } from "../../foundation/rest/morvane";
import { queryClient } from "../../foundation/rest/queryClient";
import { readAuthUserConfig } from "../../session/account/userConfig";
import { authUserKeys } from "../../session/account/userKeys";
import { readVerdict } from "./identityCheck";

test("an answer from before a failed check, which comes late, doesn't hide that it failed", async () => {
  const answers: ((failures: number) => void)[] = [];
  const take = (resolve: (answer: object) => void) =>
    answers.push((failures) => resolve({ data: { config: { FAILED_KYC_COUNT: failures } } }));
  jest.spyOn(morvane, "get").mockImplementation(() => new Promise(take) as never);

  const before = readAuthUserConfig();
  const verdict = readVerdict();
  for (const [index, answer] of answers.entries()) answer(index + 1);
  expect(await verdict).toBe("failed");
  const held = queryClient.getQueryData(authUserKeys.config());
  expect(held).toEqual({ data: { config: { FAILED_KYC_COUNT: 2 } } });
  expect(await before).toBe(held);
  queryClient.clear();
});

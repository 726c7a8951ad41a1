import { morvane } from "../../foundation/rest/morvane";
import { queryClient } from "../../foundation/rest/queryClient";
import { readAuthUserConfig } from "../../session/account/userConfig";
import { authUserKeys } from "../../session/account/userKeys";
import { identityCheck, readVerdict } from "./identityCheck";

jest.mock("../outcome/outcomeScreens", () => ({ verificationSuccessScreen: {}, verificationFailedScreen: {} }));

afterEach(() => {
  jest.restoreAllMocks();
  queryClient.clear();
});

test("a late response from before a failed check doesn't hide the failure", async () => {
  const resolvers: ((failures: number) => void)[] = [];
  const take = (resolve: (response: object) => void) =>
    resolvers.push((failures) => resolve({ data: { config: { FAILED_KYC_COUNT: failures } } }));
  jest.spyOn(morvane, "get").mockImplementation(() => new Promise(take) as never);

  const before = readAuthUserConfig();
  const verdict = readVerdict();
  for (const [index, respond] of resolvers.entries()) respond(index + 1);
  expect(await verdict).toBe("failed");
  const cached = queryClient.getQueryData(authUserKeys.config());
  expect(cached).toEqual({ data: { config: { FAILED_KYC_COUNT: 2 } } });
  expect(await before).toBe(cached);
});

test.each<[string, response: object, config: object, verdict: string]>([
  ["a success counts at once", { verification_success: true }, { USER_KYC: false }, "verified"],
  [
    "a success counts, although the network repeated the request and the second one was refused",
    { verification_success: false },
    { USER_KYC: true },
    "verified",
  ],
  ["a refusal leads to a scan", { verification_success: false }, { USER_KYC: false, FORCE_IDPV: true }, "scan"],
  ["a refusal counts as a failure", { verification_success: false }, { USER_KYC: false }, "failed"],
])("%s", async (name, response, config, verdict) => {
  jest.spyOn(morvane, "post").mockResolvedValue(response as never);
  jest.spyOn(morvane, "get").mockResolvedValue({ data: { config } } as never);
  expect(await identityCheck(name)).toEqual({ status: "fulfilled", value: verdict });
});

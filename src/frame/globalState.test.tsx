import { act, render, renderHook, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { KivoThemeProvider } from "../design/tokens/KivoThemeProvider";
import { phone } from "../device/simulatedPhone/phone";
import { URLS } from "../foundation/config/urls";
import { clearUserData } from "../foundation/stores/userData";
import { registerSession } from "../session/register";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";
import { changeUser } from "../session/user/user";
import { GlobalStateProvider } from "./GlobalStateProvider";
import { DEFAULT_ENTRY_RULE, useGlobalState } from "./globalState";
import { getInitialKycScreens } from "./kycSteps";
import { isSocialShareLink } from "./links/isSocialShareLink";
import { useDepositAmountConverter, useLocalFlagsStore } from "./localFlags";
import { refreshEntryRules } from "./refreshEntryRules";

type Request = { jurisdiction: string; answer: (maxNumberOfPicks: number) => Promise<void> };
const requests: Request[] = [];
const settle = () => new Promise<void>((resolve) => setTimeout(resolve, 10));

globalThis.fetch = ((_address: string, { headers, signal }: RequestInit) =>
  new Promise((resolve, reject) => {
    signal?.addEventListener("abort", () => reject(new Error("Aborted")));
    requests.push({
      jurisdiction: (headers as Record<string, string>).jurisdiction,
      answer(maxNumberOfPicks) {
        const data = {
          getAllEntryRules: [{ ...DEFAULT_ENTRY_RULE, __typename: "EntryRulesOutput", maxNumberOfPicks }],
        };
        const type = { "Content-Type": "application/json" };
        return act(() => {
          resolve(new Response(JSON.stringify({ data }), { headers: type }));
          return settle();
        });
      },
    });
  })) as typeof fetch;

const open = () =>
  render(
    <GlobalStateProvider>
      <Text>Lobby</Text>
    </GlobalStateProvider>,
    { wrapper: KivoThemeProvider },
  );
const moveTo = (jurisdiction: string) =>
  act(() => {
    useJurisdictionStore.setState({ jurisdiction });
    return settle();
  });
const mostPicks = () => useGlobalState.getState().allEntryRules.map(({ maxNumberOfPicks }) => maxNumberOfPicks);

beforeAll(registerSession);

test("the rules are those of the state that the user is in, however late another state's come", async () => {
  await open();
  await act(settle);
  expect(requests).toEqual([]);
  expect(useGlobalState.getState().allEntryRules).toEqual([DEFAULT_ENTRY_RULE]);

  await moveTo("NJ");
  await moveTo("NY");
  const [ofNewJersey, ofNewYork] = requests.splice(0);
  expect([ofNewJersey.jurisdiction, ofNewYork.jurisdiction]).toEqual(["NJ", "NY"]);
  await ofNewYork.answer(6);
  await ofNewJersey.answer(8);
  expect(mostPicks()).toEqual([6]);

  const leaveAndReturn = async () => {
    for (const appState of ["background", "active"] as const) await act(async () => phone.set({ appState }));
    await act(settle);
  };
  await leaveAndReturn();
  expect(mostPicks()).toEqual([6]);
  await requests.splice(0)[0].answer(7);
  expect(mostPicks()).toEqual([7]);

  refreshEntryRules();
  await act(settle);
  await requests.splice(0)[0].answer(8);
  expect(mostPicks()).toEqual([8]);

  changeUser({ guest: false, session: null });
  await leaveAndReturn();
  expect(requests).toEqual([]);
});

test("nothing of the app shows until every store is restored", async () => {
  useLocalFlagsStore.setState({ _hydrated: false });
  await open();
  expect(screen.queryByText("Lobby")).toBeNull();
  await act(async () => useLocalFlagsStore.setState({ _hydrated: true }));
  expect(screen.getByText("Lobby")).toBeOnTheScreen();
});

test("the next user has no part in an ID scan", () => {
  useGlobalState.getState().actions.setApplicantId("ap1");
  clearUserData();
  expect(useGlobalState.getState().applicantId).toBe("");
});

test("amounts become cents only while a refused card is simulated", async () => {
  const { actions } = useLocalFlagsStore.getState();
  const { result } = await renderHook(useDepositAmountConverter);
  const convert = (amount: string) => [
    result.current.convertToMinorUnitAmount(amount),
    result.current.convertToMajorUnitAmount(amount),
  ];
  expect(convert("10")).toEqual(["10", "10"]);
  await act(async () => actions.changeFlag("simulatePaysafeError"));
  expect([convert("10"), convert("7"), convert("")]).toEqual([
    ["0.1", "1000"],
    ["0.07", "700"],
    ["", ""],
  ]);
  // The next user's money is real.
  await act(async () => clearUserData());
  expect(convert("10")).toEqual(["10", "10"]);
});

test.each([
  [`${URLS.APP_LINKS_URL}/e/abc`, true],
  ["kivopickem://entry/abc", true],
  ["entry/abc", true],
  ["https://elsewhere.test/e/abc", false],
  [undefined, false],
])("%s leads to a shared entry: %s", (link, isShared) => expect(isSocialShareLink(link)).toBe(isShared));

test("verification begins with the date of birth only at the first attempt", () => {
  expect(getInitialKycScreens({ isDobFirst: true })).toEqual(["KycDob", "KycSsn", "KycScanId"]);
  expect(getInitialKycScreens()).toEqual(["KycSsn", "KycSsn", "KycScanId"]);
});

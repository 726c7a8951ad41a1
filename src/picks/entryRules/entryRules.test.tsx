/*
 * Runs `useEntryRuleUpdates` against a fake `fetch` and checks which requests it sends and which
 * answers reach the store. Each request waits in `requests` until the test calls its `respond`, so
 * the test decides the order in which answers arrive. The single test is one long sequence over a
 * shared store, a simulated phone and that list. Its steps therefore depend on those before them,
 * and `splice(0)` empties the list between stages.
 */
import { act, renderHook } from "@testing-library/react-native";
import { phone } from "../../device/simulatedPhone/phone";
import { registerSession } from "../../session/register";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { changeUser } from "../../session/user/user";
import { DEFAULT_ENTRY_RULE, useGlobalState } from "./entryRules";
import { refreshEntryRules } from "./readEntryRules";
import { useEntryRuleUpdates } from "./useEntryRuleUpdates";

type Request = { jurisdiction: string; respond: (maxNumberOfPicks: number) => Promise<void> };
const requests: Request[] = [];
const waitForEffects = () => new Promise<void>((resolve) => setTimeout(resolve, 10));

globalThis.fetch = ((_address: string, { headers, signal }: RequestInit) =>
  new Promise((resolve, reject) => {
    // Once this has rejected the promise, a later `respond` has no effect, because a promise
    // settles only once.
    signal?.addEventListener("abort", () => reject(new Error("Aborted")));
    requests.push({
      jurisdiction: (headers as Record<string, string>).jurisdiction,
      respond(maxNumberOfPicks) {
        const data = {
          getAllEntryRules: [{ ...DEFAULT_ENTRY_RULE, __typename: "EntryRulesOutput", maxNumberOfPicks }],
        };
        return act(() => {
          resolve(Response.json({ data }));
          return waitForEffects();
        });
      },
    });
  })) as typeof fetch;

const moveTo = (jurisdiction: string) =>
  act(() => {
    useJurisdictionStore.setState({ jurisdiction });
    return waitForEffects();
  });
const maxPicks = () => useGlobalState.getState().allEntryRules.map(({ maxNumberOfPicks }) => maxNumberOfPicks);

beforeAll(registerSession);

test("the entry rules are those of the user's jurisdiction, and refetched on a return to the app", async () => {
  await renderHook(useEntryRuleUpdates);
  await act(waitForEffects);
  // Without a jurisdiction `canFetch` is false, so nothing is requested and the default rule
  // stays.
  expect(requests).toEqual([]);
  expect(useGlobalState.getState().allEntryRules).toEqual([DEFAULT_ENTRY_RULE]);

  await moveTo("NJ");
  void refreshEntryRules(); // the lobby may be waiting for the same response
  await moveTo("NY");
  const [newJerseyRequest, ...newYorkRequests] = requests.splice(0);
  expect([newJerseyRequest, ...newYorkRequests].map(({ jurisdiction }) => jurisdiction)).toEqual(["NJ", "NY", "NY"]);
  for (const request of newYorkRequests) await request.respond(6);
  // The answer for the jurisdiction just left comes last, and its 8 must not replace the 6.
  await newJerseyRequest.respond(8);
  expect(maxPicks()).toEqual([6]);

  const leaveAndReturn = async () => {
    for (const appState of ["background", "active"] as const) await act(async () => phone.set({ appState }));
    await act(waitForEffects);
  };
  await leaveAndReturn();
  // A return to the app keeps the old rules until the answer comes; only a change of jurisdiction
  // restores the default.
  expect(maxPicks()).toEqual([6]);
  await requests.splice(0)[0].respond(7);
  expect(maxPicks()).toEqual([7]);

  refreshEntryRules();
  await act(waitForEffects);
  await requests.splice(0)[0].respond(8);
  expect(maxPicks()).toEqual([8]);

  // Neither a guest nor signed in, so the return below must send no request.
  changeUser({ guest: false, session: null });
  await leaveAndReturn();
  expect(requests).toEqual([]);
});

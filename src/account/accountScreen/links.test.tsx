import { screen, userEvent } from "@testing-library/react-native";
import { aUserConfig } from "../../../local-backend/world/records.ts";
import { queryClient } from "../../foundation/rest/queryClient";
import { navigationRef } from "../../frame/navigation/navigationRef";
import { renderInApp } from "../../frame/renderInApp";
import { authUserKeys } from "../../session/account/userKeys";
import type { ScreenLink } from "../../session/state/stateConfiguration";
import { Links } from "./Links";

const links: ScreenLink[] = [
  { section: "Money", label: "History", screen: "TransactionHistory", url: "https://a.example" },
  { section: "You", label: "Switched off", screen: "Preferences", active: false },
  { section: "You", label: "Scan your ID", screen: "KycScanId", active: true },
  { section: "Money", label: "Statements", badge_text: "Soon" },
];

afterAll(() => queryClient.clear());

type Verification = { USER_KYC: boolean; USER_DUE_DILIGENCE: string | null };

const showLinks = (verification: Verification) => {
  queryClient.setQueryData(authUserKeys.config(), { data: { config: aUserConfig(verification) } });
  return renderInApp(<Links links={links} />, { otherRoutes: ["KycScanId", "TransactionHistory"] });
};

const readTexts = () => screen.getAllByText(/./).map(({ props }) => props.children);

test("links are grouped under their headings, and open a screen or say that they have none", async () => {
  await showLinks({ USER_KYC: true, USER_DUE_DILIGENCE: null });
  expect(readTexts()).toEqual(["Money", "History", "Statements", "Soon", "You", "Scan your ID"]);
  await userEvent.press(screen.getByText("Statements"));
  expect(screen.getByText("Feature unavailable at this moment")).toBeOnTheScreen();
  await userEvent.press(screen.getByText("OK"));
  await userEvent.press(screen.getByText("Scan your ID"));
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: "KycScanId", params: { source: "account_setting" } });
});

test("a link with a screen and a URL opens the screen", async () => {
  await showLinks({ USER_KYC: true, USER_DUE_DILIGENCE: null });
  await userEvent.press(screen.getByText("History"));
  expect(navigationRef.getCurrentRoute()?.name).toBe("TransactionHistory");
});

test.each<[user: string, verification: Verification]>([
  ["isn't verified yet", { USER_KYC: false, USER_DUE_DILIGENCE: null }],
  ["was already examined more closely", { USER_KYC: true, USER_DUE_DILIGENCE: "CDD" }],
])("the ID scan isn't offered to a user who %s", async (_, verification) => {
  await showLinks(verification);
  expect(readTexts()).toEqual(["Money", "History", "Statements", "Soon"]);
});

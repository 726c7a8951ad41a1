import { GUEST_ROUTES, isScreen, PUBLIC_ROUTES, shouldTrackScreenView } from "./screens";

// "none": a navigator, which isn't a screen itself.
test.each<[name: string, access: "anyone" | "guests and users" | "users" | "none"]>([
  ["Launch", "anyone"],
  ["LobbyScreen", "guests and users"],
  ["PickemSport-GAMES", "guests and users"],
  ["EntryInputAmount", "guests and users"],
  ["QuickAmountSheetScreen", "guests and users"],
  ["EditQuickAmounts", "guests and users"],
  ["Account", "users"],
  ["SubmitEntry", "users"],
  ["Promohub", "users"],
  ["PickemHome", "none"],
  ["AccountStack", "none"],
])("%s is open to %s", (name, access) => {
  expect(PUBLIC_ROUTES.includes(name)).toBe(access === "anyone");
  expect(GUEST_ROUTES.includes(name)).toBe(access === "anyone" || access === "guests and users");
  expect(isScreen(name)).toBe(access !== "none");
});

test("screens that report their own views aren't reported twice", () => {
  expect(["PickemSport-GAMES", "FantasyPickSlip", "LobbyScreen"].filter(shouldTrackScreenView)).toEqual([
    "LobbyScreen",
  ]);
});

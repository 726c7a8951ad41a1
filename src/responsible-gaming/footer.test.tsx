import { screen, userEvent } from "@testing-library/react-native";
import { buildStateDocument } from "../../local-backend/world/stateDocuments.ts";
import { states } from "../../local-backend/world/states.ts";
import { controls } from "../device/simulatedPhone/controls";
import { navigationRef } from "../frame/navigation/navigationRef";
import { renderInApp } from "../frame/renderInApp";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";
import type { ScreenLink } from "../session/state/stateConfiguration";
import { changeUser } from "../session/user/user";
import { FooterRG } from "./FooterRG";

/** The links of the footer. The one without a URL has no page yet. */
const links: ScreenLink[] = [
  { label: "Rewards", url: "https://a.example/{userId}?again={userId}", internal: true },
  { label: "Help", url: "https://b.example/?user={userId}", badge_text: "New" },
  { label: "Helpline", url: "tel:18005224700" },
  { label: "Cookies" },
].map((link) => ({ ...link, should_add_to_rg_footer: true }));

test("a footer link opens its page over the app or outside it, or says that there is none", async () => {
  const [state] = states.filter(({ code }) => code === "NJ");
  // Replaces the state's links. "Account details" isn't for the footer.
  const document = JSON.stringify(state && buildStateDocument(state), (_, value) =>
    value?.slice_type === "screen_links" ? { ...value, items: [...links, { label: "Account details" }] } : value,
  );
  globalThis.fetch = async () => new Response(document);
  await useJurisdictionStore.getState().actions.setJurisdictionAndUpdateSettings("NJ", "manual");
  // "$&" would insert the matched text if the id were inserted with a plain `replace`.
  changeUser({ profile: { sub: "u/$&1" } });
  await renderInApp(<FooterRG />, { otherRoutes: ["ModalWebView"] });
  expect(screen.getAllByRole("button")).toHaveLength(links.length);
  expect(screen.getByText("New")).toBeOnTheScreen();

  await userEvent.press(screen.getByText("Help"));
  await userEvent.press(screen.getByText("Helpline"));
  expect(controls.calls("links").map(({ parameters }) => parameters)).toEqual([
    ["https://b.example/?user=u%2F%24%261"],
    ["tel:18005224700"],
  ]);

  await userEvent.press(screen.getByText("Cookies"));
  expect(screen.getByText("Feature unavailable at this moment")).toBeOnTheScreen();
  await userEvent.press(screen.getByText("OK"));

  // Only the first placeholder of an address is filled.
  await userEvent.press(screen.getByText("Rewards"));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: "ModalWebView",
    params: { uri: "https://a.example/u%2F%24%261?again={userId}", title: "Rewards" },
  });
});

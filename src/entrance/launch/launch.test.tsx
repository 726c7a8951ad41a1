import { screen, userEvent } from "@testing-library/react-native";
import { navigationRef } from "../../frame/navigation/navigationRef";
import { renderInApp } from "../../frame/renderInApp";
import type { LaunchPromo } from "./LaunchCarouselItem";
import { LaunchCarouselItem } from "./LaunchCarouselItem";

const terms = { disclaimer_link: { url: "https://example.com/terms" } };

test.each<[name: string, promo: LaunchPromo, opens: "sheet" | "page" | "nothing"]>([
  [
    "opens a sheet, even if there is a link too",
    { ...terms, open_link_in_webview: true, bottom_sheet: "available_state" },
    "sheet",
  ],
  ["opens a link that is marked for the web view", { ...terms, open_link_in_webview: true }, "page"],
  ["opens the link if the sheet is unknown", { ...terms, open_link_in_webview: true, bottom_sheet: "other" }, "page"],
  ["does nothing for other links", terms, "nothing"],
])("a press on a promotion's disclaimer %s", async (_, promo, opens) => {
  const showInfoSheet = jest.fn();
  const item = { ...promo, disclaimer_text: "Terms apply" };
  await renderInApp(<LaunchCarouselItem item={item} />, { otherRoutes: ["ModalWebView"], alerts: { showInfoSheet } });
  await userEvent.press(screen.getByText("Terms apply"));
  expect(showInfoSheet).toHaveBeenCalledTimes(opens === "sheet" ? 1 : 0);
  expect(navigationRef.getCurrentRoute()?.name === "ModalWebView").toBe(opens === "page");
});

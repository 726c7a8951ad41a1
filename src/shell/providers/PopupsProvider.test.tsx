import { act, renderHook } from "@testing-library/react-native";
import { PopupsProvider, usePopup } from "./PopupsProvider";

test("popups open once, and close by name, from the last or all together", async () => {
  const { result } = await renderHook(usePopup, { wrapper: PopupsProvider });
  const openIds = () => ["a", "b", "c"].filter((id) => result.current.isPopUpOpen(id)).join("");
  const run = (change: (popups: ReturnType<typeof usePopup>) => void) => act(async () => change(result.current));

  await run((popups) => ["a", "b", "a", "c"].map(popups.openPopUp));
  expect(openIds()).toBe("abc");
  await run((popups) => popups.closePopUp("a"));
  expect(openIds()).toBe("bc");
  await run((popups) => popups.closeLastPopUp());
  expect(openIds()).toBe("b");
  await run((popups) => popups.closeAllPopUps());
  await run((popups) => popups.closeLastPopUp());
  expect(openIds()).toBe("");
});

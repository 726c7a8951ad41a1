import { screen } from "@testing-library/react-native";
import { renderInApp } from "../../frame/renderInApp";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import SelfExclusionAdd from "./SelfExclusionAdd";

// The labels of the screen's buttons.
const box = "Take a break"; // opens the screen for time-outs
const boxWithoutText = "Timeout"; // the same in states without a text for it
const form = "Self Exclude";
const outsideLink = "At your state";
const possibleButtons = [boxWithoutText, box, form, outsideLink];
const allButtons = [box, form, outsideLink];

const page = { label: outsideLink, url: "https://state.example" };
const infoBox = { type: "paragraph", text: box, spans: [] };

test.each<
  [title: string, settings: Record<string, string> | undefined, outsidePage: object | undefined, buttons: string[]]
>([
  ["nothing configured", undefined, undefined, [boxWithoutText, form]],
  ["an outside page and no settings", undefined, page, allButtons],
  ["an outside page without an address", {}, { label: outsideLink }, [box, form]],
  ["all on", { showInfoBox: "true", showForm: "true", showRedirectButton: "true" }, page, allButtons],
  ["no box", { showInfoBox: "false" }, page, [form, outsideLink]],
  // Any value except "true" switches a part off.
  ["no form", { showForm: "" }, page, [box, outsideLink]],
  ["no outside page", { showRedirectButton: "false" }, page, [box, form]],
  ["a box without a link", { shouldInfoBoxRedirect: "false" }, page, [form, outsideLink]],
])("the self-exclusion screen of a state with %s", async (_, settings, outsidePage, buttons) => {
  useJurisdictionStore.setState({
    jurisdictionSettings: {
      globalSettings: {
        keyValuePairs: { SelfExclusionAdd: settings },
        buttons: { SelfExclusionAddRedirectButton: outsidePage },
        // A state with nothing configured has no text for the box either.
        richTextsSlices: { SelfExclusionAddInfoBox: (settings || outsidePage) && [infoBox] },
      },
    } as never,
  });
  await renderInApp(<SelfExclusionAdd />);
  const isShown = (name: string) => screen.queryByRole("button", { name }) !== null;
  expect(possibleButtons.filter(isShown)).toEqual(buttons);
});

import { screen } from "@testing-library/react-native";
import { renderInApp } from "../../frame/renderInApp";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import SelfExclusionAdd from "./SelfExclusionAdd";

const page = { label: "At your state", url: "https://state.example" };
const infoBox = { type: "paragraph", text: "Take a break", spans: [] };
/** The box for time-outs is labelled "Timeout" unless the state has a text for it. */
const possibleButtons = ["Timeout", "Take a break", "Self Exclude", "At your state"];
const allButtons = ["Take a break", "Self Exclude", "At your state"];

test.each<
  [title: string, settings: Record<string, string> | undefined, outsidePage: object | undefined, buttons: string[]]
>([
  ["nothing configured", undefined, undefined, ["Timeout", "Self Exclude"]],
  ["only an outside page", undefined, page, allButtons],
  ["an outside page without an address", {}, { label: "At your state" }, ["Take a break", "Self Exclude"]],
  ["all on", { showInfoBox: "true", showForm: "true", showRedirectButton: "true" }, page, allButtons],
  ["no box", { showInfoBox: "false" }, page, ["Self Exclude", "At your state"]],
  // Any value except "true" switches a part off.
  ["no form", { showForm: "" }, page, ["Take a break", "At your state"]],
  ["no outside page", { showRedirectButton: "false" }, page, ["Take a break", "Self Exclude"]],
  ["a box without a link", { shouldInfoBoxRedirect: "false" }, page, ["Self Exclude", "At your state"]],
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

import { screen } from "@testing-library/react-native";
import { renderInApp } from "../../frame/renderInApp";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import SelfExclusionAdd from "./SelfExclusionAdd";

const page = { label: "At your state", url: "https://state.example" };
const block = { type: "paragraph", text: "Take a break", spans: [] };
const everything = ["Timeout", "Take a break", "Self Exclude", "At your state"];
const [, ...allNamed] = everything;

test.each<[string, Record<string, string> | undefined, object | undefined, string[]]>([
  ["nothing configured", undefined, undefined, ["Timeout", "Self Exclude"]],
  ["only an outside page", undefined, page, allNamed],
  ["an outside page without an address", {}, { label: "At your state" }, ["Take a break", "Self Exclude"]],
  ["all on", { showInfoBox: "true", showForm: "true", showRedirectButton: "true" }, page, allNamed],
  ["no box", { showInfoBox: "false" }, page, ["Self Exclude", "At your state"]],
  ["no form", { showForm: "" }, page, ["Take a break", "At your state"]],
  ["no outside page", { showRedirectButton: "false" }, page, ["Take a break", "Self Exclude"]],
  ["a box without a link", { shouldInfoBoxRedirect: "false" }, page, ["Self Exclude", "At your state"]],
])("the self-exclusion screen of a state with %s", async (_, SelfExclusionAddTexts, button, buttons) => {
  useJurisdictionStore.setState({
    jurisdictionSettings: {
      globalSettings: {
        keyValuePairs: { SelfExclusionAdd: SelfExclusionAddTexts },
        buttons: { SelfExclusionAddRedirectButton: button },
        richTextsSlices: { SelfExclusionAddInfoBox: (SelfExclusionAddTexts || button) && [block] },
      },
    } as never,
  });
  await renderInApp(<SelfExclusionAdd />);
  const isShown = (name: string) => screen.queryByRole("button", { name }) !== null;
  expect(everything.filter(isShown)).toEqual(buttons);
});

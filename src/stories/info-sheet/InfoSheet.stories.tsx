/*
 * Defines the InfoSheet stories as argument objects, each shown through a button that is given the
 * sheet. The shared decorator supplies that button and its host, so the stories contain nothing
 * but the sheet's arguments. AllInfoSheets.stories.tsx reads the same exports but builds its own
 * host and buttons.
 */
import { outlineIcon } from "../../design/icons/createIcon";
import { DonutChart } from "../../design/primitives/DonutChart";
import { InfoSheet } from "../../design/sheets/InfoSheet";
import { SheetHost } from "../../design/sheets/SheetHost";
import { designSystem } from "../../design/tokens/designSystem";
import { SheetButton } from "../SheetButton";
import type { Decorator, Story, StoryMeta } from "../story";

const { green, bonusBlue, purple } = designSystem.colors;

/**
 * Passes the story itself as `Sheet` instead of rendering it, and hands the arguments to the
 * button separately. The fixed id is enough here, since this host has a single button.
 */
const Presenter: Decorator = (Story, { args }) => (
  <SheetHost>
    <SheetButton id="info-sheet" Sheet={Story} args={args} label="Show InfoSheet" />
  </SheetHost>
);

export default {
  title: "Components/InfoSheet/variants",
  component: InfoSheet,
  argTypes: { handlePress: { action: "pressed primary" }, handleSecondaryPress: { action: "pressed secondary" } },
  decorators: [Presenter],
  parameters: { layout: "fullscreen" },
} satisfies StoryMeta<typeof InfoSheet>;

/**
 * Names `modalRef` as an exception, and none of the stories below sets it.
 */
type InfoSheetStory = Story<typeof InfoSheet, "modalRef">;

const description = "Some more details about this communication are here in the body text.";

const ArrowsIcon = outlineIcon("M7 18V2M2 7l5-5 5 5M20 2v16M15 13l5 5 5-5", [27, 20], "white");

/**
 * A finished element, shared by two stories, whereas `ArrowsIcon` is a component that its story
 * renders with its own width and height. The values add up to 191, so they aren't percentages.
 */
const donut = (
  <DonutChart
    gap={4}
    data={[
      { value: 23, color: green },
      { value: 90, color: bonusBlue },
      { value: 78, color: purple },
    ]}
  />
);

/**
 * The combined list sorts by export name, so `CompleteInfoSheet` comes first there although it is
 * last here.
 */
export const PrimaryInfoSheet: InfoSheetStory = {
  args: { title: "Primary InfoSheet", description, buttonLabel: "Take action" },
};
export const InfoSheetWithDismissButton: InfoSheetStory = {
  args: { title: "InfoSheet dismiss button", description, buttonLabel: "Take action", secondaryLabel: "Dismiss" },
};
/**
 * Uses the flag `showCancel`, while the dismiss story above passes its own text as
 * `secondaryLabel`.
 */
export const InfoSheetWithCancelButton: InfoSheetStory = {
  args: { title: "InfoSheet cancel button", description, buttonLabel: "Take action", showCancel: true },
};
export const InfoSheetErrorStyling: InfoSheetStory = {
  args: {
    title: "InfoSheet error styling",
    description,
    buttonLabel: "Take Action",
    showCancel: true,
    errorStyling: true,
  },
};
export const InfoSheetWithIcon: InfoSheetStory = {
  args: {
    title: "InfoSheet with icon",
    description,
    buttonLabel: "Take action",
    icon: <ArrowsIcon width={36} height={36} />,
  },
};
export const InfoSheetWithCustomComponent: InfoSheetStory = {
  args: { title: "InfoSheet with custom component", description, buttonLabel: "Take action", icon: donut },
};
/**
 * Combines the second label with the icon; `showCancel` and `errorStyling` stay unset.
 */
export const CompleteInfoSheet: InfoSheetStory = {
  args: {
    title: "Complete InfoSheet",
    description,
    buttonLabel: "Take action",
    secondaryLabel: "Dismiss",
    icon: donut,
  },
};

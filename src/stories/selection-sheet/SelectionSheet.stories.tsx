/*
 * Shows SelectionSheet with generated items, with and without images and secondary labels. The
 * stories hold only a title and items; the Presenter decorator puts a button in place of the
 * sheet, and that button adds the selection to the args.
 */
import { SelectionSheet } from "../../design/sheets/SelectionSheet";
import { SheetHost } from "../../design/sheets/SheetHost";
import type { Decorator, Story, StoryMeta } from "../story";
import { SelectionSheetButton } from "./SelectionSheetButton";

/**
 * Story is passed on as a component and not drawn here, which leaves it to the button to present
 * it as a sheet. The host has to surround the button.
 */
const Presenter: Decorator = (Story, { args }) => (
  <SheetHost>
    <SelectionSheetButton id="selection-sheet" Sheet={Story} args={args} />
  </SheetHost>
);

export default {
  title: "Components/SelectionSheet",
  component: SelectionSheet,
  decorators: [Presenter],
  parameters: { layout: "fullscreen" },
} satisfies StoryMeta<typeof SelectionSheet>;

type SelectionSheetStory = Story<typeof SelectionSheet, "modalRef">;

type Contents = { numberOfItems: number; hasImage?: boolean; hasSecondaryLabel?: boolean };

/**
 * Numbers start at 1, so three items get the ids key-1 to key-3. Spreading false or undefined adds
 * nothing, so an item without an image or secondary label lacks that key altogether.
 */
const getItemsForStory = ({ numberOfItems, hasImage, hasSecondaryLabel }: Contents) =>
  Array.from({ length: numberOfItems }, (_, index) => index + 1).map((number) => ({
    id: `key-${number}`,
    label: `Option ${number}`,
    ...(hasSecondaryLabel && { secondaryLabel: `Secondary label - ${number}` }),
    ...(hasImage && { imageUrl: "/services/pictures/teams/KC-E31837-FFB81C.svg" }),
  }));

export const PrimarySelectionSheet: SelectionSheetStory = {
  args: { title: "Primary SelectionSheet", items: getItemsForStory({ numberOfItems: 3 }) },
};
export const SelectionSheetWithImages: SelectionSheetStory = {
  args: { title: "SelectionSheet with images", items: getItemsForStory({ numberOfItems: 4, hasImage: true }) },
};
export const SelectionSheetWithMultipleItems: SelectionSheetStory = {
  args: { title: "SelectionSheet with multiple items", items: getItemsForStory({ numberOfItems: 6 }) },
};
export const SelectionSheetWithSecondaryLabel: SelectionSheetStory = {
  args: {
    title: "SelectionSheet with secondary label",
    items: getItemsForStory({ numberOfItems: 4, hasSecondaryLabel: true }),
  },
};
export const CompleteSelectionSheet: SelectionSheetStory = {
  args: {
    title: "Complete SelectionSheet",
    items: getItemsForStory({ numberOfItems: 5, hasImage: true, hasSecondaryLabel: true }),
  },
};

/*
 * Draws a button for each selection sheet story, all under one SheetHost. The story name is part
 * of the sheet id, which keeps the ids under that host distinct.
 */
import { ScrollView } from "react-native";
import { SelectionSheet } from "../../design/sheets/SelectionSheet";
import { SheetHost } from "../../design/sheets/SheetHost";
import { generateAllStories } from "../generateAllStories";
import type { StoryMeta } from "../story";
import * as variants from "./SelectionSheet.stories";
import { SelectionSheetButton } from "./SelectionSheetButton";

/**
 * A fullscreen story gets no ScrollView from ShownStory, so this one brings its own.
 */
export default { title: "Components/SelectionSheet", parameters: { layout: "fullscreen" } } satisfies StoryMeta;

const { storiesDetails } = generateAllStories(variants, SelectionSheet);

export const AllSelectionSheets = () => (
  <SheetHost>
    <ScrollView>
      {storiesDetails.map(({ name, story }) => (
        <SelectionSheetButton key={name} id={`info-sheet-${name}`} Sheet={SelectionSheet} args={story.args ?? {}} />
      ))}
    </ScrollView>
  </SheetHost>
);

/*
 * Lists one button for each InfoSheet variant, all within a single SheetHost. From
 * `generateAllStories` it takes the sorted names and arguments rather than the drawn components,
 * because each sheet is handed to a button instead of being placed in the list.
 */
import { ScrollView } from "react-native";
import { InfoSheet } from "../../design/sheets/InfoSheet";
import { SheetHost } from "../../design/sheets/SheetHost";
import { generateAllStories } from "../generateAllStories";
import { SheetButton } from "../SheetButton";
import type { StoryMeta } from "../story";
import * as variants from "./InfoSheet.stories";

export default { title: "Components/InfoSheet", parameters: { layout: "fullscreen" } } satisfies StoryMeta;

const { storiesDetails } = generateAllStories(variants, InfoSheet);

/**
 * The ids contain the export name, which is unique within the variants module, so the buttons
 * under the shared host don't share an id.
 */
export const AllInfoSheets = () => (
  <SheetHost>
    <ScrollView>
      {storiesDetails.map(({ name, story }) => (
        <SheetButton
          key={name}
          id={`info-sheet-${name}`}
          Sheet={InfoSheet}
          args={story.args ?? {}}
          label="Show InfoSheet"
        />
      ))}
    </ScrollView>
  </SheetHost>
);

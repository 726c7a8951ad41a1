import { SafeAreaProvider } from "react-native-safe-area-context";
import { GestureRoot } from "../../design/gestures/GestureRoot";
import { OwnPlace } from "../../design/loading/OwnPlace";
import { KivoThemeProvider } from "../../design/tokens/KivoThemeProvider";
import { AlertHost } from "../../device/alert/AlertHost";
import { useSource } from "../../foundation/source";
import { catalogue } from "../catalogue/catalogue";
import { sections } from "../sections";
import { ShownSection } from "./ShownSection";
import { ShownStory } from "./ShownStory";

/** Draws what is chosen in the catalogue, with what every component may expect around it. */
export default function Stage() {
  const shown = useSource(catalogue, (state) => state.shown);
  return (
    <SafeAreaProvider>
      <GestureRoot>
        <KivoThemeProvider>
          <OwnPlace key={shown}>
            {shown in sections ? <ShownSection name={shown} /> : <ShownStory address={shown} />}
          </OwnPlace>
          <AlertHost />
        </KivoThemeProvider>
      </GestureRoot>
    </SafeAreaProvider>
  );
}

import { Suspense, useState } from "react";
import { Box } from "../primitives/Box";
import { ButtonMore } from "../primitives/ButtonMore";
import { LoadingScreen } from "../screen/LoadingScreen";
import { ScrollableScreen } from "../screen/ScrollableScreen";
import { gallerySections } from "./sections";

type SectionName = keyof typeof gallerySections;

const names = Object.keys(gallerySections) as SectionName[];

type Props = {
  /** The section to open first. Without one the list of all shows. */
  section?: string | null;
  onClose?: () => void;
};

/** Every component of the design in its states, for those who build with them. */
export default function Gallery({ section, onClose }: Props) {
  const [shown, setShown] = useState(names.find((name) => name === section));
  if (!shown) {
    return (
      <ScrollableScreen screenNavBarProps={{ title: "Gallery", closeIconMode: onClose ? "close" : "none", onClose }}>
        {names.map((name) => (
          <ButtonMore key={name} label={name} onPress={() => setShown(name)} />
        ))}
      </ScrollableScreen>
    );
  }
  const Section = gallerySections[shown];
  return (
    <ScrollableScreen screenNavBarProps={{ title: shown, onClose: () => setShown(undefined) }}>
      <Suspense fallback={<LoadingScreen />}>
        <Box paddingVertical="s16">
          <Section />
        </Box>
      </Suspense>
    </ScrollableScreen>
  );
}

/*
 * Switches between a list of section names and one section, using a single piece of state instead
 * of navigation routes.
 */
import { useState } from "react";
import { OwnPlace } from "../loading/OwnPlace";
import { Box } from "../primitives/Box";
import { ButtonMore } from "../primitives/ButtonMore";
import { ScrollableScreen } from "../screen/ScrollableScreen";
import type { GallerySections } from "./sections";

type Props = {
  sections: GallerySections;
  /** The section to open first. Without one the list of all shows. */
  section?: string | null;
  /**
   * Decides whether the list has a close button; an open section goes back to the list instead.
   */
  onClose?: () => void;
};

/** Components in their states, for those who build with them. */
export default function Gallery({ sections, section, onClose }: Props) {
  // The prop counts only at mount; later changes to it don't move the gallery.
  const [shown, setShown] = useState(section);
  // An unknown name finds no section here, so the list shows.
  const Section = shown ? sections[shown] : undefined;
  if (!shown || !Section) {
    return (
      <ScrollableScreen screenNavBarProps={{ title: "Gallery", closeIconMode: onClose ? "close" : "none", onClose }}>
        {Object.keys(sections).map((name) => (
          <ButtonMore key={name} label={name} onPress={() => setShown(name)} />
        ))}
      </ScrollableScreen>
    );
  }
  return (
    <ScrollableScreen screenNavBarProps={{ title: shown, onClose: () => setShown(undefined) }}>
      <OwnPlace>
        <Box paddingVertical="s16">
          <Section />
        </Box>
      </OwnPlace>
    </ScrollableScreen>
  );
}

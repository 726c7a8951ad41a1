import { Box } from "../../design/primitives/Box";
import { LoadingSkeleton } from "../../design/screen/LoadingSkeleton";
import { BUTTON_HEIGHT, BUTTON_WIDTH } from "./ButtonTitleIcon";

/** Stands for a league's button while the leagues load. */
export const LobbyLeagueSkeleton = () => (
  <Box width={BUTTON_WIDTH} height={BUTTON_HEIGHT} alignItems="center" justifyContent="flex-end">
    <LoadingSkeleton width={BUTTON_WIDTH} height={BUTTON_WIDTH} borderRadius="r36" backgroundColor="gray6" />
    <LoadingSkeleton width={40} height={12} borderRadius="r6" backgroundColor="gray6" marginTop="s12" />
    <LoadingSkeleton
      width={56}
      height={10}
      borderRadius="r6"
      backgroundColor="gray6"
      marginTop="s8"
      marginBottom="s4"
    />
  </Box>
);

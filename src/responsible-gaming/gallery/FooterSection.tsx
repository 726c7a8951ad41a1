import { Example } from "../../design/gallery/Example";
import { Box } from "../../design/primitives/Box";
import { WithJurisdiction } from "../../session/gallery/GalleryScreen";
import { BottomFooterRG, FooterRG } from "../FooterRG";

export default function FooterSection() {
  return (
    <WithJurisdiction>
      <Example name="FooterRG">
        <FooterRG marginTop="s0" />
      </Example>
      <Example name="BottomFooterRG: below a short list">
        <Box height={480} backgroundColor="gray6">
          <BottomFooterRG footerMarginTop="s0" marginHorizontal="s16" />
        </Box>
      </Example>
    </WithJurisdiction>
  );
}

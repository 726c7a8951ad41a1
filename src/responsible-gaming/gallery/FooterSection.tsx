import { Example } from "../../design/gallery/Example";
import { Box } from "../../design/primitives/Box";
import { useLocalState } from "../../session/gallery/useLocalState";
import { BottomFooterRG, FooterRG } from "../FooterRG";

export default function FooterSection() {
  useLocalState();
  return (
    <>
      <Example name="FooterRG">
        <FooterRG marginTop="s0" />
      </Example>
      <Example name="BottomFooterRG: below a short list">
        <Box height={480} backgroundColor="gray6">
          <BottomFooterRG footerMarginTop="s0" marginHorizontal="s16" />
        </Box>
      </Example>
    </>
  );
}

import { useNavigation } from "@react-navigation/native";
import { CloseIcon } from "../../design/icons/CloseIcon";
import { ShareIcon } from "../../design/icons/shareIcons";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { SCREEN_NAV_BAR_HEIGHT } from "../../design/screen/ScreenNavBar";
import { designSystem } from "../../design/tokens/designSystem";
import { useTranslation } from "../../foundation/texts/texts";
import type { DotStatus } from "../../sports/scoreboard/progressDots";
import { ProgressDots } from "../betCards/ProgressDots";
import { ShareButton } from "../betCards/ShareButton";

type Props = { title?: string; dots?: readonly DotStatus[]; onSharePress?: () => void };

/** The way out, what the bet is called with how its legs stand, and the way to share it. */
export function ScreenHeader({ title, dots = [], onSharePress }: Props) {
  const { t } = useTranslation("common");
  const { goBack } = useNavigation();
  return (
    <Row height={SCREEN_NAV_BAR_HEIGHT} alignItems="center" gap="s8" paddingHorizontal="s16">
      <Touchable role="button" aria-label={t("close")} hitSlop={20} onPress={goBack}>
        <CloseIcon />
      </Touchable>
      <Box flex={1} alignItems="center" gap="s4">
        {title ? (
          <Text role="heading" variant="titleLarge" numberOfLines={1} testID="betCardScreenTitle">
            {title}
          </Text>
        ) : null}
        {dots.length ? <ProgressDots dots={dots} /> : null}
      </Box>
      <Box width={24}>
        {onSharePress ? (
          <ShareButton onPress={onSharePress}>
            <ShareIcon width={24} height={24} color={designSystem.colors.gray1} />
          </ShareButton>
        ) : null}
      </Box>
    </Row>
  );
}

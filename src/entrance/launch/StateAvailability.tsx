import type { ReactNode } from "react";
import { useWindowDimensions } from "react-native";
import { Box, Row } from "../../design/primitives/Box";
import { Picture } from "../../design/primitives/Picture";
import { Text } from "../../design/primitives/Text";
import { Circle, ClipPath, Defs, G, Path, Svg } from "../../design/svg/svg";
import { designSystem } from "../../design/tokens/designSystem";
import { useTranslation } from "../../foundation/texts/texts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";

const picksColor = designSystem.colors.purple2;
const sportsbookColor = "#F8E0FF";

const Dot = ({ color, children }: { color: string; children?: ReactNode }) => (
  <Svg width={8} height={8} viewBox="0 0 8 8">
    <Circle cx={4} cy={4} r={4} fill={color} />
    {children}
  </Svg>
);

const Stripes = () => (
  <>
    <Defs>
      <ClipPath id="both-products">
        <Circle cx={4} cy={4} r={4} />
      </ClipPath>
    </Defs>
    <G clipPath="url(#both-products)">
      <Path d="M-1 5 5 -1M-1 9 9 -1M3 9 9 3" stroke={sportsbookColor} strokeWidth={0.9} />
    </G>
  </>
);

const LegendItem = ({ mark, label }: { mark: ReactNode; label: string }) => (
  <Row alignItems="center" gap="s8">
    {mark}
    <Text variant="bodySmall">{label}</Text>
  </Row>
);

/** Shows a map of the states, with the products that each offers. */
export function StateAvailability() {
  const { t } = useTranslation();
  const { width } = useWindowDimensions();
  const address = useJurisdictionStore(
    (state) => state.jurisdictionSettings?.globalSettings?.stateAvailabilityImage?.state_availability_image?.url,
  );
  if (!address) return null;
  return (
    <Box alignItems="center" gap="s16" paddingVertical="s16">
      <Row gap="s24">
        <LegendItem mark={<Dot color={picksColor} />} label={t("picks")} />
        <LegendItem mark={<Dot color={sportsbookColor} />} label={t("sportsbook")} />
        <LegendItem
          mark={
            <Dot color={picksColor}>
              <Stripes />
            </Dot>
          }
          label={t("both")}
        />
      </Row>
      {/* The smallest phones would cut off both coasts. */}
      <Picture source={address} width={Math.min(345, width - 16)} height={225} />
    </Box>
  );
}

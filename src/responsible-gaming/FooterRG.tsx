import { useNavigation } from "@react-navigation/native";
import type { IconProps } from "../design/icons/createIcon";
import { LOGO_MARK_PATH } from "../design/icons/LogoMarkIcon";
import { Badge } from "../design/primitives/Badge";
import { Box, type BoxProps, SizedBox } from "../design/primitives/Box";
import { ButtonMore } from "../design/primitives/ButtonMore";
import RichText from "../design/richText/RichText";
import { Circle, G, Path, Svg } from "../design/svg/svg";
import { common } from "../design/tokens/common";
import { designSystem } from "../design/tokens/designSystem";
import { showAlert } from "../device/alert/alert";
import { trackRG } from "../foundation/analytics/customerData";
import { AnalyticsEvent } from "../foundation/analytics/events";
import KivoAnalytics from "../foundation/analytics/KivoAnalytics";
import { t } from "../foundation/texts/texts";
import { openScreenLink, pageLinkProps } from "../frame/openExternal";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";
import type { ScreenLink } from "../session/state/stateConfiguration";

const { gray1, gray6, successGreen } = designSystem.colors;

export const LogoRG = (props: IconProps) => (
  <Svg width={73} height={40} viewBox="0 0 73 40" {...props}>
    <Circle cx={19} cy={20} r={18} fill={gray1} />
    <Path fill={successGreen} d="M19 30.5l-8.6-8.6a5.6 5.6 0 0 1 7.9-7.9l.7.7l.7-.7a5.6 5.6 0 0 1 7.9 7.9z" />
    <Path fill={gray6} d="M36 9.46a20 20 0 1 1 0 21.08a20 20 0 0 0 0-21.08z" />
    <G transform="translate(39 6) scale(1.167)">
      <Path fill={gray1} d={LOGO_MARK_PATH} />
    </G>
  </Svg>
);

/** The styles of the elements in the state's text. The value of "br" is the height of an empty line. */
const textStyles = { h1: { variant: "titleLarge" }, br: { value: 4 } } as const;

function FooterLink({ link, isLast }: { link: ScreenLink; isLast: boolean }) {
  const navigation = useNavigation();
  const { label = "", badge_text, url } = link;
  const openLink = () => {
    KivoAnalytics.trackProductEvent(AnalyticsEvent.ACCOUNT_SETTINGS, { label });
    trackRG.accountScreen(label);
    if (url) void openScreenLink(navigation, link);
    else showAlert(label, t("feature_not_available"));
  };
  return (
    <ButtonMore
      {...pageLinkProps(link)}
      label={label}
      onPress={openLink}
      style={!isLast && { borderBottomColor: designSystem.colors.gray6 }}
    >
      {badge_text ? <Badge label={badge_text} /> : null}
    </ButtonMore>
  );
}

type FooterProps = Omit<BoxProps, "children">;

export function FooterRG({ marginTop = "s80", ...box }: FooterProps) {
  const text = useJurisdictionStore(
    (state) => state.jurisdictionSettings?.globalSettings?.richTextsSlices.AccountFooter,
  );
  const screenLinks = useJurisdictionStore((state) => state.jurisdictionSettings?.productConfig?.screenLinks);
  const links = screenLinks?.filter((link) => link.should_add_to_rg_footer) ?? [];
  return (
    <Box
      paddingTop="s32"
      paddingBottom={links.length > 0 ? "s0" : "s32"}
      marginTop={marginTop}
      marginBottom="s24"
      backgroundColor="gray8"
      borderRadius="r16"
      style={common.narrow}
      {...box}
    >
      <Box alignItems="center">
        <LogoRG />
      </Box>
      <SizedBox height={16} />
      <Box paddingHorizontal="s24">
        <RichText data={text ?? []} typeProps={textStyles} />
      </Box>
      {links.length > 0 ? (
        <Box paddingHorizontal="s16">
          <SizedBox height={24} />
          {links.map((link, index) => (
            <FooterLink key={`${link.label} ${link.url}`} link={link} isLast={index === links.length - 1} />
          ))}
        </Box>
      ) : null}
    </Box>
  );
}

type BottomFooterProps = FooterProps & { footerMarginTop?: FooterProps["marginTop"] };

/** The same footer, pushed to the bottom of the space that its parent leaves. */
export const BottomFooterRG = ({ footerMarginTop, ...box }: BottomFooterProps) => (
  <Box flexGrow={1} justifyContent="flex-end" {...box}>
    <FooterRG marginTop={footerMarginTop} />
  </Box>
);

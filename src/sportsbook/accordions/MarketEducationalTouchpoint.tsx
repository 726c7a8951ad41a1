import type { ComponentProps } from "react";
import { InfoOutlineIcon } from "../../design/icons/infoIcons";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import type { InfoSheetOptions } from "../../design/sheets/InfoSheet";
import { useAlerts } from "../../design/sheets/useAlerts";
import { designSystem } from "../../design/tokens/designSystem";
import { Trans } from "../../foundation/texts/Trans";
import { textForCode, useTranslation } from "../../foundation/texts/texts";
import { getSportKey } from "../../sports/live/periods";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { useMarketName } from "../markets/names";
import type { SbkMarketType } from "../markets/records";

type TextKey = Extract<ComponentProps<typeof Trans>["i18nKey"], `spread_bets:${string}`>;

type ExplanationProps = {
  rule: TextKey;
  examples: TextKey[];
  closing?: TextKey;
  /** The part of a game that the bet is about, for example "quarter". */
  period?: string;
};

function Explanation({ rule, examples, closing, period = "" }: ExplanationProps) {
  const { t } = useTranslation("spread_bets");
  const values = { period, Period: period.charAt(0).toUpperCase() + period.slice(1) };
  const renderText = (key: TextKey) => (
    <Trans i18nKey={key} values={values}>
      <Text variant="bodyMedium" fontWeight="700" />
    </Trans>
  );
  return (
    <Box gap="s12" paddingTop="s8">
      <Text variant="bodyMedium" color="gray2">
        {renderText(rule)}
      </Text>
      <Box gap="s4">
        <Text variant="bodyMedium" fontWeight="700">
          {t("example")}
        </Text>
        {examples.map((example) => (
          <Text key={example} variant="bodyMedium" color="gray2" paddingLeft="s12">
            • {renderText(example)}
          </Text>
        ))}
      </Box>
      {closing ? (
        <Text variant="bodyMedium" color="gray2">
          {renderText(closing)}
        </Text>
      ) : null}
    </Box>
  );
}

const MatchHandicapEducationalTouchpoint = () => (
  <Explanation
    rule="spread_bets:match"
    examples={["spread_bets:match_favorite", "spread_bets:match_underdog"]}
    closing="spread_bets:match_refund"
  />
);

const MatchThreeWayEducationalTouchpoint = () => (
  <Explanation
    rule="spread_bets:three_way"
    examples={["spread_bets:three_way_favorite", "spread_bets:three_way_underdog", "spread_bets:three_way_tie"]}
  />
);

const HalfEducationalTouchpoint = () => (
  <Explanation rule="spread_bets:half" examples={["spread_bets:half_favorite", "spread_bets:half_underdog"]} />
);

const PeriodHandicapEducationalTouchpoint = ({ periodType }: { periodType: string }) => (
  <Explanation
    period={periodType}
    rule="spread_bets:period"
    examples={["spread_bets:period_favorite", "spread_bets:period_underdog"]}
  />
);

const periodTypes: Record<string, string> = { american_football: "quarter", basketball: "quarter", baseball: "inning" };

const getPeriodType = (sport: SbkEvent["sport"]) => periodTypes[getSportKey(sport) ?? ""] ?? "period";

/** The codes of bets on a game's handicap. */
const spreads = ["POINT_HANDICAP", "GOAL_HANDICAP", "RUN_HANDICAP"];
const periodSpreads = spreads.map((spread) => `PERIOD_${spread}`);

/** Returns the explanation of a spread bet, or `null` for other markets. */
export function useCustomEducationalTouchpoint(sport: SbkEvent["sport"], { code, params }: SbkMarketType) {
  if (code === "HALF_POINT_HANDICAP") return <HalfEducationalTouchpoint />;
  if (periodSpreads.includes(code)) return <PeriodHandicapEducationalTouchpoint periodType={getPeriodType(sport)} />;
  if (!spreads.includes(code)) return null;
  return params?.selections === 3 ? <MatchThreeWayEducationalTouchpoint /> : <MatchHandicapEducationalTouchpoint />;
}

type InfoButtonProps = { infoSheetProps: Pick<InfoSheetOptions, "title" | "description">; iconSize: number };

function EducationalTouchpoint({ infoSheetProps, iconSize }: InfoButtonProps) {
  const { t } = useTranslation("bets");
  const { showInfoSheet } = useAlerts();
  return (
    <Touchable
      role="button"
      aria-label={`${t("common:more_info")}: ${infoSheetProps.title}`}
      hitSlop={12}
      onPress={() => showInfoSheet({ ...infoSheetProps, buttonLabel: t("got_it") })}
    >
      <InfoOutlineIcon width={iconSize} height={iconSize} color={designSystem.colors.gray3} />
    </Touchable>
  );
}

type Props = { marketType: SbkMarketType; event: SbkEvent };

/** An info button that explains a type of bet. Renders nothing if there is no explanation. */
export function MarketEducationalTouchpoint({ marketType, event }: Props) {
  const { code, params } = marketType;
  const title = useMarketName({ sportName: event.sport.name, marketType, event, fallback: code });
  const plainText = textForCode(`educational_touchpoint:sbk_markets.${getSportKey(event.sport)}.${code}`, {
    ...params,
    defaultValue: "",
  });
  const description = useCustomEducationalTouchpoint(event.sport, marketType) ?? plainText;
  return description ? <EducationalTouchpoint infoSheetProps={{ title, description }} iconSize={22} /> : null;
}

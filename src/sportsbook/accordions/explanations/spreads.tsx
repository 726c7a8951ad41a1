import type { ComponentProps } from "react";
import { Box } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { Trans } from "../../../foundation/texts/Trans";
import { useTranslation } from "../../../foundation/texts/texts";
import { getSportKey } from "../../../sports/live/periods";
import type { SbkEvent } from "../../../sports/sportsbook/events";
import type { SbkMarketType } from "../../markets/records";

type TextKey = Extract<ComponentProps<typeof Trans>["i18nKey"], `spread_bets:${string}`>;

type Props = {
  rule: TextKey;
  examples: TextKey[];
  closing?: TextKey;
  /** Which part of a game the bet is about. */
  period?: string;
};

function Explanation({ rule, examples, closing, period = "" }: Props) {
  const { t } = useTranslation("spread_bets");
  const values = { period, Period: period.charAt(0).toUpperCase() + period.slice(1) };
  const say = (key: TextKey) => (
    <Trans i18nKey={key} values={values}>
      <Text variant="bodyMedium" fontWeight="700" />
    </Trans>
  );
  return (
    <Box gap="s12" paddingTop="s8">
      <Text variant="bodyMedium" color="gray2">
        {say(rule)}
      </Text>
      <Box gap="s4">
        <Text variant="bodyMedium" fontWeight="700">
          {t("example")}
        </Text>
        {examples.map((example) => (
          <Text key={example} variant="bodyMedium" color="gray2" paddingLeft="s12">
            • {say(example)}
          </Text>
        ))}
      </Box>
      {closing ? (
        <Text variant="bodyMedium" color="gray2">
          {say(closing)}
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

/** What a sport calls the parts of its games. */
const periodTypes: Record<string, string> = { american_football: "quarter", basketball: "quarter", baseball: "inning" };

const getPeriodType = (sport: SbkEvent["sport"]) => periodTypes[getSportKey(sport) ?? ""] ?? "period";

const spreads = ["POINT_HANDICAP", "GOAL_HANDICAP", "RUN_HANDICAP"];
const periodSpreads = spreads.map((spread) => `PERIOD_${spread}`);

/** How a spread bet works, for markets that are one without further conditions. */
export function useCustomEducationalTouchpoint(sport: SbkEvent["sport"], { code, params }: SbkMarketType) {
  if (code === "HALF_POINT_HANDICAP") return <HalfEducationalTouchpoint />;
  if (periodSpreads.includes(code)) return <PeriodHandicapEducationalTouchpoint periodType={getPeriodType(sport)} />;
  if (!spreads.includes(code)) return null;
  return params?.selections === 3 ? <MatchThreeWayEducationalTouchpoint /> : <MatchHandicapEducationalTouchpoint />;
}

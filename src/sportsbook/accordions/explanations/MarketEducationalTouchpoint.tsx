import { InfoOutlineIcon } from "../../../design/icons/InfoOutlineIcon";
import { Touchable } from "../../../design/primitives/Touchable";
import type { InfoSheetOptions } from "../../../design/sheets/InfoSheet";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { designSystem } from "../../../design/tokens/designSystem";
import { textForCode, useTranslation } from "../../../foundation/texts/texts";
import { getSportKey } from "../../../sports/live/periods";
import type { SbkEvent } from "../../../sports/sportsbook/events";
import { useMarketName } from "../../markets/marketNames";
import type { SbkMarketType } from "../../markets/records";
import { useCustomEducationalTouchpoint } from "./spreads";

type IconProps = { infoSheetProps: Pick<InfoSheetOptions, "title" | "description">; iconSize: number };

/** Opens a sheet that explains something. */
function EducationalTouchpoint({ infoSheetProps, iconSize }: IconProps) {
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

/** Leads to how a kind of bet works, where there is more to say than its name does. */
export function MarketEducationalTouchpoint({ marketType, event }: Props) {
  const { code, params } = marketType;
  const title = useMarketName({ sportName: event.sport.name, marketType, event, fallback: code });
  const text = textForCode(`educational_touchpoint:sbk_markets.${getSportKey(event.sport)}.${code}`, {
    ...params,
    defaultValue: "",
  });
  const description = useCustomEducationalTouchpoint(event.sport, marketType) ?? text;
  return description ? <EducationalTouchpoint infoSheetProps={{ title, description }} iconSize={22} /> : null;
}

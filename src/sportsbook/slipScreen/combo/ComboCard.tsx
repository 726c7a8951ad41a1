import { Pressable, type ViewProps } from "react-native";
import { useShallow } from "zustand/react/shallow";
import { WarningTriangleIcon } from "../../../design/icons/warningIcons";
import { Banner } from "../../../design/primitives/Banner";
import { Box, Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { Loading } from "../../../design/screen/Loading";
import { useIsPainted } from "../../../foundation/effects/useIsPainted";
import { useTranslation } from "../../../foundation/texts/texts";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { useOffer } from "../../betslip/hooks";
import type { SbkBetSlipState } from "../../betslip/slip";
import { BetIds, ComboBetTypes } from "../../betslip/vocabulary";
import { BetInputs } from "../../slipCards/BetInputs";
import { BetSlipOdds } from "../../slipCards/BetSlipOdds";
import { cardPress } from "../../slipCards/closePad";
import { StakeNotice } from "../../slipCards/StakeNotice";
import { useComboBetCardAlert } from "../../slipCards/useComboBetCardAlert";
import { ComboBetList } from "./ComboBetList";

function useComboBetName() {
  const { t } = useTranslation("bets");
  const count = useOffer(({ combo }) => combo.legs.length);
  const isScript = useOffer(({ combo }) => combo.type === ComboBetTypes.SGP);
  return isScript ? t("script_bet_name", { count }) : t("combo_bet_name", { count });
}

function ComboOdds() {
  const isFetching = useSbkBetSlipStore(({ isSgpFetching }) => isSgpFetching);
  const isPriced = useOffer(({ combo }) => combo.isOpen);
  return isFetching || !isPriced ? <Loading /> : <BetSlipOdds betId={BetIds.COMBO} variant="titleMedium" />;
}

function ComboBet() {
  const alerts = useComboBetCardAlert();
  const name = useComboBetName();
  if (!alerts.length)
    return (
      <>
        <Row alignItems="center" justifyContent="space-between" gap="s16">
          <Text variant="titleMedium" flex={1}>
            {name}
          </Text>
          <ComboOdds />
        </Row>
        <BetInputs betId={BetIds.COMBO} name={name} />
      </>
    );
  return (
    <StakeNotice betId={BetIds.COMBO}>
      <Box gap="s16">
        {alerts.map(({ type, message }) => (
          <Banner
            key={type}
            message={message}
            backgroundColor="gray6"
            leftIcon={<WarningTriangleIcon width={24} height={24} />}
          />
        ))}
      </Box>
    </StakeNotice>
  );
}

/** At least as many legs as a phone's screen has room for. */
const FIRST_LEGS = 8;

/** The events that have the slip's first legs. */
function firstEventIds(state: SbkBetSlipState) {
  let legs = 0;
  const end = state.eventOrder.findIndex((eventId) => {
    const isBelow = legs >= FIRST_LEGS;
    legs += Object.values(state.selections).filter((selection) => selection.eventId === eventId).length;
    return isBelow;
  });
  return end < 0 ? state.eventOrder : state.eventOrder.slice(0, end);
}

/** All selections as one bet. */
export function ComboCard({ onBetLayout }: { onBetLayout: ViewProps["onLayout"] }) {
  const lastEventId = useSbkBetSlipStore(({ eventOrder }) => eventOrder.at(-1));
  const isPainted = useIsPainted();
  const eventIds = useSbkBetSlipStore(useShallow((state) => (isPainted ? state.eventOrder : firstEventIds(state))));
  return (
    <Pressable accessible={false} tabIndex={-1} {...cardPress} style={{ cursor: "auto" }}>
      <Box gap="s16">
        <Box gap="s16" onLayout={onBetLayout}>
          <ComboBet />
        </Box>
        <Box>
          {eventIds.map((id) => (
            <ComboBetList key={id} eventId={id} isLastEvent={id === lastEventId} />
          ))}
        </Box>
      </Box>
    </Pressable>
  );
}

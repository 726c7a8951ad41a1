import { StyleSheet, View } from "react-native";
import { Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { designSystem, withOpacity } from "../../../design/tokens/designSystem";
import { appFlag } from "../../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import { getSportKey } from "../../../sports/live/periods";
import { useBaseballPitchCount, useEventStatus } from "../../../sports/live/selectors";
import type { SbkEvent } from "../../../sports/sportsbook/events";
import { LiveEventStatus } from "../EventStatus";
import { Possession } from "../teams";
import { EventHudDefault } from "./EventHudDefault";

const possessionProps = { color: withOpacity(designSystem.colors.white, 0.4), style: { marginTop: 4 } };

function Dots({ letter, count, total }: { letter: string; count: number; total: number }) {
  return (
    <Row alignItems="center" role="img" aria-label={`${letter} ${count}`}>
      <Text marginRight="s4">{letter}</Text>
      <Row gap="s2">
        {Array.from({ length: total }, (_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: dots have no other identity
          <View key={index} style={[styles.dot, count > index && styles.lit]} />
        ))}
      </Row>
    </Row>
  );
}

function BaseballPitchCount({ event }: { event: SbkEvent }) {
  const { balls, strikes, outs } = useBaseballPitchCount(event);
  return (
    <Row gap="s8">
      <Dots letter="B" count={balls} total={3} />
      <Dots letter="S" count={strikes} total={2} />
      <Dots letter="O" count={outs} total={2} />
    </Row>
  );
}

export function EventHudBaseball({ event }: { event: SbkEvent }) {
  const isLive = (useEventStatus(event.id) ?? event.status) === "LIVE";
  const hasPitchCount = useJurisdictionStore(appFlag("baseball_bso_enabled")) && isLive;
  return <EventHudDefault event={event} middle={hasPitchCount ? <BaseballPitchCount event={event} /> : null} />;
}

const { gray1, white } = designSystem.colors;
const styles = StyleSheet.create({
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: white, opacity: 0.2 },
  lit: { backgroundColor: gray1, opacity: 1 },
});

export const EventHudFootball = ({ event }: { event: SbkEvent }) => (
  <EventHudDefault
    event={event}
    away={<Possession event={event} side="away" {...possessionProps} />}
    home={<Possession event={event} side="home" {...possessionProps} />}
    middle={<LiveEventStatus event={event} variant="bodySmall" color="white" opacity={0.6} />}
  />
);

/** The teams and their score, with the sport's own details of a live game. */
export function EventHudDetails({ event }: { event: SbkEvent }) {
  const sportKey = getSportKey(event.sport);
  if (sportKey === "american_football") return <EventHudFootball event={event} />;
  if (sportKey === "baseball") return <EventHudBaseball event={event} />;
  return <EventHudDefault event={event} />;
}

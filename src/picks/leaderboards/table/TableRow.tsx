import type { PropsWithChildren } from "react";
import { StyleSheet } from "react-native";
import { Box, Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { Path, Svg } from "../../../design/svg/svg";
import { designSystem, withOpacity } from "../../../design/tokens/designSystem";
import { useSource } from "../../../foundation/ports";
import { type Lookup, useTranslation } from "../../../foundation/texts/texts";
import { currentUser } from "../../../foundation/user";
import type { LeaderboardEntry } from "../board";

/** The relative widths of the columns. */
const columnWidths = { rank: 1, player: 3, picks: 1, points: 1, result: 1 };
export type Column = keyof typeof columnWidths;

export function Cell({ column, children }: PropsWithChildren<{ column: Column }>) {
  const isRankOrPlayer = column === "rank" || column === "player";
  return (
    <Box flex={columnWidths[column]} alignItems={isRankOrPlayer ? "flex-start" : "center"}>
      {children}
    </Box>
  );
}

const starsByLevel = { ROOKIE: 1, VETERAN: 2, ALL_STAR: 3 };

const formatFigure = (figure: number | null | undefined) => figure ?? "--";

const StarIcon = () => (
  <Svg width={12} height={12} viewBox="0 0 12 12">
    <Path fill={designSystem.colors.white} d="M6 .8l1.6 3.4 3.7.5-2.7 2.6.7 3.7L6 9.2 2.7 11l.7-3.7L.7 4.7l3.7-.5z" />
  </Svg>
);

/** Replaces a winner's rank. */
const TrophyIcon = ({ rank }: { rank: string }) => (
  <Svg width={21} height={20} viewBox="0 0 21 20" role="img" aria-label={rank}>
    <Path
      fill="#FFC657"
      d="M5.5 1h10v1.5H20v3a4 4 0 0 1-4.3 4A5.5 5.5 0 0 1 11.6 13v3H15v3H6v-3h3.400v-3a5.5 5.5 0 0 1-4.1-3.500A4 4 0 0 1 1 5.5v-3h4.500zM2.800 4.3v1.200a2.200 2.200 0 0 0 2.7 2.200V4.3zM18.200 4.3h-2.7v3.400a2.200 2.200 0 0 0 2.7-2.200z"
    />
  </Svg>
);

function Experience({ level }: { level: LeaderboardEntry["userExperienceLevel"] }) {
  const { t } = useTranslation("p2p");
  const stars = (level && starsByLevel[level]) ?? 0;
  return (
    <Row alignItems="center" gap="s2">
      <Text variant="bodySmall" color="gray2">
        {t("experience")}
      </Text>
      <Row role="img" aria-label={String(stars)}>
        {Array.from({ length: stars }, (_, star) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: all stars are alike
          <StarIcon key={star} />
        ))}
      </Row>
    </Row>
  );
}

const neutral = { color: "gray2", background: "white" } as const;

const resultLabels = {
  OPEN: { text: "common:open", ...neutral },
  WIN: { text: "common:won", color: "green", background: "green" },
  VOID: { text: "common:void", ...neutral },
  LOSS: { text: "common:lost", ...neutral },
} as const;

/** Returns the label of a result. Null means that the entry is still open; without a result there is no label. */
export function getResultLabel(t: Lookup<never>, result: LeaderboardEntry["result"] | undefined) {
  const label = result === undefined ? undefined : resultLabels[result ?? "OPEN"];
  if (!label) return null;
  return (
    <Box
      minWidth={46}
      height={24}
      borderRadius="r6"
      alignItems="center"
      justifyContent="center"
      style={{ backgroundColor: withOpacity(designSystem.colors[label.background], 0.1) }}
    >
      <Text variant="bodySmall" color={label.color}>
        {t(label.text)}
      </Text>
    </Box>
  );
}

/** One entry. The leader's, which the service lists first, is highlighted. */
export function TableRow({ item, index }: { item: LeaderboardEntry; index: number }) {
  const { t } = useTranslation("p2p");
  const ownName = useSource(currentUser, ({ profile }) => profile.preferred_username);
  const { username, rank, result, count, numberOfWinningPicks, numberOfNonVoidPicks, p2pPoints } = item;
  const isFirst = index === 0;
  const name = username === ownName ? t("you") : (username ?? "");
  return (
    <Row
      alignItems="center"
      paddingHorizontal="s16"
      paddingVertical="s8"
      backgroundColor={isFirst ? "gray5" : "gray6"}
      testID={`leaderboard-row-${index}`}
    >
      {isFirst ? <Box backgroundColor="purple" style={styles.bar} /> : null}
      <Cell column="rank">
        {result === "WIN" ? (
          <TrophyIcon rank={String(rank ?? 1)} />
        ) : (
          <Text variant="bodyMedium">{formatFigure(rank)}</Text>
        )}
      </Cell>
      <Cell column="player">
        <Text variant="titleMedium" numberOfLines={1}>
          {(count ?? 0) > 1 ? `${name} (${count})` : name}
        </Text>
        <Experience level={item.userExperienceLevel} />
      </Cell>
      <Cell column="picks">
        <Text variant="bodySmall">{`${formatFigure(numberOfWinningPicks)} of ${formatFigure(numberOfNonVoidPicks)}`}</Text>
      </Cell>
      <Cell column="points">
        <Text variant="bodySmall">{formatFigure(p2pPoints)}</Text>
      </Cell>
      <Cell column="result">{getResultLabel(t, result)}</Cell>
    </Row>
  );
}

const styles = StyleSheet.create({ bar: { position: "absolute", left: 0, top: 0, bottom: 0, width: 4 } });

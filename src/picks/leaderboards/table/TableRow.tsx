import { StyleSheet } from "react-native";
import { Box, Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { useSource } from "../../../foundation/source";
import { useTranslation } from "../../../foundation/texts/texts";
import { currentUser } from "../../../foundation/user";
import type { BoardEntry } from "../board";
import { Cell } from "./Cell";
import { getResultLabel } from "./getResultLabel";
import { StarIcon, TrophyIcon } from "./icons";

const starsOf = { ROOKIE: 1, VETERAN: 2, ALL_STAR: 3 };

const orDashes = (figure: number | null | undefined) => figure ?? "--";

function Experience({ level }: { level: BoardEntry["userExperienceLevel"] }) {
  const { t } = useTranslation("p2p");
  const stars = (level && starsOf[level]) ?? 0;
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

/** One entry of a group. The first is highlighted. */
export function TableRow({ item, index }: { item: BoardEntry; index: number }) {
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
      <Cell column={0}>
        {result === "WIN" ? (
          <TrophyIcon rank={String(rank ?? 1)} />
        ) : (
          <Text variant="bodyMedium">{orDashes(rank)}</Text>
        )}
      </Cell>
      <Cell column={1}>
        <Text variant="titleMedium" numberOfLines={1}>
          {(count ?? 0) > 1 ? `${name} (${count})` : name}
        </Text>
        <Experience level={item.userExperienceLevel} />
      </Cell>
      <Cell column={2}>
        <Text variant="bodySmall">{`${orDashes(numberOfWinningPicks)} of ${orDashes(numberOfNonVoidPicks)}`}</Text>
      </Cell>
      <Cell column={3}>
        <Text variant="bodySmall">{orDashes(p2pPoints)}</Text>
      </Cell>
      <Cell column={4}>{getResultLabel(t, result)}</Cell>
    </Row>
  );
}

const styles = StyleSheet.create({ bar: { position: "absolute", left: 0, top: 0, bottom: 0, width: 4 } });

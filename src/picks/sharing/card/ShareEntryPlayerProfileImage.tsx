import { useEffect, useEffectEvent, useState } from "react";
import { Box } from "../../../design/primitives/Box";
import { Picture } from "../../../design/primitives/Picture";
import { Text } from "../../../design/primitives/Text";
import { useOswald } from "../../../design/tokens/typefaces";
import { PlayerImagePlaceholderContainer } from "../../../sports/players/PlayerImagePlaceholderContainer";
import { addResizeParamToURL, isPlayerImgPlaceholder } from "../../../sports/players/playerPicture";

const PHOTO_SIZE = { width: 52, height: 52 };

type Props = {
  playerImageUrl: string | null | undefined;
  /** Replaces a missing photo. */
  playerNumber: number | null | undefined;
  /** Called when the photo or its replacement can be captured. */
  onLoadImage: () => void;
};

/** Shows the photo from the resizing service, then falls back to the original and finally to a replacement. */
export function ShareEntryPlayerProfileImage({ playerImageUrl, playerNumber, onLoadImage }: Props) {
  const [failureCount, setFailureCount] = useState(0);
  const oswald = useOswald();
  const sources =
    playerImageUrl && !isPlayerImgPlaceholder(playerImageUrl)
      ? [addResizeParamToURL(playerImageUrl), playerImageUrl]
      : [];
  const source = sources[failureCount];
  const isMissing = !source;
  const onNothingToLoad = useEffectEvent(onLoadImage);
  useEffect(() => {
    if (isMissing) onNothingToLoad();
  }, [isMissing]);
  return (
    <Box
      width={40}
      height={52}
      borderRadius="r10"
      overflow="hidden"
      alignItems="center"
      justifyContent="center"
      backgroundColor="gray7"
    >
      {source ? (
        <Picture
          {...PHOTO_SIZE}
          source={source}
          fit="cover"
          onLoad={onLoadImage}
          onError={() => setFailureCount((count) => count + 1)}
        />
      ) : typeof playerNumber === "number" ? (
        <Text fontSize={24} lineHeight={32} style={{ fontFamily: oswald }}>
          {playerNumber}
        </Text>
      ) : (
        <PlayerImagePlaceholderContainer placeholderSize={{ width: 54, height: 48 }} marginTop={4} />
      )}
    </Box>
  );
}

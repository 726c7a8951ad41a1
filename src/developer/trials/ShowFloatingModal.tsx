/*
 * One button for each game, which opens its tracker in a floating modal. The address is built on
 * the press from the configured base and the encoded fields.
 */
import { useFloatingModal } from "../../design/overlays/useFloatingModal";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { URLS } from "../../foundation/config/urls";
import { encodeFields } from "../../foundation/rest/fields";

/**
 * Adding an entry adds a button: the key goes into its label, the value into the address as
 * fixtureId.
 */
const games = { NFL: "11061059", NBA: "11351604" };

/** Opens the trackers of two finished games over the screen. */
export function ShowFloatingModal() {
  const { openModal } = useFloatingModal();
  return (
    <Box gap="s12">
      {Object.entries(games).map(([league, fixtureId]) => (
        <Button
          key={league}
          label={`Open Floating Modal ${league}`}
          onPress={() =>
            openModal({
              url: `${URLS.BET_GENIUS_GAME_TRACKER_URL}?${encodeFields({ productName: "gt-sidebyside", fixtureId })}`,
              minimizedContentScale: 0.6,
              maximizedContentScale: 0.9,
              minimizedContentHeight: 180,
              maximizedContentHeight: 280,
            })
          }
        />
      ))}
    </Box>
  );
}

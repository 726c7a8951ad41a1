import type { ComponentRef, PropsWithChildren, ReactElement, Ref } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { Box, Row } from "../design/primitives/Box";
import { getRadialGradientStyle, RadialBackdrop } from "../design/primitives/RadialBackdrop";
import { Separator } from "../design/screen/LineSeparator";
import { common } from "../design/tokens/common";
import { designSystem } from "../design/tokens/designSystem";
import { isWeb } from "../device/platform/platform";
import type { CaptureOptions, CaptureViewShot } from "../device/viewCapture/types";
import { captureViewShot, releasePicture } from "../device/viewCapture/viewCapture";
import { sleep } from "../foundation/effects/scheduling";
import type { Product } from "../foundation/product";
import { clearOnSignOut } from "../foundation/stores/userData";
import { ProductLettering, Wordmark } from "./Wordmark";

type ShareCardHeaderProps = {
  product: Product;
  /** Shown in the upper right corner. */
  corner?: ReactElement;
};

/** The top of the picture that a user shares. */
export const Header = ({ product, corner }: ShareCardHeaderProps) => (
  <Row alignItems="center" justifyContent="center" gap="s8" padding="s16">
    <Wordmark width={69} height={22} />
    <Separator light vertical height={22} />
    <ProductLettering product={product} height={16} />
    <Box style={headerStyles.corner}>{corner}</Box>
  </Row>
);

const headerStyles = StyleSheet.create({ corner: { position: "absolute", top: 16, right: 16 } });

type Props = PropsWithChildren<ShareCardHeaderProps> & { ref: Ref<ComponentRef<typeof View>> };

/** The picture that a user shares of an entry or a bet. Pass its `ref` to `captureCard`. */
export function ShareCard({ ref, children, ...header }: Props) {
  const { width } = useWindowDimensions();
  return (
    // Android can't capture a view that it has merged with another.
    <View ref={ref} collapsable={false} style={styles.card}>
      <View style={[StyleSheet.absoluteFill, styles.background]}>
        {/* In a wide browser window, the card is narrower than the window. */}
        <RadialBackdrop style={getRadialGradientStyle(Math.min(width, common.narrow.maxWidth))} />
      </View>
      <Header {...header} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { backgroundColor: designSystem.colors.gray8, overflow: "hidden" },
  background: { pointerEvents: "none" },
});

/** How long a capture may take, in milliseconds. An image that doesn't load may block it. */
const CAPTURE_TIMEOUT = 10_000;

/**
 * Captured pictures. They are deleted only at sign-out, because other apps may read them long after they were shared.
 */
const pictures = new Set<string>();
clearOnSignOut(() => {
  for (const picture of pictures) releasePicture(picture);
  pictures.clear();
});

async function capture(card: Parameters<CaptureViewShot>[0], options: CaptureOptions) {
  const picture = await captureViewShot(card, { snapshotContentContainer: false, ...options });
  // In browsers the URL contains the picture itself.
  if (!isWeb) pictures.add(picture);
  return picture;
}

async function rejectAfterTimeout(): Promise<never> {
  await sleep(CAPTURE_TIMEOUT);
  throw new Error("The card can't be drawn in time");
}

/** Captures a `ShareCard` as a picture, and returns its URL. Fails if that takes too long. */
export const captureCard = (card: Parameters<CaptureViewShot>[0], options: CaptureOptions = { format: "png" }) =>
  Promise.race([capture(card, options), rejectAfterTimeout()]);

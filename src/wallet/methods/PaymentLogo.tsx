import { useQuery } from "@tanstack/react-query";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { LoadingSpinner } from "../../design/primitives/LoadingSpinner";
import { Picture } from "../../design/primitives/Picture";
import { designSystem } from "../../design/tokens/designSystem";
import { logger } from "../../foundation/logging/logger";
import { send } from "../../foundation/rest/send";

/** Returns the first logo if it exists, else the second. */
async function findLogo([first, second]: string[]) {
  const otherwise = second ?? null;
  try {
    // The random number bypasses all caches.
    const { ok } = await send(`${first}?random=${Math.random()}`, { method: "HEAD" });
    return ok && first ? first : otherwise;
  } catch (error) {
    logger.error("Error checking logo URL:", error);
    return otherwise;
  }
}

/** Returns the URL of the logo to show, out of those that the service names. */
export const useLogoUrl = (urls: string[] = []) =>
  useQuery({
    queryKey: ["logoUrl", urls],
    queryFn: () => findLogo(urls),
    enabled: urls.length > 0,
    refetchOnWindowFocus: false,
  });

const BORDER_WIDTH = 1;

type Props = {
  /** URLs, the best first. */
  source?: string[];
  width?: number;
  height?: number;
  containerStyle?: StyleProp<ViewStyle>;
};

/** The logo of a card or bank. Takes no room when there is none to show. */
export function PaymentLogo({ source, width = 48, height = 36, containerStyle }: Props) {
  const { data: logo, isLoading } = useLogoUrl(source);
  if (!isLoading && !logo) return null;
  return (
    <View style={[styles.box, { width, height }, containerStyle]}>
      {logo ? (
        <Picture source={logo} width={width - 2 * BORDER_WIDTH} height={height - 2 * BORDER_WIDTH} />
      ) : (
        <LoadingSpinner size={24} displayLogo={false} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    marginRight: 16,
    borderWidth: BORDER_WIDTH,
    borderColor: designSystem.colors.gray6,
    borderRadius: 8,
    overflow: "hidden",
    alignItems: "center",
    justifyContent: "center",
  },
});

import { useQuery } from "@tanstack/react-query";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Picture } from "../../design/primitives/Picture";
import { LoadingSpinner } from "../../design/screen/LoadingSpinner";
import { designSystem } from "../../design/tokens/designSystem";
import { logger } from "../../foundation/logging/logger";
import { send } from "../../foundation/rest/send";

/** The first logo if it is there, else the second. */
async function findLogo([first, second]: string[]) {
  const otherwise = second ?? null;
  try {
    // No cache may answer.
    const { ok } = await send(`${first}?random=${Math.random()}`, { method: "HEAD" });
    return ok && first ? first : otherwise;
  } catch (error) {
    logger.error("Error checking logo URL:", error);
    return otherwise;
  }
}

/** The address of the logo to show, from those that the service names. */
export const useLogoUrl = (urls: string[] = []) =>
  useQuery({
    queryKey: ["logoUrl", urls],
    queryFn: () => findLogo(urls),
    enabled: urls.length > 0,
    refetchOnWindowFocus: false,
  });

type Props = {
  /** Best first. */
  source?: string[];
  width?: number;
  height?: number;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A card's or bank's logo. Without one that can be shown it takes no room. */
export function PaymentLogo({ source, width = 48, height = 36, containerStyle }: Props) {
  const { data: logo, isLoading } = useLogoUrl(source);
  if (!isLoading && !logo) return null;
  return (
    <View style={[styles.box, { width, height }, containerStyle]}>
      {logo ? (
        <Picture source={logo} width={width - 2} height={height - 2} />
      ) : (
        <LoadingSpinner size={24} displayLogo={false} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    marginRight: 16,
    borderWidth: 1,
    borderColor: designSystem.colors.gray6,
    borderRadius: 8,
    overflow: "hidden",
    alignItems: "center",
    justifyContent: "center",
  },
});

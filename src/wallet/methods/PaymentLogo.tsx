import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Picture } from "../../design/primitives/Picture";
import { LoadingSpinner } from "../../design/screen/LoadingSpinner";
import { designSystem } from "../../design/tokens/designSystem";
import { useLogoUrl } from "./useLogoUrl";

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

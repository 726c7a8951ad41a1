import { type ReactNode, useEffect, useState } from "react";
import {
  LayoutAnimation,
  type LayoutAnimationConfig,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { ChevronRightIcon } from "../icons/chevronIcons";
import { Touchable } from "../primitives/Touchable";
import { designSystem, SEPARATOR_HEIGHT } from "../tokens/designSystem";

type Props = {
  "aria-label": string;
  header?: ReactNode;
  content?: ReactNode;
  initialExpanded?: boolean;
  /** For callers that control the state: pass it together with its setter. */
  isExpandedExplicit?: boolean;
  setIsExpandedExplicit?: (isExpanded: boolean) => void;
  /** Called with the state that a press would set. Returns the state to set instead. */
  onToggle?: (isExpanded: boolean) => boolean;
  enabled?: boolean;
  accordionStyle?: StyleProp<ViewStyle>;
  /** These two follow the accordion's own state, not `isExpandedExplicit`. */
  accordionExpandedStyle?: StyleProp<ViewStyle>;
  accordionCollapsedStyle?: StyleProp<ViewStyle>;
  headerStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  headerActiveOpacity?: number;
  customLayoutAnimation?: LayoutAnimationConfig;
  /** Also animates the first render, and changes of `initialExpanded`, although these don't open the accordion. */
  animateExplicitExpansion?: boolean;
};

export function Accordion({
  "aria-label": label,
  header,
  content,
  initialExpanded = false,
  isExpandedExplicit = false,
  setIsExpandedExplicit,
  onToggle = (isExpanded) => isExpanded,
  enabled = true,
  accordionStyle = styles.underlined,
  accordionExpandedStyle,
  accordionCollapsedStyle,
  headerStyle,
  contentStyle,
  headerActiveOpacity,
  customLayoutAnimation = LayoutAnimation.Presets.easeInEaseOut,
  animateExplicitExpansion = false,
}: Props) {
  const [ownIsExpanded, setOwnIsExpanded] = useState(initialExpanded);
  const isExpanded = isExpandedExplicit || ownIsExpanded;

  // biome-ignore lint/correctness/useExhaustiveDependencies: changes of `initialExpanded` are animated, too
  useEffect(() => {
    if (animateExplicitExpansion) LayoutAnimation.configureNext(customLayoutAnimation);
  }, [animateExplicitExpansion, customLayoutAnimation, initialExpanded]);

  const toggle = () => {
    LayoutAnimation.configureNext(customLayoutAnimation);
    if (setIsExpandedExplicit) setIsExpandedExplicit(onToggle(!isExpandedExplicit));
    else setOwnIsExpanded(onToggle(!ownIsExpanded));
  };
  return (
    <View style={[accordionStyle, ownIsExpanded ? accordionExpandedStyle : accordionCollapsedStyle]}>
      {/* The header may hold buttons of its own, so keyboards and screen readers use the chevron instead. */}
      <Touchable
        accessible={false}
        focusable={false}
        disabled={!enabled}
        activeOpacity={headerActiveOpacity}
        onPress={toggle}
      >
        <View style={[styles.header, headerStyle]}>
          <View style={styles.title}>{header}</View>
          {enabled ? (
            <Touchable
              role="button"
              aria-label={label}
              aria-expanded={isExpanded}
              onPress={toggle}
              style={isExpanded ? styles.up : styles.down}
            >
              <ChevronRightIcon />
            </Touchable>
          ) : null}
        </View>
      </Touchable>
      {isExpanded && content ? <View style={[styles.content, contentStyle]}>{content}</View> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  underlined: { borderBottomWidth: SEPARATOR_HEIGHT, borderBottomColor: designSystem.colors.divider },
  header: { flexDirection: "row", alignItems: "center", paddingVertical: 16 },
  title: { flex: 1 },
  up: { transform: [{ rotate: "-90deg" }] },
  down: { transform: [{ rotate: "90deg" }] },
  content: { flexDirection: "row", paddingBottom: 24 },
});

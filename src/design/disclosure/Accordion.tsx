import { type ReactNode, useEffect, useState } from "react";
import {
  LayoutAnimation,
  type LayoutAnimationConfig,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { ChevronRightIcon } from "../icons/ChevronRightIcon";
import { Touchable } from "../primitives/Touchable";
import { designSystem, SEPARATOR_HEIGHT } from "../tokens/designSystem";

type Props = {
  /** What the header says. Screen readers call the section so. */
  "aria-label": string;
  header?: ReactNode;
  /** Shows while the section is open. */
  content?: ReactNode;
  initialExpanded?: boolean;
  /** For callers that hold the state themselves, together with its setter. */
  isExpandedExplicit?: boolean;
  setIsExpandedExplicit?: (isExpanded: boolean) => void;
  /** Hears the state that a press is about to set, and answers the one to set. */
  onToggle?: (isExpanded: boolean) => boolean;
  enabled?: boolean;
  accordionStyle?: StyleProp<ViewStyle>;
  accordionExpandedStyle?: StyleProp<ViewStyle>;
  accordionCollapsedStyle?: StyleProp<ViewStyle>;
  headerStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  headerActiveOpacity?: number;
  customLayoutAnimation?: LayoutAnimationConfig;
  /** Animates the layout also after the first drawing, and after a change of `initialExpanded`. */
  animateExplicitExpansion?: boolean;
};

/** A section whose content opens and closes under its header. */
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
  const [isExpandedItself, setIsExpandedItself] = useState(initialExpanded);
  const isExpanded = isExpandedExplicit || isExpandedItself;

  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of `initialExpanded` comes with a new layout
  useEffect(() => {
    if (animateExplicitExpansion) LayoutAnimation.configureNext(customLayoutAnimation);
  }, [animateExplicitExpansion, customLayoutAnimation, initialExpanded]);

  const toggle = () => {
    LayoutAnimation.configureNext(customLayoutAnimation);
    if (setIsExpandedExplicit) setIsExpandedExplicit(onToggle(!isExpandedExplicit));
    else setIsExpandedItself(onToggle(!isExpandedItself));
  };
  return (
    <View style={[accordionStyle, isExpandedItself ? accordionExpandedStyle : accordionCollapsedStyle]}>
      {/* A header may hold buttons of its own. So the chevron stands for it with the keyboard and for screen readers. */}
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

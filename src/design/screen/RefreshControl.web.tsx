import { type ComponentRef, cloneElement, type ReactElement, useEffect, useEffectEvent, useRef, useState } from "react";
import { type RefreshControlProps, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { LoadingSpinner } from "../primitives/LoadingSpinner";
import { designSystem } from "../tokens/designSystem";
import { trackPulls } from "./refresh/trackPulls";

/** Pulling at least this far refreshes, in pixels. */
const REFRESH_DISTANCE = 70;
const DISC_SIZE = 36;
/** How far the disc with the spinner moves down from above the list, to stay there during a refresh. */
const REFRESHING_OFFSET = 16 + DISC_SIZE;

type Props = RefreshControlProps & {
  /** The scroll view wraps itself in its refresh control. */
  children?: ReactElement<{ style: StyleProp<ViewStyle> }>;
};

/**
 * Leaves out some properties of a style. React Native's scroll view passes the same style to this control, which takes
 * its margins, and to the scrolling element, which takes its paddings.
 */
const omitStyles = (keys: RegExp, style: StyleProp<ViewStyle>): ViewStyle =>
  Object.fromEntries(Object.entries(StyleSheet.flatten(style) ?? {}).filter(([key]) => !keys.test(key)));

/** Pull to refresh by finger or mouse. React Native's own control does nothing in browsers. */
export function RefreshControl({
  refreshing,
  onRefresh,
  enabled = true,
  progressViewOffset = 0,
  style,
  children,
}: Props) {
  const box = useRef<ComponentRef<typeof View>>(null);
  const [pullDistance, setPullDistance] = useState(0);
  const mayPull = useEffectEvent(() => enabled && !refreshing);
  const release = useEffectEvent((distance: number) => {
    setPullDistance(0);
    if (distance >= REFRESH_DISTANCE) void onRefresh?.();
  });
  useEffect(
    () =>
      trackPulls(box.current as unknown as HTMLElement, {
        mayPull,
        onPull: setPullDistance,
        onRelease: release,
      }),
    [],
  );

  const discOffset = refreshing ? REFRESHING_OFFSET : pullDistance;
  const isPulledTooLittle = pullDistance > 0 && pullDistance < REFRESH_DISTANCE;
  return (
    <View ref={box} style={[omitStyles(/^padding/, style), styles.box, pullDistance > 0 && styles.pulled]}>
      {children && cloneElement(children, { style: omitStyles(/^(margin|opacity)/, children.props.style) })}
      <View
        aria-hidden={discOffset === 0}
        style={[
          styles.disc,
          pullDistance === 0 && styles.sliding,
          {
            top: progressViewOffset - DISC_SIZE,
            opacity: Math.min(discOffset / REFRESHING_OFFSET, 1),
            transform: [{ translateY: discOffset }],
          },
        ]}
      >
        {discOffset > 0 ? (
          <LoadingSpinner
            size={20}
            displayLogo={false}
            secondaryColor={isPulledTooLittle ? undefined : designSystem.colors.gray3}
          />
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: "hidden" },
  pulled: { userSelect: "none" } as ViewStyle,
  disc: {
    position: "absolute",
    alignSelf: "center",
    justifyContent: "center",
    width: DISC_SIZE,
    height: DISC_SIZE,
    borderRadius: DISC_SIZE / 2,
    backgroundColor: designSystem.colors.gray5,
    pointerEvents: "none",
  },
  sliding: { transitionProperty: "transform, opacity", transitionDuration: "200ms" } as ViewStyle,
});

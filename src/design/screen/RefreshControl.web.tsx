import { type ComponentRef, cloneElement, type ReactElement, useEffect, useEffectEvent, useRef, useState } from "react";
import { type RefreshControlProps, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { LoadingSpinner } from "../primitives/LoadingSpinner";
import { designSystem } from "../tokens/designSystem";
import { trackPulls } from "./refresh/trackPulls";

/** Pulling at least this far refreshes, in pixels. */
const REFRESH_DISTANCE = 70;
const DISC_SIZE = 36;
/** How far below the top the disc rests during a refresh. */
const DISC_OFFSET = 16 + DISC_SIZE;

type Props = RefreshControlProps & {
  /** The scroll view wraps itself in its refresh control. */
  children?: ReactElement<{ style: StyleProp<ViewStyle> }>;
};

/** The scroll view passes its style to both. Margins belong to the control, and paddings to the scroller. */
const styleWithout = (keys: RegExp, style: StyleProp<ViewStyle>): ViewStyle =>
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
  const [pull, setPull] = useState(0);
  const mayPull = useEffectEvent(() => enabled && !refreshing);
  const release = useEffectEvent((distance: number) => {
    setPull(0);
    if (distance >= REFRESH_DISTANCE) void onRefresh?.();
  });
  useEffect(
    () => trackPulls(box.current as unknown as HTMLElement, { mayPull: () => mayPull(), setPull, release }),
    [],
  );

  const distance = refreshing ? DISC_OFFSET : pull;
  return (
    <View ref={box} style={[styleWithout(/^padding/, style), styles.box, pull > 0 && styles.pulled]}>
      {children && cloneElement(children, { style: styleWithout(/^(margin|opacity)/, children.props.style) })}
      <View
        aria-hidden={distance === 0}
        style={[
          styles.disc,
          pull === 0 && styles.sliding,
          {
            top: progressViewOffset - DISC_SIZE,
            opacity: Math.min(distance / DISC_OFFSET, 1),
            transform: [{ translateY: distance }],
          },
        ]}
      >
        {distance > 0 ? (
          <LoadingSpinner
            size={20}
            displayLogo={false}
            secondaryColor={pull > 0 && pull < REFRESH_DISTANCE ? undefined : designSystem.colors.gray3}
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

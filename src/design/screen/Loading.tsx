import { useEffect, useState } from "react";
import { Animated } from "react-native";
import { nativeDriverValue } from "../../device/platform/platform";
import { Row } from "../primitives/Box";
import { SizedBox } from "../primitives/SizedBox";
import { designSystem } from "../tokens/designSystem";

const DOT_SIZE = 8;
const BOUNCE_HEIGHT = 4;
const DOTS = [0, 1, 2];

const dotStyle = {
  width: DOT_SIZE,
  height: DOT_SIZE,
  borderRadius: DOT_SIZE,
  backgroundColor: designSystem.colors.white,
};

/** There, across and back, then the same the other way round. Every move waits for the dots before this one. */
const bounce = (offset: Animated.Value, place: number) =>
  Animated.sequence(
    [-1, 1, 0, 1, -1, 0].map((side) =>
      Animated.timing(offset, {
        toValue: side * BOUNCE_HEIGHT,
        delay: 100 * place,
        useNativeDriver: nativeDriverValue,
      }),
    ),
  );

export function LoadingDots() {
  const [opacity] = useState(() => new Animated.Value(0));
  const [offsets] = useState(() => DOTS.map(() => new Animated.Value(0)));
  useEffect(() => {
    const appear = Animated.timing(opacity, { toValue: 1, useNativeDriver: nativeDriverValue });
    const bounces = Animated.loop(Animated.parallel(offsets.map(bounce)));
    appear.start();
    bounces.start();
    return () => {
      appear.stop();
      bounces.stop();
    };
  }, [opacity, offsets]);
  return (
    <Animated.View style={{ flexDirection: "row", opacity }}>
      {DOTS.map((dot) => (
        <Row key={dot}>
          {dot > 0 ? <SizedBox value={4} /> : null}
          <Animated.View style={[dotStyle, { transform: [{ translateY: offsets[dot] }] }]} />
        </Row>
      ))}
    </Animated.View>
  );
}

/** Three bouncing dots for a wait inside a list or a sheet. */
export const Loading = () => (
  <Row justifyContent="center" role="progressbar">
    <LoadingDots />
  </Row>
);

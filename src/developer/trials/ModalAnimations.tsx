/*
 * Tries the easing curves on one shared sheet. A press stores the curve in state and presents the
 * sheet through its ref; the sheet then takes its easing and its text from that state.
 */
import { useRef, useState } from "react";
import { Easing } from "react-native-reanimated";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { Modal } from "../../design/sheets/Modal";
import type { SheetHandle } from "../../design/sheets/types";
import { ExpandableComponent } from "../ExpandableComponent";

/**
 * A new curve needs only an entry here, with a name of its own, since the name is also the React
 * key.
 */
const curves = [
  { name: "EASE", easing: Easing.ease },
  { name: "LINEAR", easing: Easing.linear },
  { name: "BOUNCE", easing: Easing.bounce },
  { name: "CIRCLE", easing: Easing.circle },
  { name: "QUAD", easing: Easing.quad },
  { name: "CUBIC", easing: Easing.cubic },
  { name: "EXP", easing: Easing.exp },
  { name: "SIN", easing: Easing.sin },
];

/** A sheet that comes and goes by the curve that was pressed. */
export function ModalAnimations() {
  const sheet = useRef<SheetHandle>(null);
  // Starts with EASE, so the Modal has an easing before any press.
  const [chosen, setChosen] = useState(curves[0]);
  return (
    <>
      <ExpandableComponent title=" Test Modals' animations">
        {curves.map((curve) => (
          <Button
            key={curve.name}
            label={curve.name}
            onPress={() => {
              setChosen(curve);
              sheet.current?.present();
            }}
          />
        ))}
      </ExpandableComponent>
      <Modal id="animations-modal" modalRef={sheet} animation={{ easing: chosen?.easing, duration: 150 }}>
        <Text textAlign="center" padding="s32">{` ${chosen?.name} `}</Text>
      </Modal>
    </>
  );
}

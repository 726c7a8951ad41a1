import { useFloatingModal } from "../overlays/useFloatingModal";
import { Button } from "../primitives/Button";
import { Text } from "../primitives/Text";
import { Example, SideBySide } from "./Example";

const page = (title: string) =>
  `data:text/html,${encodeURIComponent(`<body style="font: 16px system-ui; color: white; background: #174"><h1>${title}</h1>
  <p>Third quarter, 4:12 left</p><button onclick="this.textContent = 'Pressed'">Press me</button>`)}`;

export default function WindowSection() {
  const { openModal, closeModal } = useFloatingModal();
  return (
    <>
      <Example name="useFloatingModal">
        <SideBySide>
          <Button label="Open" onPress={() => openModal({ url: page("Denver 21 - 14 Miami") })} />
          <Button
            label="Open scaled"
            onPress={() =>
              openModal({
                url: page("Boston 98 - 101 Dallas"),
                minimizedContentScale: 0.6,
                maximizedContentScale: 0.9,
                minimizedContentHeight: 180,
                maximizedContentHeight: 280,
              })
            }
          />
          <Button label="Close the window" onPress={closeModal} />
        </SideBySide>
      </Example>
      {Array.from({ length: 20 }, (_, index) => `The page goes on under the window: row ${index + 1}`).map((row) => (
        <Text key={row} paddingVertical="s12">
          {row}
        </Text>
      ))}
    </>
  );
}

/*
 * One row for a flag, with a switch that toggles it and a label that opens an info sheet with its
 * description.
 */
import { Switch } from "../../design/inputs/Switch";
import { Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { useAlerts } from "../../design/sheets/useAlerts";

/**
 * The flag belongs to the caller: toggle must update it there, as nothing is stored here.
 */
type Props = { flag: { enabled: boolean; label: string; description: string }; toggle: () => void };

/** A press on the flag's name explains it. */
export function FlagSwitch({ flag: { enabled, label, description }, toggle }: Props) {
  const { showInfoSheet } = useAlerts();
  return (
    <Row alignItems="center" gap="s12">
      <Switch aria-label={label} val={enabled} handleOnPress={toggle} />
      <Text
        role="button"
        flex={1}
        paddingVertical="s8"
        onPress={() => showInfoSheet({ title: "Description", description, buttonLabel: "OK" })}
      >
        {label}
      </Text>
    </Row>
  );
}

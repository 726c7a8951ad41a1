/*
 * Makes the push primer testable again, by deleting its two stored values or by opening its screen
 * directly.
 */
import { useNavigation } from "@react-navigation/native";
import { Button } from "../../design/primitives/Button";
import { remove } from "../../foundation/storage/storage";
import { PUSH_PRIMER_IGNORE_PERIOD, PUSH_PRIMER_SKIP_COUNT } from "../../frame/pushPrimer";
import { ExpandableComponent } from "../ExpandableComponent";

/**
 * The keys are removed one after the other, so if the first removal fails, the second value stays.
 */
async function forgetSkips() {
  await remove(PUSH_PRIMER_SKIP_COUNT);
  await remove(PUSH_PRIMER_IGNORE_PERIOD);
}

export function PushPrimerOptions() {
  const navigation = useNavigation();
  return (
    <ExpandableComponent title="Push Primer Options">
      <Button label="Reset PushPrimer local storage" onPress={() => void forgetSkips()} />
      <Button label="Go to PushPrimer screen" onPress={() => navigation.navigate("PushPrimer")} />
    </ExpandableComponent>
  );
}

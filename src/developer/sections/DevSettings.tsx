import { Button } from "../../design/primitives/Button";
import { type LocalFlagId, useLocalFlagsStore } from "../../frame/localFlags";
import { ExpandableComponent } from "../ExpandableComponent";
import { FlagSwitch } from "./FlagSwitch";
import { NativeSportsbookButton } from "./NativeSportsbookButton";
import { PaymentMethodDebugFlags } from "./PaymentMethodDebugFlags";

function SettingSwitch({ id }: { id: LocalFlagId }) {
  const flag = useLocalFlagsStore(({ localFlags }) => localFlags[id]);
  const { changeFlag } = useLocalFlagsStore(({ actions }) => actions);
  return flag ? <FlagSwitch flag={flag} toggle={() => changeFlag(id)} /> : null;
}

export function DevSettings() {
  const { localFlags, actions } = useLocalFlagsStore();
  return (
    <ExpandableComponent title="Dev Settings">
      {Object.keys(localFlags).map((id) => (
        <SettingSwitch key={id} id={id as LocalFlagId} />
      ))}
      <Button label="reset to default flags" onPress={actions.resetFlags} />
      <NativeSportsbookButton />
      <PaymentMethodDebugFlags />
    </ExpandableComponent>
  );
}

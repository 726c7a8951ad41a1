/*
 * Switches for the local flags and the payment flags, with buttons to reset them, and a shortcut
 * into the sportsbook. The flags live in two separate stores, and both kinds are drawn by
 * FlagSwitch, which only gets a flag and a callback. Resetting one store leaves the other alone.
 */
import { useNavigation } from "@react-navigation/native";
import { useMutation } from "@tanstack/react-query";
import { Switch } from "../../design/inputs/Switch";
import { Row } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { useAlerts } from "../../design/sheets/useAlerts";
import { Product } from "../../foundation/product";
import { type LocalFlagId, useLocalFlagsStore } from "../../frame/localFlags";
import { navigateToProduct } from "../../frame/navigation/homeNavigation";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { type PaymentFlagId, usePaymentFlags } from "../../wallet/methods/paymentFlags";
import { ExpandableComponent } from "../ExpandableComponent";

type FlagProps = { flag: { enabled: boolean; label: string; description: string }; toggle: () => void };

/**
 * Keeps no copy of the flag: the switch shows what the caller passes, so toggle has to change the
 * caller's store. A press on the label only shows the description.
 */
function FlagSwitch({ flag: { enabled, label, description }, toggle }: FlagProps) {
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

function SettingSwitch({ id }: { id: LocalFlagId }) {
  // An id without an entry in the store gives undefined, and then no row is drawn.
  const flag = useLocalFlagsStore(({ localFlags }) => localFlags[id]);
  const { changeFlag } = useLocalFlagsStore(({ actions }) => actions);
  return flag ? <FlagSwitch flag={flag} toggle={() => changeFlag(id)} /> : null;
}

/** Opens Ohio's sportsbook, wherever the phone is. */
function NativeSportsbookButton() {
  const navigation = useNavigation();
  const { showToast } = useAlerts();
  const { setJurisdictionAndUpdateSettings, setProduct } = useJurisdictionStore(({ actions }) => actions);
  const { mutate, isPending } = useMutation({
    // The jurisdiction is set by hand to Ohio, so no location is passed from here.
    mutationFn: () => setJurisdictionAndUpdateSettings("OH", "manual"),
  });
  const open = () =>
    mutate(undefined, {
      // Given to mutate and not to useMutation, so it doesn't run if this button is unmounted
      // before the request ends. Nobody is then pulled to another screen after leaving.
      onSuccess(settings) {
        // A request can succeed without settings. The product then stays as it was and nothing is
        // opened.
        if (!settings) return showToast({ message: "Couldn't fetch Ohio's configuration", toastType: "warning" });
        // The product is stored before navigating, so the screens that open already find it.
        setProduct(Product.Sportsbook);
        navigateToProduct(navigation, Product.Sportsbook);
      },
    });
  return <Button label="Native sportsbook" loading={isPending} disabled={isPending} onPress={open} />;
}

export function PaymentMethodDebugFlags() {
  // Object.entries widens the ids to string, hence the cast back to PaymentFlagId below.
  const { flags, toggleFlag, clearStorage } = usePaymentFlags();
  return (
    <>
      <Text role="heading" variant="titleLarge">
        Payment Method Debug Flags
      </Text>
      {Object.entries(flags).map(([id, flag]) => (
        <FlagSwitch key={id} flag={flag} toggle={() => toggleFlag(id as PaymentFlagId)} />
      ))}
      <Button label="Clear Payment Flag Storage" onPress={() => void clearStorage()} />
    </>
  );
}

export function DevSettings() {
  // Called without a selector, so any change in this store renders the whole section again.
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

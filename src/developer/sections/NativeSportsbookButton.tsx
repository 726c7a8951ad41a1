/*
 * A button that sets the jurisdiction to Ohio, then the product, and then navigates to the
 * sportsbook. It is disabled while the request runs, so a second press can't start another.
 */
import { useNavigation } from "@react-navigation/native";
import { useMutation } from "@tanstack/react-query";
import { Button } from "../../design/primitives/Button";
import { useAlerts } from "../../design/sheets/useAlerts";
import { Product } from "../../foundation/product";
import { navigateToProduct } from "../../frame/navigation/homeNavigation";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";

/** Opens the sportsbook as in Ohio, wherever the phone is. */
export function NativeSportsbookButton() {
  const navigation = useNavigation();
  const { showToast } = useAlerts();
  const { setJurisdictionAndUpdateSettings, setProduct } = useJurisdictionStore(({ actions }) => actions);
  const { mutate, isPending } = useMutation({
    mutationFn: () => setJurisdictionAndUpdateSettings("OH", "manual"),
  });
  const open = () =>
    mutate(undefined, {
      // Passed to mutate, so it is skipped if the button has been unmounted meanwhile.
      onSuccess(settings) {
        // Without settings, stop here: neither the product nor the screen changes.
        if (!settings) return showToast({ message: "Couldn't fetch Ohio's configuration", toastType: "warning" });
        setProduct(Product.Sportsbook);
        navigateToProduct(navigation, Product.Sportsbook);
      },
    });
  return <Button label="Native sportsbook" loading={isPending} disabled={isPending} onPress={open} />;
}

import { useNavigation } from "@react-navigation/native";
import { Row } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import { toLocaleCurrency } from "../../../foundation/money/toLocaleCurrency";
import { useTranslation } from "../../../foundation/texts/texts";
import { useQuickAmounts } from "../quickAmounts";
import { IconPencil } from "./IconPencil";

type Props = {
  /** The most that can be played now. */
  most: number;
  onChoose: (amount: number) => void;
};

/** Amounts that take one press, where they have no sheet of their own. */
export function QuickAmountButtons({ most, onChoose }: Props) {
  const { t } = useTranslation("betslip_pickem");
  const navigation = useNavigation();
  const amounts = useQuickAmounts();
  return (
    <Row justifyContent="center" gap="s8" marginTop="s12">
      {amounts.map(({ id, value }) => (
        <Button key={id} shape="pill" size="s" label={toLocaleCurrency(value)} onPress={() => onChoose(value)} />
      ))}
      <Button shape="pill" size="s" label="Max" onPress={() => onChoose(most)} />
      <Button
        shape="pill"
        size="s"
        hierarchy="tertiary"
        label={<IconPencil />}
        aria-label={t("quick_amounts_edit_amounts")}
        onPress={() => navigation.navigate("EditQuickAmounts")}
      />
    </Row>
  );
}

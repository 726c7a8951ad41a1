import { QueryContent } from "../../../design/loading/WhenLoaded";
import { Box } from "../../../design/primitives/Box";
import { Loading } from "../../../design/screen/Loading";
import { isFirstLoad } from "../../../foundation/rest/queryClient";
import { useTranslation } from "../../../foundation/texts/texts";
import { PaymentMethodContent } from "../../methods/PaymentMethodContent";
import type { Payment } from "../../methods/payment";
import type { OfferedMethods, SavedMethodRow } from "./offeredMethods";

type Props = {
  payment: Payment;
  offered: OfferedMethods;
  selected?: SavedMethodRow;
  handleSelect: (row: SavedMethodRow) => void;
};

export function PaymentMethods({ payment, offered, selected, handleSelect }: Props) {
  const { t } = useTranslation("wallet");
  const { query, savedRows, newMethods } = offered;
  const hasNone = savedRows.length === 0 && newMethods.length === 0;
  return (
    <>
      <Box>
        <QueryContent query={query} waiting={<Loading />} isEmpty={() => hasNone} empty={t("unavailable_deposit")}>
          {() => null}
        </QueryContent>
      </Box>
      {/* After a failure, the methods that need nothing from the response can still be used. */}
      {isFirstLoad(query) ? null : (
        <>
          <Box role="radiogroup">
            {savedRows.map((row) => (
              <PaymentMethodContent
                key={row.key}
                source={row.source}
                mainText={row.mainText}
                subText={row.subText}
                isExpired={row.methodToCharge?.is_expired === true}
                isSelected={row.key === selected?.key}
                onPress={() => handleSelect(row)}
              />
            ))}
          </Box>
          {newMethods.map(({ type, Row, option }) => (
            <Row key={type} payment={payment} option={option} />
          ))}
        </>
      )}
    </>
  );
}

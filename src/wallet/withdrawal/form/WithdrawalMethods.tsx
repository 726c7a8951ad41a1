import { Fragment } from "react";
import { InfoOutlineIcon } from "../../../design/icons/InfoOutlineIcon";
import { Banner } from "../../../design/primitives/Banner";
import { Box } from "../../../design/primitives/Box";
import { LineSeparator } from "../../../design/screen/LineSeparator";
import { useTranslation } from "../../../foundation/texts/texts";
import type { WithdrawalMethod } from "../withdrawalMethods";
import { WithdrawalMethodItem } from "./WithdrawalMethodItem";

/** What the user may withdraw to, and why nothing else. */
export function WithdrawalMethods({ methods }: { methods: WithdrawalMethod[] }) {
  const { t } = useTranslation("wallet");
  return (
    <Box role="radiogroup" aria-label={t("choose_withdrawal_method")}>
      {methods.map((method, place) => (
        <Fragment key={method.payment_type_id}>
          {place > 0 ? <LineSeparator /> : null}
          <WithdrawalMethodItem method={method} methods={methods} />
        </Fragment>
      ))}
      <Box margin="s16">
        <Banner leftIcon={<InfoOutlineIcon />} message={t("withdrawal_choose_method_banner")} />
      </Box>
    </Box>
  );
}

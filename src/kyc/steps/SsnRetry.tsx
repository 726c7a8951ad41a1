import { Box } from "../../design/primitives/Box";
import { useTranslation } from "../../foundation/texts/texts";
import { KycStepContainer } from "../KycStepContainer";
import { useKycFieldsStore } from "../kycFields";
import { NextButton } from "../NextButton";
import { SsnInput, SsnLearnMore } from "./SsnInput";

/** Asks for the whole social security number when the user retries right after a failed check. */
export default function SsnRetry() {
  const { t } = useTranslation("kyc");
  const ssn = useKycFieldsStore(({ values }) => values.ssn);
  const setFieldValue = useKycFieldsStore((store) => store.setFieldValue);
  return (
    <KycStepContainer
      title={t("ssn_full_retry_header")}
      subText={t("ssn_full_copy")}
      button={<NextButton disabled={ssn.length < 9} />}
    >
      <Box gap="s12">
        <SsnInput value={ssn} setFieldValue={setFieldValue} />
        <SsnLearnMore />
      </Box>
    </KycStepContainer>
  );
}

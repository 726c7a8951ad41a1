import { t } from "../../../foundation/texts/texts";
import { NoProofHereError } from "../../../session/compliance/geocomply";
import { getAllEntryRules } from "../../entryRules/entryRules";
import { CreateEntryError, EntryErrorCodes, getErrorInfo } from "../../slip/entryErrors";
import { useBetslipStore } from "../../slip/pickSlipStore";
import { getEntryRules } from "../../slip/useEntryRules";
import { EntryOutcomeUnknownError } from "./addEntry";
import { UnprovedPlaceError } from "./placeProof";

/** Where the user can do something about it. All other failures lead back to the slip alone. */
export type WayOn = "deposit" | "entries" | "signIn" | "verification";

const waysOn: Partial<Record<number, WayOn>> = {
  [EntryErrorCodes.INSUFFICIENT_FUNDS]: "deposit",
  [EntryErrorCodes.SESSION_INVALID]: "signIn",
  [EntryErrorCodes.NOT_VERIFIED]: "verification",
};

const codeOf = (failure: unknown) => (failure instanceof CreateEntryError ? failure.response?.reasonCode : undefined);

/** The line of a pick has moved: the slip knows what to do about it. */
export const hasInvalidProjections = (failure: unknown) => codeOf(failure) === EntryErrorCodes.INVALID_PROJECTION;

export type FailureInfo = ReturnType<typeof getErrorInfo> & { wayOn?: WayOn };

function explain(reason: unknown) {
  const { betslip, validationData } = useBetslipStore.getState();
  return getErrorInfo(reason, getEntryRules(betslip.length, getAllEntryRules(), validationData));
}

/** Says why there is no entry, or that nobody knows, and what the user can do. */
export function describeFailure(failure: unknown): FailureInfo {
  if (failure instanceof EntryOutcomeUnknownError) {
    const reason = failure.refusal && explain(failure.refusal).subtitle;
    const subtitle = [reason, t("betslip_pickem:entry_maybe_placed")].filter(Boolean).join("\n\n");
    return { title: t("common:simple_error_message"), subtitle, needsLocationAccuracy: false, wayOn: "entries" };
  }
  if (failure instanceof NoProofHereError) {
    const title = t("error:betslip_pickem.failed_submit_entry");
    return { title, subtitle: t("common:play_needs_phone"), needsLocationAccuracy: false };
  }
  const reason = failure instanceof UnprovedPlaceError ? failure.decoded : failure;
  return { ...explain(reason), wayOn: waysOn[codeOf(failure) ?? 0] };
}

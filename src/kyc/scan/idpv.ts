import { isWeb } from "../../device/platform/platform";
import { ScanPageSchema, ScanStatusSchema } from "../../foundation/responses/verification";
import { path } from "../../foundation/rest/fields";
import { morvaneUser } from "../../foundation/rest/morvane";
import { read, remove, save } from "../../foundation/storage/storage";
import type { IdpvSource } from "../../frame/kycSteps";
import { useActiveWalletStore } from "../../session/wallet/activeWallet";
import type { PaymentWallet } from "../../session/wallet/paymentWallet";
import { useDebitCardRemovalStore } from "../../wallet/savedCards/cardRemoval";

const documentScan = path`/auth/user/id-comply/document-scan`;

/** Starts a scan. Returns the URL of the provider's page. */
export async function generateIdpvUrl(applicant_id: string, source?: IdpvSource) {
  const headers = { "X-Agent-Source": isWeb ? "web" : "mobile" };
  return (await morvaneUser.post(documentScan, ScanPageSchema, { json: { applicant_id, source }, headers })).data.url;
}

/** Returns the status of the applicant's latest scan. */
export const getIdpvStatus = async (applicant_id: string) =>
  (await morvaneUser.get(documentScan, ScanStatusSchema, { query: { applicant_id } })).data.status ?? "";

export const idpvStatusKeys = {
  all: ["idpv-status"],
  byApplicantId: (applicantId: string) => [...idpvStatusKeys.all, applicantId],
};

const KEY = "startedIdScan";

type StartedScan = { source?: IdpvSource; paymentTypeId: string | null; cardWallet?: PaymentWallet };

/** Stores that a scan has started, and its purpose: in the web client the provider's page replaces the app. */
export function saveStartedScan() {
  const { verificationSource: source, paymentTypeId, wallet: cardWallet } = useDebitCardRemovalStore.getState();
  return save(KEY, { source, paymentTypeId, cardWallet } satisfies StartedScan);
}

/**
 * Restores the purpose of the scan after the provider's page. Returns whether a scan was started on this device.
 * Works once.
 */
export async function restoreStartedScan() {
  const started = await read<StartedScan>(KEY);
  if (!started) return false;
  void remove(KEY);
  const { source: verificationSource, paymentTypeId, cardWallet: wallet } = started;
  useDebitCardRemovalStore.setState({ verificationSource, paymentTypeId, wallet });
  // The list of cards will open for this wallet.
  if (wallet) useActiveWalletStore.getState().setActiveWallet(wallet.product, wallet.jurisdiction);
  return true;
}

import { isWeb } from "../../device/platform/platform";
import { ScanPageSchema, ScanStatusSchema } from "../../foundation/answers/verification";
import { path } from "../../foundation/rest/fields";
import { morvaneUser } from "../../foundation/rest/morvane";
import { read, remove, save } from "../../foundation/storage/storage";
import type { IdpvSource } from "../../frame/kycSteps";
import { useActiveWalletStore } from "../../session/wallet/activeWallet";
import type { PaymentWallet } from "../../session/wallet/paymentWallet";
import { useDebitCardRemovalStore } from "../../wallet/savedCards/cardRemoval";

const documentScan = path`/auth/user/id-comply/document-scan`;

/** Begins a scan, and gives the address of the provider's page for it. */
export async function generateIdpvUrl(applicant_id: string, source?: IdpvSource) {
  const headers = { "X-Agent-Source": isWeb ? "web" : "mobile" };
  return (await morvaneUser.post(documentScan, ScanPageSchema, { json: { applicant_id, source }, headers })).data.url;
}

/** How the applicant's newest scan has ended. */
export const getIdpvStatus = async (applicant_id: string) =>
  (await morvaneUser.get(documentScan, ScanStatusSchema, { query: { applicant_id } })).data.status ?? "";

export const idpvStatusKeys = {
  all: ["idpv-status"],
  byApplicantId: (applicantId: string) => [...idpvStatusKeys.all, applicantId],
};

const KEY = "startedIdScan";

type StartedScan = { source?: IdpvSource; paymentTypeId: string | null; cardWallet?: PaymentWallet };

/** Keeps that a scan has begun, and what it is for: the web client's window leaves for the provider's page. */
export function keepStartedScan() {
  const { verificationSource: source, paymentTypeId, wallet: cardWallet } = useDebitCardRemovalStore.getState();
  return save(KEY, { source, paymentTypeId, cardWallet } satisfies StartedScan);
}

/** Takes it up again, once, when the provider's page has ended. Gives whether a scan had begun on this device. */
export async function takeUpStartedScan() {
  const started = await read<StartedScan>(KEY);
  if (!started) return false;
  void remove(KEY);
  const { source: verificationSource, paymentTypeId, cardWallet: wallet } = started;
  useDebitCardRemovalStore.setState({ verificationSource, paymentTypeId, wallet });
  // The list of cards opens anew.
  if (wallet) useActiveWalletStore.getState().setActiveWallet(wallet.product, wallet.jurisdiction);
  return true;
}

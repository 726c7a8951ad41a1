import { isWeb } from "../../device/platform/platform";
import { ScanPageSchema, ScanStatusSchema } from "../../foundation/answers/verification";
import { path } from "../../foundation/rest/fields";
import { morvaneUser } from "../../foundation/rest/morvane";
import type { IdpvSource } from "../../frame/kycSteps";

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

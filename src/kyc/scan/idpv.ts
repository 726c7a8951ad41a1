import { isWeb } from "../../device/platform/platform";
import { path } from "../../foundation/rest/fields";
import { morvaneUser } from "../../foundation/rest/morvane";
import { optional, record, text } from "../../foundation/rest/shape";
import type { IdpvSource } from "../../frame/kycSteps";

const ScanPageSchema = record({ data: record({ url: text }) });
const ScanStatusSchema = record({ data: record({ status: optional(text) }) });

const documentScan = path`/auth/user/id-comply/document-scan`;

/** Begins a scan, and gives the address of the provider's page for it. */
export async function generateIdpvUrl(applicant_id: string, source?: IdpvSource) {
  const headers = { "X-Agent-Source": isWeb ? "web" : "mobile" };
  const answer = await morvaneUser.post(documentScan, { json: { applicant_id, source }, headers });
  return ScanPageSchema(answer).data.url;
}

/** How the applicant's newest scan has ended. */
export const getIdpvStatus = async (applicant_id: string) =>
  ScanStatusSchema(await morvaneUser.get(documentScan, { query: { applicant_id } })).data.status ?? "";

export const idpvStatusKeys = {
  all: ["idpv-status"],
  byApplicantId: (applicantId: string) => [...idpvStatusKeys.all, applicantId],
};

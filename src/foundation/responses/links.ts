import { record, text, transform, undefinedIfInvalid } from "../rest/schema";

/** GET /api/link/:id. `entryId` is the shared entry's id, not the entry's own. */
export const LinkSchema = undefinedIfInvalid(record({ payload: record({ entryId: text }) }));

/** POST /api/link */
export const CreatedLinkSchema = record({ shortUrl: transform(text, (written) => written || undefined), id: text });

/** POST /api/link/upload */
export const UploadedImageSchema = record({ url: text });

import { converted, ifReadable, record, text } from "../rest/shape";

/** GET /api/link/:id. `entryId` is the shared entry's id, not the entry's own. */
export const LinkSchema = ifReadable(record({ payload: record({ entryId: text }) }));

/** POST /api/link */
export const CreatedLinkSchema = record({ shortUrl: converted(text, (written) => written || undefined), id: text });

/** POST /api/link/upload */
export const UploadSchema = record({ url: text });

import { record, text, transform, undefinedIfInvalid } from "../rest/schema";

/** GET /api/link/:id. Sharing an entry creates a copy that other users can read. `entryId` is the copy's id. */
export const LinkSchema = undefinedIfInvalid(record({ payload: record({ entryId: text }) }));

const nonEmptyText = transform(text, (value) => value || undefined);

/** POST /api/link */
export const CreatedLinkSchema = record({ shortUrl: nonEmptyText, id: text });

/** POST /api/link/upload */
export const UploadedImageSchema = record({ url: text });

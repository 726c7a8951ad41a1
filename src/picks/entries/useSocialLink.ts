import { appendPicture } from "../../device/viewCapture/viewCapture";
import { URLS } from "../../foundation/config/urls";
import { logger } from "../../foundation/logging/logger";
import { CreatedLinkSchema, LinkSchema, UploadedImageSchema } from "../../foundation/responses/links";
import { path } from "../../foundation/rest/fields";
import { accessToken } from "../../foundation/rest/headers";
import { restService } from "../../foundation/rest/restService";
import { ignoreBody } from "../../foundation/rest/schema";
import { SignedOutError } from "../../foundation/stores/userData";
import { currentUser } from "../../foundation/user";
import type { Refferer } from "../slip/picks";

type NewLink = {
  payload: { entryId: string };
  user_id?: string;
  user_email?: string;
  type: "fantasy";
  meta: { title: string; desc: string };
};

type Conversion = { refferer: Refferer; amount: number; entryId: string };

const shortLinks = restService(() => URLS.APP_LINKS_URL, { getHeaders: () => ({ Authorization: accessToken() }) });

export const socialLink = {
  async importSocialLink(shortId: string) {
    try {
      return await shortLinks.get(path`/api/link/${shortId}`, LinkSchema);
    } catch (cause) {
      logger.warn("[LinkShare]", "Can not fetch shortlink data.", shortId);
      if (cause instanceof SignedOutError) throw cause;
      throw new Error("Can not fetch shortLink data!", { cause });
    }
  },

  /** Returns the link, and its id for the preview picture. */
  createSocialLink: (json: NewLink) => shortLinks.post(path`/api/link`, CreatedLinkSchema, { json }),

  /** Adds a preview picture. Returns its address, or undefined if it fails. */
  async uploadImageMetaToLink(id: string, uri: string) {
    try {
      const form = new FormData();
      await appendPicture(form, "file", { uri, name: `${id}.jpg`, type: "image/jpg" });
      return (await shortLinks.post(path`/api/link/upload`, UploadedImageSchema, { query: { refId: id }, form })).url;
    } catch (error) {
      logger.warn("Upload Image", error);
    }
  },

  /** Reports that an entry was placed with another entry's lineup. Errors are ignored. */
  markLinkConversion({ refferer, amount, entryId }: Conversion) {
    const { sub, email } = currentUser.getState().profile;
    const json = {
      entry_id: refferer.entryId,
      user_id: sub,
      user_email: email,
      link_id: refferer.linkId,
      conversion_entry_id: entryId,
      wager: amount,
    };
    shortLinks.post(path`/api/link/conversion`, ignoreBody, { json }).catch(() => {});
  },
};

export const useSocialLink = () => socialLink;

import { URLS } from "../../foundation/config/urls";

/** The address of a copy that the picture service makes at the width that cards need. */
export const addResizeParamToURL = (url: string) => `${URLS.KIVO_CDN_URL}/image/width=128/${url}`;

import { links } from "../device/links/links";
import { logger } from "./logging/logger";

export async function openDialerWithNumber(phoneNumber: string) {
  try {
    await links.open(`tel:${phoneNumber.replaceAll("-", "")}`);
  } catch (error) {
    logger.error(`Unable to open dialer for the following phone number: ${phoneNumber}. With error: ${error}`);
  }
}

import { useQuery } from "@tanstack/react-query";
import { logger } from "../../foundation/logging/logger";
import { send } from "../../foundation/rest/send";

/** The first logo if it is there, else the second. */
async function findLogo([first, second]: string[]) {
  const otherwise = second ?? null;
  try {
    // No cache may answer.
    const { ok } = await send(`${first}?random=${Math.random()}`, { method: "HEAD" });
    return ok && first ? first : otherwise;
  } catch (error) {
    logger.error("Error checking logo URL:", error);
    return otherwise;
  }
}

/** The address of the logo to show, from those that the service names. */
export const useLogoUrl = (urls: string[] = []) =>
  useQuery({
    queryKey: ["logoUrl", urls],
    queryFn: () => findLogo(urls),
    enabled: urls.length > 0,
    refetchOnWindowFocus: false,
  });

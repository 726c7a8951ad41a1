import { links } from "../../device/links/links";
import { isAndroid } from "../../device/platform/platform";

/** Pages lead to other Android apps by addresses like "intent://host/path#Intent;scheme=app;end". */
export async function openExternalUrlAndroid(url?: string) {
  if (!isAndroid || !url?.includes("#Intent")) return;
  const [address = ""] = url.split("#Intent;");
  await links.open((await links.canOpen(address)) ? address : address.replace("intent", "https"));
}

import { browserScript, missingScript } from "../core/browserScript.ts";
import type { Service } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";

/** The script is empty by default, because its floating button could cover something that a test presses. */
const scriptSwitch = defineSwitch("consent.script", ["empty", "fine", "missing"]);

/** The cookie-consent service of the web client. */
const consent: Service = {
  routes: {
    "GET /services/consent/scripttemplates/otSDKStub.js": () => {
      if (scriptSwitch.value === "missing") return missingScript;
      if (scriptSwitch.value === "fine") return browserScript("consent");
      return { headers: { "content-type": "text/javascript" }, text: "" };
    },
  },
};

export default consent;

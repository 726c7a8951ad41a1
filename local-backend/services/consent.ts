import { browserScript, missingScript } from "../core/browserScript.ts";
import type { Service } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";

/** Empty by default, so that the service's button doesn't cover anything in tests. */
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

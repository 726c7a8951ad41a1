import { morvaneRoutes, requireUser, throwIfRefused } from "../../core/morvane.ts";
import { EarlyResponse, type Service } from "../../core/service.ts";
import { defineSwitch } from "../../core/switches.ts";
import { describeWallets } from "../../world/wallets.ts";

const balancesSwitch = defineSwitch("wallet.balances", ["fine", "refused", "malformed"]);

const balances: Service = {
  routes: morvaneRoutes({
    "GET /auth/wallet/balances": (request) => {
      const user = requireUser(request, { jurisdiction: "may be empty" });
      throwIfRefused(balancesSwitch);
      // Thrown, because the type of returned responses allows no malformed ones.
      if (balancesSwitch.value === "malformed") throw new EarlyResponse({ json: { wallet: {} } });
      return { json: describeWallets(user) };
    },
  }),
};

export default balances;

import { morvaneRoutes, requireUser, throwIfRefused } from "../../core/morvane.ts";
import { Refusal, type Service } from "../../core/service.ts";
import { defineSwitch } from "../../core/switches.ts";
import { describeWallets } from "../../world/wallets.ts";

const balancesSwitch = defineSwitch("wallet.balances", ["fine", "refused", "malformed"]);

const balances: Service = {
  routes: morvaneRoutes({
    "GET /auth/wallet/balances": (request) => {
      const user = requireUser(request, "jurisdictionOrEmpty");
      throwIfRefused(balancesSwitch);
      if (balancesSwitch.value === "malformed") throw new Refusal({ json: { wallet: {} } });
      return { json: describeWallets(user) };
    },
  }),
};

export default balances;

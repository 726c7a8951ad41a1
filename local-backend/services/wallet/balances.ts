import { callerOf, heed, morvane } from "../../core/morvane.ts";
import type { Service } from "../../core/service.ts";
import { defineSwitch } from "../../core/switches.ts";
import { describeWallets } from "../../world/wallets.ts";

const balancesSwitch = defineSwitch("wallet.balances", ["fine", "refused", "malformed"]);

const balances: Service = {
  routes: {
    [`GET ${morvane}/auth/wallet/balances`]: (call) => {
      const user = callerOf(call, "played");
      heed(balancesSwitch);
      return { json: balancesSwitch.value === "malformed" ? { wallet: {} } : describeWallets(user) };
    },
  },
};

export default balances;

import type { Service } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";

const fetchSwitch = defineSwitch("remoteConfig.fetch", ["fine", "refused"]);

/** The possible values of each key. The first is the default, and "" omits the key. "FTD" is "first-time deposit". */
const possibleValues = {
  default_fantasy_entry_amount: ["", "10", "25"],
  max_picks_for_perfect_play: ["", "1", "4"],
  fantasy_min_entry_amount: ["", "5"],
  fantasy_deposit_prefill_amount: ["50", "", "25"],
  fantasy_FTD_prefilled_amount: ["25", "", "100"],
  sportsbook_deposit_prefilled_amount: ["50", "", "25"],
  sportsbook_FTD_prefilled_amount: ["25", "", "100"],
  kyc_dob_first: ["", "true"],
  enable_fantasy_custom_sections_order: ["", "true"],
} as const;

const valueSwitches = Object.entries(possibleValues).map(([key, values]) => ({
  key,
  valueSwitch: defineSwitch<string>(`remoteConfig.${key}`, values),
}));

/** Values that operators can change without a release, all as strings. */
const remoteConfig: Service = {
  routes: {
    "GET /services/remote-config": () => {
      if (fetchSwitch.value === "refused") return { status: 503, text: "Service unavailable" };
      const values = valueSwitches.map(({ key, valueSwitch }) => [key, valueSwitch.value]);
      return { json: Object.fromEntries(values.filter(([, value]) => value !== "")) };
    },
  },
};

export default remoteConfig;

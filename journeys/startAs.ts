import type { BrowserContextOptions, Page } from "playwright-core";
import { startSession } from "../local-backend/core/accessTokens.ts";
import { users } from "../local-backend/world/users.ts";
import type { PhoneState } from "../src/device/simulatedPhone/phone.ts";
import type { visit } from "./preview.ts";

type Open = ReturnType<typeof visit>["open"];

/** Starts the app on a phone that already holds the session of a seeded user. */
export async function startAs(
  open: Open,
  username: string,
  phone: Partial<PhoneState>,
  device?: BrowserContextOptions,
) {
  const { page, faults } = await open("/services/control", device);
  const user = users.find((each) => each.username === username);
  if (!user) throw new Error(`There is no user ${username}.`);
  const session = { ...startSession(user), expires_at: Date.now() + 250_000 };
  await page.evaluate(
    ([simulated = "", stored = ""]) => {
      sessionStorage.setItem("simulated-phone", simulated);
      localStorage.setItem("session", stored);
    },
    [JSON.stringify(phone), JSON.stringify(session)],
  );
  await page.goto("/");
  return { page, faults };
}

export const returnToApp = (page: Page) =>
  page.evaluate(() => {
    window.phone?.toBackground();
    window.phone?.toForeground();
  });

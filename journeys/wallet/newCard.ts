import { setTimeout } from "node:timers/promises";
import type { FrameLocator } from "playwright-core";

/** Fills the provider's fields for a card that the app doesn't know yet. */
export async function enterCard(card: FrameLocator) {
  await card.getByLabel("cardNumber").fill("4111 1111 1111 1111");
  await card.getByLabel("expiryDate").fill("12 / 30");
  await card.getByLabel("cvv").fill("123");
  await card.getByLabel("Address").pressSequentially("12 Main");
  await card.getByRole("button", { name: "12 Main St, Newark, NJ, USA" }).click();
  while ((await card.getByLabel("State").inputValue()) !== "New Jersey") await setTimeout(50);
}

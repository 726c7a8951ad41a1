import { setTimeout as wait } from "node:timers/promises";
import type { FrameLocator } from "playwright-core";

export const newCard = { number: "4111 1111 1111 1111", cvv: "037" };

/** Fills in the payment provider's form for a new card. */
export async function enterCard(card: FrameLocator) {
  await card.getByLabel("cardNumber").fill(newCard.number);
  await card.getByLabel("expiryDate").fill("12 / 30");
  await card.getByLabel("cvv").fill(newCard.cvv);
  await card.getByLabel("Address").pressSequentially("12 Main");
  await card.getByRole("button", { name: "12 Main St, Newark, NJ, USA" }).click();
  while ((await card.getByLabel("State").inputValue()) !== "New Jersey") await wait(50);
}

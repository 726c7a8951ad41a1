import { randomUUID } from "node:crypto";
import { runNowAndOnReset } from "../../core/reset.ts";
import { aUser, type User, users } from "../users.ts";
import { type PaymentMethod, providers } from "./providers.ts";

/** A card or account that the user has paid with before. */
export type SavedMethod = {
  id: string;
  userId: string;
  /** "paysafe" for all cards. */
  type: Exclude<PaymentMethod, "paysafe_3ds">;
  /** The card's brand code, or the bank's name. */
  brand: string;
  last4: string;
  email: string;
  venmoId: string;
  isExpired: boolean;
  isRemovable: boolean;
  /**
   * How much was deposited by this method and hasn't been withdrawn to it yet. While any other method has such an amount, this one can't
   * receive more than its own.
   */
  unreturnedCents: number;
};

/** Returns the type that a method is saved as. Cards paid with 3-D Secure are saved like all other cards. */
export const savedTypeOf = (method: PaymentMethod) => (method === "paysafe_3ds" ? "paysafe" : method);

export type Card = Pick<SavedMethod, "brand" | "last4">;

export const savedMethods: SavedMethod[] = [];

const aSavedMethod = (changes: Pick<SavedMethod, "id" | "userId" | "type"> & Partial<SavedMethod>): SavedMethod => ({
  brand: "",
  last4: "",
  email: "",
  venmoId: "",
  isExpired: false,
  isRemovable: true,
  unreturnedCents: 0,
  ...changes,
});

/** Returns the saved card or account that a user has paid with. Saves it if it is new. */
export function saveMethod(user: User, method: PaymentMethod, card: Card = { brand: "VI", last4: "1111" }) {
  const type = savedTypeOf(method);
  const account = type === "paysafe" ? card : providers[type].accountOf(user);
  const known = savedMethods.find(
    (saved) =>
      saved.userId === user.id &&
      saved.type === type &&
      (type !== "paysafe" || (saved.brand === card.brand && saved.last4 === card.last4)),
  );
  if (known) return Object.assign(known, { isExpired: false });
  const added = aSavedMethod({ id: randomUUID(), userId: user.id, type, ...account });
  savedMethods.push(added);
  return added;
}

function createSavedMethods(user: User) {
  const { id: userId } = user;
  const card = { userId, type: "paysafe" } as const;
  return [
    aSavedMethod({ ...card, id: `card-${userId}`, brand: "VI", last4: "1234", unreturnedCents: 2_550 }),
    aSavedMethod({ ...card, id: `old-card-${userId}`, brand: "MC", last4: "5678", isExpired: true }),
    aSavedMethod({
      id: `paypal-${userId}`,
      userId,
      type: "paysafe_paypal",
      ...providers.paysafe_paypal.accountOf(user),
    }),
    aSavedMethod({ id: `bank-${userId}`, userId, type: "trustly", ...providers.trustly.accountOf(user) }),
  ];
}

/** Adds a user with the account types that the other users don't have. A large withdrawal is split among them. */
function seedBanker() {
  const banker = aUser({
    id: "1014",
    username: "banker",
    firstName: "Bo",
    lastName: "Nolan",
    situation: "Pays with Venmo and from two banks, and must withdraw to all of them",
    wallet: { real: 20_000, bonus: 0, free: 0 },
    fantasyWallet: { real: 20_000, bonus: 0, free: 0 },
  });
  // Each reset first renews `users`, because this file imports it. So there is never a second banker.
  users.push(banker);
  const unreturned = { paysafe_venmo: 4_000, paysafe_pay_by_bank: 3_000, paysafe_mazooma: 2_550 };
  for (const [type, cents] of Object.entries(unreturned))
    Object.assign(saveMethod(banker, type as keyof typeof unreturned), {
      id: `${type}-${banker.id}`,
      unreturnedCents: cents,
    });
}

runNowAndOnReset(() => {
  const experienced = users.filter(({ flags }) => flags.HAS_USER_DEPOSITED);
  savedMethods.splice(0, savedMethods.length, ...experienced.flatMap(createSavedMethods));
  seedBanker();
});

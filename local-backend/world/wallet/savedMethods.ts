import { onReset } from "../../core/onReset.ts";
import { type User, users } from "../users.ts";

export type PaymentMethod =
  | "paysafe"
  | "paysafe_3ds"
  | "paysafe_paypal"
  | "paysafe_mazooma"
  | "paysafe_pay_by_bank"
  | "paysafe_venmo"
  | "trustly";

/** A card or account that the user has paid with before. */
export type SavedMethod = {
  id: string;
  userId: string;
  type: PaymentMethod;
  /** The card's brand code, or the bank's name. */
  brand: string;
  last4: string;
  email: string;
  venmoId: string;
  isExpired: boolean;
  isRemovable: boolean;
  /** In cents: what was paid in with it and must go back the same way first. */
  owed: number;
};

export const savedMethods: SavedMethod[] = [];

const aSavedMethod = (wish: Pick<SavedMethod, "id" | "userId" | "type"> & Partial<SavedMethod>): SavedMethod => ({
  brand: "VI",
  last4: "1234",
  email: "",
  venmoId: "",
  isExpired: false,
  isRemovable: true,
  owed: 0,
  ...wish,
});

const methodsOf = ({ id: userId, email }: User) => [
  aSavedMethod({ id: `card-${userId}`, userId, type: "paysafe", owed: 2_550 }),
  aSavedMethod({ id: `old-card-${userId}`, userId, type: "paysafe", brand: "MC", last4: "5678", isExpired: true }),
  aSavedMethod({ id: `paypal-${userId}`, userId, type: "paysafe_paypal", brand: "", last4: "", email }),
  aSavedMethod({ id: `bank-${userId}`, userId, type: "trustly", brand: "First Local Bank", last4: "9012" }),
];

onReset(() => {
  const experienced = users.filter(({ flags }) => flags.HAS_USER_DEPOSITED);
  savedMethods.splice(0, savedMethods.length, ...experienced.flatMap(methodsOf));
});

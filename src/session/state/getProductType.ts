import { Product } from "../../foundation/product";

/** The product that a configuration's uid stands for. Takes a product as well. */
export function getProductType(uid: string): Product {
  if (uid.includes(Product.Pickem)) return Product.Pickem;
  return uid.includes(Product.Sportsbook) ? Product.Sportsbook : Product.None;
}

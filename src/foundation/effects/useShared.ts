import { replaceEqualDeep } from "@tanstack/react-query";
import { useState } from "react";

/** Gives the former data again while new ones say the same, and the same parts of them when only some have changed. */
export function useShared<Data>(data: Data): Data {
  const [held, setHeld] = useState({ data, shared: data });
  if (held.data === data) return held.shared;
  const next = { data, shared: replaceEqualDeep(held.shared, data) };
  setHeld(next);
  return next.shared;
}

import { startTransition, useEffect, useState } from "react";
import { runAfterInteractions } from "./scheduling";

/** False while a screen draws its first picture: what can't be seen in it needn't hold it back, and comes after it. */
export function useIsPainted() {
  const [isPainted, setIsPainted] = useState(false);
  useEffect(() => runAfterInteractions(() => startTransition(() => setIsPainted(true))), []);
  return isPainted;
}

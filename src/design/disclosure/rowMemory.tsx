import { createContext, type PropsWithChildren, use, useEffect, useMemo, useState } from "react";

/** Whether each expandable part of a list's rows is open, by the row's key and the part's name. */
export type RowMemory = Map<string, boolean>;

const RowContext = createContext<{ row: string; memory?: RowMemory }>({ row: "" });

type Props = PropsWithChildren<{ row: string; memory: RowMemory }>;

/**
 * Keeps a row's parts open or closed while it is scrolled out of sight. Lists unmount such rows or reuse them for
 * others, so the list itself holds the state: `useState<RowMemory>(() => new Map())`.
 */
export function RememberedRow({ row, memory, children }: Props) {
  return <RowContext value={useMemo(() => ({ row, memory }), [row, memory])}>{children}</RowContext>;
}

/** Like `useState`, but inside a `RememberedRow` the value lasts as long as the list. */
export function useRememberedOpen(part: string, isInitiallyOpen = false) {
  const { row, memory } = use(RowContext);
  const key = `${row} ${part}`;
  const [current, setCurrent] = useState({ key, isOpen: memory?.get(key) ?? isInitiallyOpen });
  if (current.key !== key) setCurrent({ key, isOpen: memory?.get(key) ?? isInitiallyOpen });
  useEffect(() => {
    memory?.set(current.key, current.isOpen);
  }, [memory, current]);
  return [current.isOpen, (isOpen: boolean) => setCurrent({ key, isOpen })] as const;
}

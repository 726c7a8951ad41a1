import { createContext, type PropsWithChildren, use, useEffect, useMemo, useState } from "react";

/** What is open in the rows of a list. */
export type RowMemory = Map<string, boolean>;

const RowContext = createContext<{ row: string; memory?: RowMemory }>({ row: "" });

type Props = PropsWithChildren<{ row: string; memory: RowMemory }>;

/**
 * A row whose parts stay open or closed while it is out of sight. Lists give a row's place to another one meanwhile, and
 * take apart what they don't show. So the list keeps the memory: `useState<RowMemory>(() => new Map())`.
 */
export function RememberedRow({ row, memory, children }: Props) {
  return <RowContext value={useMemo(() => ({ row, memory }), [row, memory])}>{children}</RowContext>;
}

/** Whether a part is open, like `useState`. In a `RememberedRow` it lasts as long as the list. */
export function useIsOpen(part: string, isOpenAtFirst = false) {
  const { row, memory } = use(RowContext);
  const key = `${row} ${part}`;
  const [held, setHeld] = useState({ key, isOpen: memory?.get(key) ?? isOpenAtFirst });
  if (held.key !== key) setHeld({ key, isOpen: memory?.get(key) ?? isOpenAtFirst });
  useEffect(() => {
    memory?.set(held.key, held.isOpen);
  }, [memory, held]);
  return [held.isOpen, (isOpen: boolean) => setHeld({ key, isOpen })] as const;
}

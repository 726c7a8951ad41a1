import { createStore } from "zustand/vanilla";

export const toastTypes = { SUCCESS: "success", WARNING: "warning" } as const;
export const toastPositions = { TOP: "top", BOTTOM: "bottom" } as const;

export type ToastOptions = {
  message: string;
  toastType?: (typeof toastTypes)[keyof typeof toastTypes];
  position?: (typeof toastPositions)[keyof typeof toastPositions];
  /** How far a toast at the bottom stands above the edge. */
  positionY?: number;
  onPress?: () => void;
  /** Called once the user has had time to read it. */
  onRead?: () => void;
};

type ShownToast = ToastOptions & { isLeaving: boolean };

/** At most one toast at a time; those before it are on their way out. A message is on screen only once. */
export function createToasts() {
  const store = createStore<{ toasts: readonly ShownToast[] }>(() => ({ toasts: [] }));
  let timer: ReturnType<typeof setTimeout>;

  const leave = (toast: ShownToast) => ({ ...toast, isLeaving: true });
  const clear = () => store.setState(({ toasts }) => ({ toasts: toasts.map(leave) }));

  return {
    store,
    clear,
    show(options: ToastOptions, durationMs = 2000) {
      clearTimeout(timer);
      store.setState(({ toasts }) => {
        const others = toasts.filter(({ message }) => message !== options.message);
        return { toasts: [...others.map(leave), { ...options, isLeaving: false }] };
      });
      timer = setTimeout(clear, durationMs);
    },
    /** The toast has moved out of sight. */
    remove: (left: string) =>
      store.setState(({ toasts }) => ({ toasts: toasts.filter(({ message }) => message !== left) })),
  };
}

export type Toasts = ReturnType<typeof createToasts>;

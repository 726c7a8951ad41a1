/** The phone's back button: handlers newest first, then the container; answers whether anything took the press. */
export function createBackButton() {
  let handlers: { handle: () => boolean }[] = [];
  let goBack = () => false;
  return {
    onPress(handle: () => boolean) {
      // Wrapped, so that a handler registered twice is also taken away one by one.
      const entry = { handle };
      handlers = [entry, ...handlers];
      return () => {
        handlers = handlers.filter((other) => other !== entry);
      };
    },
    setGoBack(next: () => boolean) {
      goBack = next;
    },
    press: () => handlers.some(({ handle }) => handle()) || goBack(),
  };
}

/**
 * Implements a port. An earlier folder declares what it needs from a later one, with defaults, and the later one provides it:
 * `fillIn(currentUser, { logout })`. Each folder does so in its `register.ts`, which runs before the first render. So read a
 * port where you use it, never while a module loads.
 */
export function fillIn<Port extends object>(port: Port, implementation: Partial<NoInfer<Port>>) {
  Object.assign(port, implementation);
}

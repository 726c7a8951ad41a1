/**
 * Gives an earlier folder what it asks of a later one: `fillIn(currentUser, { logout })`. What nobody fills in keeps its
 * default. Each folder does this in its `register.ts`, which the shell calls before the first draw; so read what is
 * asked for where it is used, never while a module loads.
 */
export function fillIn<Asked extends object>(asked: Asked, given: Partial<NoInfer<Asked>>) {
  Object.assign(asked, given);
}

/** Replaces the stack navigator's headers, because every screen has its own. */
export function HeaderContainer({ scenes }) {
  if (scenes.some((scene) => scene && scene.descriptor.options.headerShown !== false))
    throw new Error("In browsers stacks have no header. Set headerShown to false, and draw a ScreenNavBar.");
  return null;
}

/** React Native Web always sets the `disabled` attribute together with `aria-disabled`, and browsers never focus such buttons. */
const makeFocusable = (button: unknown) => {
  if (button) Object.assign(button, { disabled: false, tabIndex: 0 });
};

/**
 * Props of a button that may be disabled, but that the keyboard always reaches. In a list of which only a part is in the page, a series
 * of unreachable rows would end the list for the keyboard.
 */
export const disabledFocusable = (isDisabled: boolean) => ({
  disabled: isDisabled,
  // Changes with `disabled`, so that React calls it again.
  ref: isDisabled ? makeFocusable : undefined,
});

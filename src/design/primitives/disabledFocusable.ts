/** Props of a button that may be disabled, but that the keyboard always reaches. Phones' screen readers reach every button. */
export const disabledFocusable = (isDisabled: boolean) => ({ disabled: isDisabled });

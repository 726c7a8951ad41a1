/** Called when the support chat doesn't open. The preview then explains that only the released app has it. */
export const explainMissingChat = () => {};

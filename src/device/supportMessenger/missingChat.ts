/** The preview explains here that only the released app has the support chat. */
export const explainMissingChat = () => {};

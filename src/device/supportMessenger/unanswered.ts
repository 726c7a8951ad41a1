/** Called where the chat would open if support answered: it does so only for players of the released app. */
export const tellOfChat = () => {};

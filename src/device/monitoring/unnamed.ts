/**
 * Props of a view or text by whose content monitoring shall name no press, as it does in browsers: what users have typed,
 * and how they are reached.
 */
export const unnamed: object = { dataSet: { ddActionName: "private" } };

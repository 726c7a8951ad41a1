const dotted = /\bP\.?\s*O\.?\s*Box\b/i;
const numbered = /po\s*box\d/i;

export const isPOBox = (text: string) => dotted.test(text) || numbered.test(text);

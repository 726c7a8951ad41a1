// Browsers have plural rules.
export {};

/** A team without a logo: its two colours, side by side on a shield. */
export const drawShield = (primaryColor: string, secondaryColor: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 16 16"><path d="M8 .8 14.2 2.8V7.6C14.2 11.4 11.6 13.9 8 15.3 4.4 13.9 1.8 11.4 1.8 7.6V2.8Z" fill="${primaryColor}"/><path d="M8 2.6 12.6 4.1V7.6C12.6 10.4 10.8 12.3 8 13.5Z" fill="${secondaryColor}"/></svg>`;

/** Two arrows that follow each other round. */
export const replaceIcon = `<svg xmlns="http://www.w3.org/2000/svg" width="29" height="28" viewBox="0 0 29 28"><defs><clipPath id="box"><path d="M0 0H28V28H0Z"/></clipPath></defs><g clip-path="url(#box)" fill="#1E1F24"><path d="M14 4.7A9.3 9.3 0 0 0 4.7 14H7A7 7 0 0 1 14 7V10.5L19.2 5.8 14 1.2Z"/><path d="M14 23.3A9.3 9.3 0 0 0 23.3 14H21A7 7 0 0 1 14 21V17.5L8.8 22.2 14 26.8Z"/></g></svg>`;

/** Leaves the last four digits to see. What is too short for a number stays as it is. */
export const maskPhoneNumber = (phone = "") => (phone.length < 10 ? phone : `***-***-${phone.slice(-4)}`);

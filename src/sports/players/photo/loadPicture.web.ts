/** Loads and decodes a picture, so that it can be drawn at once. Rejects when it is missing or unreadable. */
export async function loadPicture(address: string) {
  const image = new Image();
  image.src = address;
  await image.decode();
}

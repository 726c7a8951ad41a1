/** The script that gives a page the scale of the window's form. */
export function getScalingFixJS(isSmall: boolean, minimizedContentScale: number, maximizedContentScale: number) {
  const scale = isSmall ? minimizedContentScale : maximizedContentScale;
  const content = `width=device-width, initial-scale=${scale}, maximum-scale=${scale}, user-scalable=0`;
  return `
    const viewport = document.createElement("meta");
    viewport.setAttribute("name", "viewport");
    viewport.setAttribute("content", "${content}");
    document.head.appendChild(viewport);
    true;`;
}

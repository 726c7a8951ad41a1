/**
 * Styles the page that Gallery.tsx renders, which inserts this text in a `style` element. Wide
 * windows show tree, story and panel side by side; below 1100px the panel moves under the story,
 * and below 700px only the tree or the story with its panel is visible. That choice depends on
 * `choosing`, which Gallery sets while no address is shown, and the "All" button that leads back
 * to the tree is displayed only at this width. The frame prefers 390 by 844px but may shrink, for
 * which `main` needs `min-height: 0`. Class names here must match the components' markup.
 */
export const css = `
.gallery { flex: 1; display: grid; grid-template: 100% / 250px minmax(0, 1fr) 320px; height: 100%; background: #dfe3e8;
  color: #1b2430; font: 14px/1.4 system-ui }
.gallery nav, .gallery aside { overflow: auto; padding: 12px; background: #fff }
.gallery main { display: flex; flex-direction: column; align-items: center; gap: 12px; padding: 12px; min-height: 0 }
.gallery h1 { align-self: stretch; margin: 0; font-size: 14px; overflow-wrap: anywhere }
.gallery h1 button { display: none }
.gallery iframe { width: 390px; max-width: 100%; flex: 0 1 844px; min-height: 0; border: 0; border-radius: 20px;
  box-shadow: 0 4px 24px #0004; background: #101114 }
.gallery ul { list-style: none; margin: 0; padding: 0 0 0 12px }
.gallery nav { padding-top: 0 }
.gallery nav form { position: sticky; top: 0; padding: 12px 0 8px; background: #fff }
.gallery nav > ul { padding: 0 0 8px }
.gallery nav > ul > li > span { font-weight: 600 }
.gallery nav span, .gallery nav a { display: block; padding: 4px 6px; border-radius: 6px; overflow-wrap: anywhere }
.gallery nav a { color: inherit; text-decoration: none; scroll-margin: 100px }
.gallery nav a:hover { background: #edf0f3 }
.gallery nav a[aria-current] { background: #1b2430; color: #fff }
.gallery input:not([type=radio], [type=checkbox]), .gallery select, .gallery textarea, .gallery button {
  box-sizing: border-box; font: inherit; padding: 5px 9px; border: 1px solid #8a94a0; border-radius: 6px;
  background: #fff; color: inherit }
.gallery input[type=search], .gallery textarea, .gallery label + :not(label) { width: 100% }
.gallery textarea { resize: vertical; font: 12px/1.4 ui-monospace, monospace }
.gallery textarea[aria-invalid=true] { border-color: #c00; outline-color: #c00 }
.gallery fieldset { border: 0; margin: 0 0 16px; padding: 0; min-width: 0 }
.gallery legend { padding: 0; margin-bottom: 4px; font-weight: 600 }
.gallery fieldset label { display: inline-flex; align-items: center; gap: 4px; margin-right: 12px }
.gallery fieldset > div { display: grid; grid-template-columns: 132px 1fr; align-items: center; margin-bottom: 6px;
  overflow-wrap: anywhere }
.gallery fieldset > div label { margin-right: 6px }
.gallery fieldset > div:has(textarea) { display: block }
.gallery fieldset input[type=checkbox] { width: auto !important; justify-self: start }
.gallery ol { margin: 0; padding-left: 28px; font-size: 12px; overflow-wrap: anywhere }
@media (max-width: 1099px) {
  .gallery { grid-template: minmax(0, 1fr) 220px / 250px minmax(0, 1fr) }
  .gallery nav { grid-row: span 2 }
}
@media (max-width: 699px) {
  .gallery { grid-template: minmax(0, 1fr) 30% / 100% }
  .gallery.choosing { grid-template: 100% / 100% }
  .gallery:not(.choosing) nav, .gallery.choosing main { display: none }
  .gallery h1 button { display: inline }
  .gallery main { padding: 8px 0 0; gap: 8px }
  .gallery h1 { padding: 0 8px }
  .gallery iframe { width: 100%; flex: 1; border-radius: 0 }
}
`;

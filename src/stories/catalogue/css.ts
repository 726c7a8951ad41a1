/**
 * Styles a three-part page under the class `catalogue`: `nav`, `main` and `aside` sit in one row,
 * 250px and 320px wide at the sides with `main` taking the rest. Below 1100px `aside` moves under
 * `main` as a 220px row while `nav` spans both rows, so a 1000px wide page leaves 750px for
 * `main`. Below 700px there is one column, and the extra class `choosing` decides whether `nav` or
 * `main` is visible. The media blocks must stay last, because they override earlier rules of equal
 * specificity, and the narrower one must follow the wider one for the same reason.
 */
export const css = `
.catalogue { flex: 1; display: grid; grid-template: 100% / 250px minmax(0, 1fr) 320px; height: 100%; background: #dfe3e8;
  color: #1b2430; font: 14px/1.4 system-ui }
.catalogue nav, .catalogue aside { overflow: auto; padding: 12px; background: #fff }
.catalogue main { display: flex; flex-direction: column; align-items: center; gap: 12px; padding: 12px; min-height: 0 }
.catalogue h1 { align-self: stretch; margin: 0; font-size: 14px; overflow-wrap: anywhere }
.catalogue h1 button { display: none }
.catalogue iframe { width: 390px; max-width: 100%; flex: 0 1 844px; min-height: 0; border: 0; border-radius: 20px;
  box-shadow: 0 4px 24px #0004; background: #101114 }
.catalogue ul { list-style: none; margin: 0; padding: 0 0 0 12px }
.catalogue nav { padding-top: 0 }
.catalogue nav form { position: sticky; top: 0; padding: 12px 0 8px; background: #fff }
.catalogue nav > ul { padding: 0 0 8px }
.catalogue nav > ul > li > span { font-weight: 600 }
.catalogue nav span, .catalogue nav a { display: block; padding: 4px 6px; border-radius: 6px; overflow-wrap: anywhere }
.catalogue nav a { color: inherit; text-decoration: none; scroll-margin: 100px }
.catalogue nav a:hover { background: #edf0f3 }
.catalogue nav a[aria-current] { background: #1b2430; color: #fff }
.catalogue input:not([type=radio], [type=checkbox]), .catalogue select, .catalogue textarea, .catalogue button {
  box-sizing: border-box; font: inherit; padding: 5px 9px; border: 1px solid #8a94a0; border-radius: 6px;
  background: #fff; color: inherit }
.catalogue input[type=search], .catalogue textarea, .catalogue label + :not(label) { width: 100% }
.catalogue textarea { resize: vertical; font: 12px/1.4 ui-monospace, monospace }
.catalogue textarea[aria-invalid=true] { border-color: #c00; outline-color: #c00 }
.catalogue fieldset { border: 0; margin: 0 0 16px; padding: 0; min-width: 0 }
.catalogue legend { padding: 0; margin-bottom: 4px; font-weight: 600 }
.catalogue fieldset label { display: inline-flex; align-items: center; gap: 4px; margin-right: 12px }
.catalogue fieldset > div { display: grid; grid-template-columns: 132px 1fr; align-items: center; margin-bottom: 6px;
  overflow-wrap: anywhere }
.catalogue fieldset > div label { margin-right: 6px }
.catalogue fieldset > div:has(textarea) { display: block }
.catalogue fieldset input[type=checkbox] { width: auto !important; justify-self: start }
.catalogue ol { margin: 0; padding-left: 28px; font-size: 12px; overflow-wrap: anywhere }
@media (max-width: 1099px) {
  .catalogue { grid-template: minmax(0, 1fr) 220px / 250px minmax(0, 1fr) }
  .catalogue nav { grid-row: span 2 }
}
@media (max-width: 699px) {
  .catalogue { grid-template: minmax(0, 1fr) 30% / 100% }
  .catalogue.choosing { grid-template: 100% / 100% }
  .catalogue:not(.choosing) nav, .catalogue.choosing main { display: none }
  .catalogue h1 button { display: inline }
  .catalogue main { padding: 8px 0 0; gap: 8px }
  .catalogue h1 { padding: 0 8px }
  .catalogue iframe { width: 100%; flex: 1; border-radius: 0 }
}
`;

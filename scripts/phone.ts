import { spawnSync } from "node:child_process";
import { parseArgs } from "node:util";
import { type PlaceName, places } from "../src/device/simulatedPhone/places.ts";
import { type Switches, type SwitchName, switches } from "../src/device/simulatedPhone/switches.ts";
import { explainMissingEngine, findEngine } from "./phone/engine.ts";
import { startPhone } from "./phone/phone.ts";

function describeSwitches() {
  return Object.entries(switches)
    .map(([name, values]) => `  ${name.padEnd(15)}${values.join(", ")}`)
    .join("\n");
}

const usage = `npm run phone -- [options]
Runs the app in Hermes, the engine of phones, and prints the screen's text, the phone's switches and all errors.

--ios            runs as on an iPhone (default: Android)
--user NAME      signs in as a sample user (default: a guest)
--place STATE    the state where the phone is (default: CO)
--launch LINK    launches the app through a link
--restored       starts as if the system restored a terminated app, with its old link
--lose PART      requests whose URL contains this get no response; "/" loses all
--set SWITCH     for example "location=switched off"
--bare           runs without the app's own native modules

Steps, which run in the given order and can be repeated:
--press NAME, --link LINK, --wait SECONDS
--back           presses Android's back key
--type FIELD=TEXT
--fill FORMS     submits the forms of web pages one after the other, separated by spaces:
                 "email=ada@example.com&username=ada phone=2015550188"
--follow NAME    presses a link of a web page
--post MESSAGE   posts a message from a web page to the app
--draw FILE      draws the screen with the phone's bars, as a PNG
--connect        stops losing requests (see --lose)
--change SWITCH  like --set, but in the phone's settings while the app runs

Switches, the default value first:
${describeSwitches()}`;

function stop(message: string): never {
  console.error(message);
  process.exit(1);
}

function readOptions() {
  try {
    return parseArgs({
      tokens: true,
      options: {
        help: { type: "boolean" },
        ios: { type: "boolean" },
        user: { type: "string" },
        place: { type: "string", default: "CO" },
        launch: { type: "string" },
        restored: { type: "boolean" },
        lose: { type: "string", multiple: true, default: [] },
        set: { type: "string", multiple: true, default: [] },
        bare: { type: "boolean" },
        press: { type: "string", multiple: true },
        link: { type: "string", multiple: true },
        wait: { type: "string", multiple: true },
        back: { type: "boolean", multiple: true },
        type: { type: "string", multiple: true },
        fill: { type: "string", multiple: true },
        follow: { type: "string", multiple: true },
        post: { type: "string", multiple: true },
        draw: { type: "string", multiple: true },
        connect: { type: "boolean", multiple: true },
        change: { type: "string", multiple: true },
      },
    });
  } catch (error) {
    stop(`${error instanceof Error ? error.message : error}\n\n${usage}`);
  }
}

const { values: options, tokens: steps } = readOptions();
const isPlace = (name: string): name is PlaceName => name in places;
if (options.help) {
  console.log(usage);
  process.exit();
}
if (!findEngine()) stop(explainMissingEngine());
if (!isPlace(options.place)) stop(`Places: ${Object.keys(places).join(", ")}`);

/** "location=switched off" -> ["location", "switched off"] */
function parseAssignment(text: string): [name: string, value: string] {
  const separator = text.indexOf("=");
  return [text.slice(0, separator), text.slice(separator + 1)];
}

const isSwitch = (name: string): name is SwitchName => name in switches;

function readSwitch(text: string): Partial<Switches> {
  const [name, value] = parseAssignment(text);
  const isKnown = isSwitch(name) && switches[name].some((each) => each === value);
  return isKnown ? { [name]: value } : stop(`Switches:\n${describeSwitches()}`);
}

const phone = await startPhone({
  system: options.ios ? "ios" : "android",
  switches: Object.assign({}, ...options.set.map(readSwitch)),
  username: options.user,
  place: options.place,
  launchLink: options.launch,
  isRestored: options.restored,
  lostUrlParts: options.lose,
  lacksAppModules: options.bare,
}).catch((error) => stop(error.message));

for (const step of steps) {
  if (step.kind !== "option") continue;
  const { name, value = "" } = step;
  if (name === "press") await phone.press(value);
  else if (name === "link") await phone.openLink(value);
  else if (name === "back") await phone.back();
  else if (name === "type") await phone.type(...parseAssignment(value));
  else if (name === "fill") await phone.submitForms(...value.split(" "));
  else if (name === "follow") await phone.follow(value);
  else if (name === "post") await phone.post(value);
  else if (name === "wait") await phone.wait(Number(value));
  else if (name === "draw") await phone.draw(value);
  else if (name === "connect") phone.restoreConnection();
  else if (name === "change") await phone.change(readSwitch(value));
}
console.log(await phone.read());
for (const fault of phone.findLayoutFaults()) console.log(fault);

const settings = Object.entries(phone.switches).map(([name, value]) => `${name}: ${value}`);
console.log(`\nThe phone has ${[...settings, `cookies of web pages: ${phone.cookies.size}`].join(", ")}`);

for (const address of phone.openedOutside) console.log(`\nOpened outside the app: ${address}`);

/** Keeps only the modules that the app itself uses. Packages also look for modules that only other systems have. */
function findInSources(modules: string[]) {
  if (!modules.length) return [];
  const { stdout } = spawnSync("git", ["grep", "-ohwE", modules.join("|"), "--", "src"], { encoding: "utf8" });
  return [...new Set(stdout.split("\n").filter(Boolean))];
}
const missing = findInSources([...phone.missingModules]);
if (missing.length) console.log(`\nMissing native modules: ${missing.join(", ")}`);

const faultsByText = Map.groupBy(phone.faults, ({ text }) => text);
for (const [text, faults] of faultsByText) {
  console.log(`\n${text}${faults.length > 1 ? ` (${faults.length} times)` : ""}`);
  for (const source of faults[0]?.sources ?? []) console.log(`  ${source}`);
}
process.exit(phone.faults.some(({ isFatal }) => isFatal) ? 1 : 0);

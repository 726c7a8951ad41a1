/*
 * Puts the simulated phone into an iframe that loads this same address, and drives it from a panel
 * through the `window.phone` of that frame. The phone's state and recorded calls stay inside the
 * frame; the panel reads them again at each render and redraws when the controls report a change.
 * Choices go back through `phone.set`, and those that matter at start-up are followed by a reload
 * of the frame. After each load, the new controls object replaces the old one.
 */
import { type FormEvent, useEffect, useReducer, useRef, useState } from "react";
import { isAndroid } from "../platform/platform";
import type { PhoneControls } from "./controls";
import type { LocationPermission } from "./phone";
import { type PlaceName, places } from "./places";
import { type EnvironmentName, environments, type SwitchName, switches } from "./switches";

/**
 * The texts follow the meaning of the states: "denied" still lets the system ask, whereas
 * "blocked" is the user's final refusal. The order here is the order of the options.
 */
const permissions: Record<LocationPermission, string> = {
  granted: "allowed",
  denied: "not asked yet",
  blocked: "refused",
};

/**
 * The order of these keys is the order of the selects in the panel. `Record` makes a switch
 * without a title a compile error, so a new switch in `switches` needs a line here too.
 */
const titles: Record<SwitchName, string> = {
  location: "Location",
  lock: "Unlocked by",
  otherApps: "Other apps",
  cookies: "Web pages' cookies",
};
/**
 * `Object.keys` is typed as `string[]`; the cast holds because `titles` has exactly the switches'
 * names as keys.
 */
const switchNames = Object.keys(titles) as SwitchName[];

/** The preview in a wide window: the phone in a frame, and its controls beside it. */
export function PhoneWithControls() {
  const frame = useRef<HTMLIFrameElement>(null);
  // Undefined until the frame has loaded, so the panel appears only when there is a phone to
  // control.
  const [phone, setPhone] = useState<PhoneControls>();
  return (
    <main className="desk">
      <style>{css}</style>
      <iframe
        ref={frame}
        title="Phone"
        src={location.href}
        allow="clipboard-write"
        onLoad={() => {
          window.phone = frame.current?.contentWindow?.phone; // so that the console controls this phone
          // A reload creates another controls object. Storing it here makes the panel subscribe to
          // the new phone instead of the one that is gone.
          setPhone(window.phone);
        }}
      />
      {phone && <Panel phone={phone} onRestart={() => frame.current?.contentWindow?.location.reload()} />}
    </main>
  );
}

/**
 * Edits the phone directly and keeps no copy of its state. Options without a `value` attribute
 * report their text, which is why the casts of the selected place and environment hold: their
 * texts are the names themselves.
 */
function Panel({ phone, onRestart }: { phone: PhoneControls; onRestart: () => void }) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  // The phone changes outside React, so a growing count forces the render; the reducer ignores
  // whatever the listener is called with. `onChange` returns its unsubscribe function, which the
  // effect uses as its cleanup when the phone is replaced.
  useEffect(() => phone.onChange(redraw), [phone]);
  const [link, setLink] = useState("kivopickem://account");
  const state = phone.get();
  const { appState, builtFor, place, locationPermission } = state;
  // Includes "inactive" as well as "background"; in both cases the button offers the return to the
  // app.
  const isAway = appState !== "active";

  const openLink = (event: FormEvent) => {
    // Otherwise submitting the form would reload the outer page, and the frame with it.
    event.preventDefault();
    phone.openLink(link);
  };
  // The order matters: `set` stores the changes for the next start, and the reload then reads
  // them. A launch link is stored only by the change that sets it, so another `set` in between,
  // such as one for `place`, would store null in its stead and the app would start without the
  // link.
  const restartWith = (changes: Parameters<typeof phone.set>[0]) => {
    phone.set(changes);
    onRestart();
  };

  return (
    <aside className={isAway ? "away" : undefined}>
      <form onSubmit={openLink}>
        <label>
          Link
          <input value={link} onChange={(event) => setLink(event.target.value)} />
        </label>
        <button type="submit">Open</button>
        <button type="button" onClick={() => restartWith({ launchLink: link })}>
          Start app with it
        </button>
      </form>
      <div>
        {isAndroid && (
          <button type="button" onClick={phone.pressBack}>
            Back
          </button>
        )}
        <button type="button" onClick={isAway ? phone.toForeground : phone.toBackground}>
          {isAway ? "Return to app" : "Leave app"}
        </button>
        <button type="button" onClick={onRestart}>
          Restart app
        </button>
      </div>
      <label>
        Place
        <select value={place} onChange={(event) => phone.set({ place: event.target.value as PlaceName })}>
          {Object.keys(places).map((name) => (
            <option key={name}>{name}</option>
          ))}
        </select>
      </label>
      <label>
        Location for the app
        <select
          value={locationPermission}
          onChange={(event) => phone.set({ locationPermission: event.target.value as LocationPermission })}
        >
          {Object.entries(permissions).map(([status, text]) => (
            <option key={status} value={status}>
              {text}
            </option>
          ))}
        </select>
      </label>
      {switchNames.map((name) => (
        <label key={name}>
          {titles[name]}
          <select value={state[name]} onChange={(event) => phone.set({ [name]: event.target.value })}>
            {switches[name].map((value) => (
              <option key={value}>{value}</option>
            ))}
          </select>
        </label>
      ))}
      <label>
        Built for
        <select value={builtFor} onChange={(event) => restartWith({ builtFor: event.target.value as EnvironmentName })}>
          {environments.map((name) => (
            <option key={name}>{name}</option>
          ))}
        </select>
      </label>
      <Calls phone={phone} />
    </aside>
  );
}

/** The recorded calls to services, newest first. */
function Calls({ phone }: { phone: PhoneControls }) {
  // Has no subscription of its own: it is drawn again whenever `Panel` redraws, which happens
  // after every recorded call. The list's keys are given before the reversal, so the oldest call
  // keeps key 0 while newer ones appear above it.
  const [selectedService, setSelectedService] = useState("");
  const calls = phone.calls();
  // Taken from the unfiltered calls, so that choosing one service doesn't remove the others from
  // the select. Calls to "share", "analytics" and "share" give the two options "analytics" and
  // "share".
  const services = [...new Set(calls.map(({ service }) => service))].sort();
  return (
    <section>
      <label>
        Calls
        <select value={selectedService} onChange={(event) => setSelectedService(event.target.value)}>
          <option value="">all services</option>
          {services.map((service) => (
            <option key={service}>{service}</option>
          ))}
        </select>
        <button type="button" onClick={phone.forgetCalls}>
          Clear
        </button>
      </label>
      <ol reversed>
        {phone
          .calls(selectedService)
          .map(({ service, call, parameters }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the calls have no ids
            <li key={index}>
              <b>
                {service}.{call}
              </b>{" "}
              {parameters.map((parameter) => JSON.stringify(parameter)).join(", ")}
            </li>
          ))
          .reverse()}
      </ol>
    </section>
  );
}

/**
 * The panel's "away" class also dims the phone: `:has(.away)` lets the common parent style the
 * iframe, which comes before the panel.
 */
const css = `
.desk { flex: 1; display: flex; gap: 24px; justify-content: center; align-items: center; padding: 12px;
  box-sizing: border-box; height: 100%; background: #dfe3e8; color: #1b2430; font: 13px/1.4 system-ui }
.desk iframe { width: 390px; height: 844px; max-height: 100%; flex: none; border: 0; border-radius: 20px;
  background: #000; box-shadow: 0 4px 24px #0004 }
.desk:has(.away) iframe { opacity: 0.3 }
.desk aside { width: 320px; height: 844px; max-height: 100%; display: flex; flex-direction: column; gap: 12px }
.desk form, .desk aside > div { display: flex; flex-wrap: wrap; gap: 8px }
.desk label { flex: 1 0 100%; display: flex; align-items: center; gap: 8px }
.desk aside > label { flex: none }
.desk input, .desk select { flex: 1; min-width: 0 }
.desk input, .desk select, .desk button { font: inherit; padding: 5px 9px; border: 1px solid #b4bcc6;
  border-radius: 6px; background: #fff; color: inherit }
.desk button { cursor: pointer }
.desk section { flex: 1; min-height: 0; display: flex; flex-direction: column; gap: 8px }
.desk section label { flex: none }
.desk ol { flex: 1; overflow: auto; margin: 0; padding: 8px 8px 8px 40px; border-radius: 6px; background: #fff }
.desk li { overflow-wrap: anywhere; padding: 2px 0; font-size: 12px }
`;

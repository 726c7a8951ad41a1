/*
 * Lays out the story browser: the tree, a frame with the selected story, and a panel to inspect
 * and change it. The shared store connects them: `openStory` sets the shown address and clears the
 * previous story's notes, arguments, edits and calls, and the frame reads the same store through
 * its parent window. The frame's `src` therefore stays constant when another story is chosen.
 * Argument values travel as JSON text, from the panel's fields through `editArg` into the store's
 * `edits`.
 */
import { useEffect, useState } from "react";
import { useSource } from "../../foundation/ports";
import { css } from "./css";
import { type Arg, editArg, galleryStore, getStoryInUrl, openStory } from "./galleryStore";
import { Tree } from "./Tree";

/** The story's notes, arguments, background and calls. */
function Panel() {
  // The fields below are keyed by address and argument name. Without the address, a field could
  // survive a change of story and keep its old text, since number and JSON fields hold what was
  // typed themselves.
  const { shownAddress, background, notes, args, calls } = useSource(galleryStore, (state) => state);
  return (
    <aside>
      {notes && <p>{notes}</p>}
      {args.length > 0 && (
        <fieldset>
          <legend>Arguments</legend>
          {args.map((arg) => (
            <ArgField key={`${shownAddress} ${arg.name}`} arg={arg} />
          ))}
        </fieldset>
      )}
      <fieldset>
        <legend>Background</legend>
        {(["dark", "light"] as const).map((name) => (
          <label key={name}>
            <input
              type="radio"
              name="background"
              checked={background === name}
              onChange={() => galleryStore.setState({ background: name })}
            />
            {name}
          </label>
        ))}
      </fieldset>
      <fieldset>
        <legend>Calls</legend>
        <ol reversed>
          {calls.map(({ id, name, parameters }) => (
            <li key={id}>
              <b>{name}</b> {parameters}
            </li>
          ))}
        </ol>
      </fieldset>
    </aside>
  );
}

/** The tree of stories, the selected story in a frame, and its panel. */
export default function Gallery() {
  const shownAddress = useSource(galleryStore, (state) => state.shownAddress);
  useSyncedUrl(shownAddress);
  // The frame below uses this window's store, and so knows which story to show.
  return (
    <div className={shownAddress ? "gallery" : "gallery choosing"}>
      <style>{css}</style>
      <Tree />
      <main>
        <h1>
          <button type="button" onClick={() => openStory("")}>
            All
          </button>{" "}
          {shownAddress || "Stories"}
        </h1>
        {shownAddress ? <iframe title="Story" src="?gallery&withoutMenu" /> : <p>Choose a component.</p>}
      </main>
      {shownAddress && <Panel />}
    </div>
  );
}

/** Keeps the page's URL in sync with the shown story, including the browser's back button. */
function useSyncedUrl(shownAddress: string) {
  // After Back or Forward the URL already matches the address, so nothing is pushed. Without this
  // comparison, going back would add a new history entry and discard the forward ones.
  useEffect(() => {
    if (getStoryInUrl() !== shownAddress) history.pushState(null, "", `?gallery=${shownAddress}`);
  }, [shownAddress]);
  // `pushState` doesn't fire `popstate`, so the two effects don't trigger each other in a loop.
  useEffect(() => {
    // This goes through `openStory`, so moving through the history also drops argument edits and
    // logged calls.
    const openStoryInUrl = () => openStory(getStoryInUrl());
    addEventListener("popstate", openStoryInUrl);
    return () => removeEventListener("popstate", openStoryInUrl);
  }, []);
}

const isJson = (text: string) => {
  try {
    JSON.parse(text);
    return true;
  } catch {
    return false;
  }
};

function ArgField({ arg: { name, json, isSetInCode, options } }: { arg: Arg }) {
  // An edit takes precedence over the story's own value. If neither exists, `current` is undefined
  // and the field starts out unset.
  const current = useSource(galleryStore, ({ edits }) => edits[name]) ?? json;
  const id = `arg-${name}`;
  return (
    <div>
      <label htmlFor={id}>{name}</label>
      {isSetInCode ? (
        <output id={id}>set in code</output>
      ) : (
        <Field id={id} current={current} options={options} onEdit={(next) => editArg(name, next)} />
      )}
    </div>
  );
}

type FieldProps = { id: string; current?: string; options?: string[]; onEdit: (json: string) => void };

/**
 * Picks the control from the options, or else from the type of the current value. Each control
 * must report JSON: typing 5 into a text field stores "5" with its quotes, so it is parsed as a
 * string again and the control stays a text field.
 */
function Field({ id, current, options, onEdit }: FieldProps) {
  if (options) {
    // The option values are JSON and only their labels are parsed. "not set" is offered just while
    // there is no value, so it disappears after the first choice.
    return (
      <select id={id} value={current ?? ""} onChange={(event) => onEdit(event.target.value)}>
        {current === undefined && <option value="">not set</option>}
        {options.map((option) => (
          <option key={option} value={option}>
            {String(JSON.parse(option))}
          </option>
        ))}
      </select>
    );
  }
  // `JSON.parse` would throw on undefined, so a missing value is handled first.
  const value: unknown = current === undefined ? undefined : JSON.parse(current);
  if (typeof value === "boolean") {
    return <input id={id} type="checkbox" checked={value} onChange={(event) => onEdit(String(event.target.checked))} />;
  }
  if (typeof value === "number") {
    // An emptied number field reports NaN, which isn't stored. The input is uncontrolled, so it
    // can stay empty while the store keeps the last finite number.
    const change = (next: number) => Number.isFinite(next) && onEdit(String(next));
    return (
      <input
        id={id}
        type="number"
        step="any"
        defaultValue={value}
        onChange={(event) => change(event.target.valueAsNumber)}
      />
    );
  }
  if (typeof value === "string") {
    return <input id={id} value={value} onChange={(event) => onEdit(JSON.stringify(event.target.value))} />;
  }
  // Objects, arrays, null and missing values end up here.
  return <JsonField id={id} value={value} onEdit={onEdit} />;
}

/** The story updates while the text is valid JSON. */
function JsonField({ id, value, onEdit }: { id: string; value: unknown; onEdit: (json: string) => void }) {
  // The text is kept apart from the store, so unfinished JSON can stay in the box.
  // `JSON.stringify(undefined)` returns undefined, hence the fallback to an empty text.
  const [text, setText] = useState(() => JSON.stringify(value, null, 2) ?? "");
  return (
    <textarea
      id={id}
      rows={Math.min(text.split("\n").length, 12)}
      spellCheck={false}
      aria-invalid={!isJson(text)}
      value={text}
      onChange={(event) => {
        // The text is updated on each change, the story only on valid JSON: `{"a": 1` stays local,
        // and adding the closing brace sends it on.
        setText(event.target.value);
        if (isJson(event.target.value)) onEdit(event.target.value);
      }}
    />
  );
}

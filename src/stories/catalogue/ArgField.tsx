/*
 * Turns an argument's JSON into a form field and sends each change back to the catalogue as JSON.
 * The type of the parsed value decides the field, unless the argument has options or is set in
 * code. Edits go through the shared store, from which the field reads its value again.
 */
import { useState } from "react";
import { useSource } from "../../foundation/source";
import { type Arg, catalogue, edit } from "./catalogue";

const isJson = (text: string) => {
  try {
    JSON.parse(text);
    return true;
  } catch {
    return false;
  }
};

/** One argument, in the kind of field that its value asks for. */
export function ArgField({ arg: { name, json, isCode, options } }: { arg: Arg }) {
  // The developer's edit wins over the story's own value. If neither exists, `held` stays
  // undefined and the field counts as not set.
  const held = useSource(catalogue, ({ edits }) => edits[name]) ?? json;
  const id = `arg-${name}`;
  return (
    <div>
      <label htmlFor={id}>{name}</label>
      {isCode ? (
        <output id={id}>set in code</output>
      ) : (
        <Field id={id} held={held} options={options} onEdit={(next) => edit(name, next)} />
      )}
    </div>
  );
}

type FieldProps = { id: string; held?: string; options?: string[]; onEdit: (json: string) => void };

function Field({ id, held, options, onEdit }: FieldProps) {
  if (options) {
    return (
      <select id={id} value={held ?? ""} onChange={(event) => onEdit(event.target.value)}>
        {held === undefined && <option value="">not set</option>}
        {options.map((option) => (
          <option key={option} value={option}>
            {String(JSON.parse(option))}
          </option>
        ))}
      </select>
    );
  }
  // `held` must be valid JSON, or parsing throws during rendering. That's why each `onEdit` call
  // below passes JSON text.
  const value: unknown = held === undefined ? undefined : JSON.parse(held);
  if (typeof value === "boolean") {
    return <input id={id} type="checkbox" checked={value} onChange={(event) => onEdit(String(event.target.checked))} />;
  }
  if (typeof value === "number") {
    // An emptied number field yields NaN, which isn't sent on, so the last finite number stays in
    // force.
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
    // Quoting is needed here: the text 12 is stored as "12" with its quotes, so it's still a
    // string when parsed again.
    return <input id={id} value={value} onChange={(event) => onEdit(JSON.stringify(event.target.value))} />;
  }
  return <JsonField id={id} value={value} onEdit={onEdit} />;
}

/** Lists and records. The story follows whenever the text can be read. */
function JsonField({ id, value, onEdit }: { id: string; value: unknown; onEdit: (json: string) => void }) {
  // The text has its own state, so half-typed JSON can stay in the field while the story keeps the
  // last readable value. An unset value has no JSON and starts as empty text.
  const [text, setText] = useState(() => JSON.stringify(value, null, 2) ?? "");
  return (
    <textarea
      id={id}
      rows={Math.min(text.split("\n").length, 12)}
      spellCheck={false}
      aria-invalid={!isJson(text)}
      value={text}
      onChange={(event) => {
        setText(event.target.value);
        if (isJson(event.target.value)) onEdit(event.target.value);
      }}
    />
  );
}

/*
 * Shows the notes, arguments, background choice and logged calls of the current story. It reads
 * them from the shared catalogue store and writes the background straight back to it.
 */
import { useSource } from "../../foundation/source";
import { ArgField } from "./ArgField";
import { catalogue } from "./catalogue";

/** What can be changed about the story, and what it tells. */
export function Panel() {
  const { shown, background, notes, args, calls } = useSource(catalogue, (state) => state);
  // The key of each field contains the story's address, so an argument of the same name in another
  // story gets a new field without the old local text. Calls arrive newest first, and `reversed`
  // numbers them so that the oldest is 1.
  return (
    <aside>
      {notes && <p>{notes}</p>}
      {args.length > 0 && (
        <fieldset>
          <legend>Arguments</legend>
          {args.map((arg) => (
            <ArgField key={`${shown} ${arg.name}`} arg={arg} />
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
              onChange={() => catalogue.setState({ background: name })}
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

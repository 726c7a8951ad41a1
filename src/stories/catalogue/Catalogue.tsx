import { useEffect } from "react";
import { useSource } from "../../foundation/source";
import { ArgField } from "./ArgField";
import { addressed, catalogue, show } from "./catalogue";
import { css } from "./css";
import { Tree } from "./Tree";

/** What can be changed about the story, and what it tells. */
function Panel() {
  const { shown, background, notes, args, calls } = useSource(catalogue, (state) => state);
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

/** The tree of stories, the chosen one in a frame of its own, and beside it what can be changed about it. */
export default function Catalogue() {
  const shown = useSource(catalogue, (state) => state.shown);
  useAddress(shown);
  return (
    <div className={shown ? "catalogue" : "catalogue choosing"}>
      <style>{css}</style>
      <Tree />
      <main>
        <h1>
          <button type="button" onClick={() => show("")}>
            All
          </button>{" "}
          {shown || "Stories"}
        </h1>
        {shown ? <iframe title="Story" src="?gallery&alone" /> : <p>Choose a component.</p>}
      </main>
      {shown && <Panel />}
    </div>
  );
}

/** The page's address follows what is shown, and the browser's way back leads to what was shown before. */
function useAddress(shown: string) {
  useEffect(() => {
    if (addressed() !== shown) history.pushState(null, "", `?gallery=${shown}`);
  }, [shown]);
  useEffect(() => {
    const follow = () => show(addressed());
    addEventListener("popstate", follow);
    return () => removeEventListener("popstate", follow);
  }, []);
}

import { useEffect } from "react";
import { useSource } from "../../foundation/source";
import { addressed, catalogue, show } from "./catalogue";
import { css } from "./css";
import { Panel } from "./Panel";
import { Tree } from "./Tree";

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

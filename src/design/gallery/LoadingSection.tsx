/*
 * Shows `WhenLoaded` in each state of a query, then `LoadingSkeleton` by itself. No request is
 * made: a small table stands for the query results, and a retry switches to the loaded entry after
 * a second.
 */
import { type ReactNode, useState } from "react";
import { WhenLoaded } from "../loading/WhenLoaded";
import { Text } from "../primitives/Text";
import { LoadingSkeleton } from "../screen/LoadingSkeleton";
import { designSystem } from "../tokens/designSystem";
import { Example } from "./Example";

/**
 * Read as values here because the gradient mixes them with "transparent", while `backgroundColor`
 * gets a color name.
 */
const { gray3, gray4 } = designSystem.colors;

/**
 * A query with neither data nor an error counts as waiting. `satisfies` checks the entries but
 * keeps their keys, so `initialState` accepts just these four names.
 */
const states = {
  waiting: {},
  failed: { error: "lost" },
  empty: { data: [] },
  loaded: { data: ["First event", "Second event"] },
} satisfies Record<string, { data?: string[]; error?: string }>;

function List({ initialState, waiting }: { initialState: keyof typeof states; waiting?: ReactNode }) {
  const [state, setState] = useState(initialState);
  // The returned promise settles after the state was set, so whoever awaits `refetch` continues
  // once the switch to "loaded" has been requested.
  const retry = () => new Promise<void>((resolve) => setTimeout(resolve, 1000)).then(() => setState("loaded"));
  // The annotation gives the four differently shaped entries one type, in which both fields are
  // optional.
  const query: { data?: string[]; error?: string } = states[state];
  return (
    <WhenLoaded
      query={{ ...query, refetch: retry }}
      waiting={waiting}
      isEmpty={(names) => names.length === 0}
      empty="No results found"
    >
      {(names) => names.map((name) => <Text key={name}>{name}</Text>)}
    </WhenLoaded>
  );
}

export default function LoadingSection() {
  return (
    <>
      <Example name="WhenLoaded: waiting, with a text after four seconds">
        <List initialState="waiting" />
      </Example>
      <Example name="WhenLoaded: waiting, with a skeleton">
        <List
          initialState="waiting"
          waiting={<LoadingSkeleton width="100%" height={100} backgroundColor="gray7" borderRadius="r12" />}
        />
      </Example>
      <Example name="WhenLoaded: failed">
        <List initialState="failed" />
      </Example>
      <Example name="WhenLoaded: empty">
        <List initialState="empty" />
      </Example>
      <Example name="LoadingSkeleton: a bar with another gradient">
        <LoadingSkeleton
          width="100%"
          height={4}
          animationSpeed={1500}
          skeletonGradient={["transparent", gray4, gray4, "transparent"]}
          positions={[0, 0.25, 0.75, 1]}
        />
      </Example>
      <Example name="LoadingSkeleton: as large as its children">
        <LoadingSkeleton skeletonColor={gray3} backgroundColor="gray7" borderRadius="r8">
          <Text>A line of text</Text>
        </LoadingSkeleton>
      </Example>
    </>
  );
}

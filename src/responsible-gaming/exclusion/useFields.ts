import { useCallback, useState } from "react";

type Values = { year: string; ssn: string; zipCode: string };

/** What is typed into a form. */
export function useFields(initial: Values) {
  const [values, setValues] = useState(initial);
  const setFieldValue = useCallback(
    (name: keyof Values, value: string) => setValues((before) => ({ ...before, [name]: value })),
    [],
  );
  return { values, setFieldValue };
}

export type Fields = ReturnType<typeof useFields>;

import { useState } from 'react'

/** What is typed into a form: `put` changes some of it and leaves the rest. */
export function useTexts<Values extends object>(start: Values, onTyped: () => void) {
  const [values, setValues] = useState(start)
  const put = (changes: Partial<Values>) => {
    setValues((now) => ({ ...now, ...changes }))
    onTyped()
  }
  return { values, put }
}

/** The fields of a form that hold something, trimmed: the others are left out of what is sent. */
export function filled<Key extends string>(
  values: Readonly<Record<Key, string>>,
): Partial<Record<Key, string>> {
  const texts: Partial<Record<Key, string>> = {}
  for (const key in values) if (values[key].trim()) texts[key] = values[key].trim()
  return texts
}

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

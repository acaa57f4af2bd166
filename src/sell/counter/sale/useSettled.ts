import { startTransition, useEffect, useState } from 'react'

/** A barcode reader's letters follow one another faster, a person's slower. */
const BETWEEN_LETTERS_MS = 60

/**
 * The text that somebody searches by. What a reader types and then enters is none, so that a scan leaves
 * the items alone.
 */
export function useSettled(text: string): string {
  const [settled, setSettled] = useState(text)
  useEffect(() => {
    const timer = setTimeout(() => startTransition(() => setSettled(text)), BETWEEN_LETTERS_MS)
    return () => clearTimeout(timer)
  }, [text])
  return settled
}

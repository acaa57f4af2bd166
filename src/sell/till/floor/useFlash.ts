/*
 * Holds one short text and empties it after five seconds.
 */
import { useCallback, useEffect, useState } from 'react'

const SHOWN_MS = 5000

/** A confirmation that goes by itself. */
export function useFlash(): [text: string, show: (text: string) => void] {
  // An object rather than a bare string: showing the same text twice still changes the state, so
  // the timer starts anew.
  const [flash, setFlash] = useState({ text: '' })
  useEffect(() => {
    if (!flash.text) return undefined
    const timer = setTimeout(() => setFlash({ text: '' }), SHOWN_MS)
    return () => clearTimeout(timer)
  }, [flash])
  return [flash.text, useCallback((text: string) => setFlash({ text }), [])]
}

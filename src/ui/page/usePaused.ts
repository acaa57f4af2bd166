/*
 * Hands on a text only when it has stood unchanged for the pause: each change drops the waiting
 * timer and starts another.
 */
import { useEffect, useState } from 'react'
import { SEARCH_DEBOUNCE_MS } from '#/net/requestPolicy'

const PAUSE_MS = Math.max(350, SEARCH_DEBOUNCE_MS)

/** A typed text, once somebody has stopped typing. */
export function usePaused(text: string, pauseMs = PAUSE_MS): string {
  const [paused, setPaused] = useState(text)
  useEffect(() => {
    // An emptied text skips the pause.
    const timer = setTimeout(() => setPaused(text), text === '' ? 0 : pauseMs)
    return () => clearTimeout(timer)
  }, [text, pauseMs])
  return paused
}

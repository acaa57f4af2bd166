import { createContext, type ReactNode, useContext, useLayoutEffect, useState } from 'react'
import { Note } from '../page/Note'

interface Said {
  text: string
}

type Say = (change: (all: readonly Said[]) => readonly Said[]) => void

const Top = createContext<Say>(() => undefined)

/**
 * What forms stand in: a card, a sheet, a screen. Its top says what has to be known before anybody types, and what
 * only the end of a form knows.
 */
export function FormTop({ children }: { children: ReactNode }) {
  const [said, say] = useState<readonly Said[]>([])
  return (
    <Top value={say}>
      {[...new Set(said.map(({ text }) => text))].map((text) => (
        <Note key={text}>{text}</Note>
      ))}
      {children}
    </Top>
  )
}

/** Says something at the top of what the caller stands in, once for all forms there. */
export function useFormTop(text: string | null): void {
  const say = useContext(Top)
  // Before anything is seen: what is read would move down under the finger.
  useLayoutEffect(() => {
    if (text === null) return undefined
    const own = { text }
    say((all) => [...all, own])
    return () => say((all) => all.filter((one) => one !== own))
  }, [say, text])
}

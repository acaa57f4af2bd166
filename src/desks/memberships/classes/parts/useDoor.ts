/*
 * Marks attendance card by card as codes come in at a door. `mark` hangs a code on one promise
 * chain, `markCard` turns the answer or the error into a line of text, and the newest lines stand
 * first in `seen`.
 */
import { useRef, useState } from 'react'
import { tellNews } from '#/desks/kit/news'
import { trf } from '#/i18n/tr'
import { isQueued } from '#/net/keep/model'
import { newPress } from '#/net/requestHeaders'
import { errText } from '#/ui/doc/errText'
import { scanAttendance } from '../client'
import { queuedMark } from './queuedMark'

export interface AtDoor {
  key: number
  text: string
  isRefused: boolean
}

const SHOWN = 4

async function markCard(code: string): Promise<Omit<AtDoor, 'key'>> {
  try {
    const marked = await scanAttendance(code, undefined, await newPress())
    if (isQueued(marked)) return { text: `${code}: ${queuedMark()}`, isRefused: false }
    const name = marked.name || code
    const text = marked.already
      ? trf('{0} was already marked present today.', name)
      : trf('{0} is marked present.', name)
    return { text, isRefused: false }
  } catch (error) {
    // Handed back as a line and not thrown: a rejected promise here would stop the chain for the
    // cards after it.
    return { text: `${code}: ${errText(error)}`, isRefused: true }
  }
}

/** People come in faster than a bad line answers: each card waits for its turn, and none is lost. */
export function useDoor() {
  const [seen, setSeen] = useState<readonly AtDoor[]>([])
  const turn = useRef(Promise.resolve())
  const count = useRef(0)
  const mark = (typed: string): void => {
    const code = typed.trim()
    if (!code) return
    turn.current = turn.current.then(async () => {
      const one = await markCard(code)
      // Two scans of one card need two keys, so the number goes up with each answer.
      count.current += 1
      const key = count.current
      setSeen((before) => [{ ...one, key }, ...before].slice(0, SHOWN))
      tellNews()
    })
  }
  return { seen, mark }
}

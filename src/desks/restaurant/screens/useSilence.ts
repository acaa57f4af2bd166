import { useEffect, useRef, useState } from 'react'
import { trf } from '#/i18n/tr'
import { atLeast, notEq, take } from '#/store/clauses'
import { restKots } from '#/store/database'
import { deviceTag } from '#/store/device/offlineLine'
import { changesReadAt } from '#/store/sync/pullChanges'
import { timeText } from '#/ui/dates'
import { newTicketAlert } from '../orders/kitchenSound'

const LONGEST_MS = 40_000
const LATELY_MS = 30 * 86_400_000

/** Whether tickets come here from other phones: a café with one tablet misses none, nor those of the tablet before it. */
async function hasTicketsOfOthers(): Promise<boolean> {
  const ofOthers = [
    atLeast('created_at', Date.now() - LATELY_MS),
    notEq('device_tag', null),
    notEq('device_tag', await deviceTag()),
  ]
  return (await restKots.query(...ofOthers, take(1)).fetch()).length > 0
}

/**
 * A board that hears nothing looks like a kitchen with nothing to do, and guests wait for dishes that nobody cooks.
 * Gives what it says then, and calls the cook once.
 */
export function useSilence(now: number, hasSound: boolean): string | null {
  const [board, setBoard] = useState({ from: now, tick: now })
  if (board.tick !== now) {
    // A tablet that has slept asks first.
    setBoard({ from: now - board.tick > LONGEST_MS ? now : board.from, tick: now })
  }
  const heardAt = Math.max(board.from, changesReadAt())
  const since = now - heardAt >= LONGEST_MS ? heardAt : null
  const [told, setTold] = useState<number | null>(null)
  const sound = useRef(hasSound)
  useEffect(() => {
    sound.current = hasSound
  })
  useEffect(() => {
    if (since === null) return undefined
    let gone = false
    const tell = (isAwaited: boolean) => {
      if (gone || !isAwaited) return
      setTold(since)
      if (sound.current) newTicketAlert(wordsOf(since))
    }
    hasTicketsOfOthers().then(tell, () => undefined)
    return () => {
      gone = true
    }
  }, [since])
  return since !== null && told === since ? wordsOf(since) : null
}

const wordsOf = (since: number): string =>
  trf('No new tickets since {0}. Ask the waiters.', timeText(since))

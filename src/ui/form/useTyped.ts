import { startTransition, useCallback, useEffect, useRef, useState } from 'react'
import { hold, release } from './typing'

const PAUSE_MS = 80

/**
 * A key is shown at once. What hangs on it follows when typing pauses, so that no key waits for it;
 * with `follow` it need not wait until there is time, either.
 */
export function useTyped(
  value: string,
  onChange: (text: string) => void,
  follow: (update: () => void) => void = startTransition,
) {
  const [typed, setTyped] = useState<string | null>(null)
  const latest = useRef({ text: null as string | null, onChange })
  useEffect(() => {
    latest.current.onChange = onChange
  })
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)

  const hand = useCallback(
    function handOn() {
      clearTimeout(timer.current)
      release(handOn)
      const { text, onChange: tell } = latest.current
      latest.current.text = null
      if (text === null) return
      follow(() => {
        tell(text)
        setTyped(null)
      })
    },
    [follow],
  )
  // A line that scrolls away takes no key along.
  useEffect(() => hand, [hand])

  const type = (text: string) => {
    setTyped(text)
    latest.current.text = text
    hold(hand)
    clearTimeout(timer.current)
    timer.current = setTimeout(hand, PAUSE_MS)
  }
  return { shown: typed ?? value, type, hand }
}

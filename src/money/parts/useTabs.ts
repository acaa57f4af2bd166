import { useState } from 'react'
import { askToLeave, useAskedBack } from '#/ui/page/useAskedBack'

/** The tabs of a screen, each of which loses what was typed in it when it is left, but not unasked. */
export function useTabs<Tab extends string>(first: Tab, onBack: () => void) {
  const [tab, setTab] = useState(first)
  const [isTyped, setTyped] = useState(false)
  const back = useAskedBack(isTyped, onBack)
  function choose(next: Tab): void {
    const go = () => {
      setTyped(false)
      setTab(next)
    }
    if (next === tab) return
    if (isTyped) askToLeave(go)
    else go()
  }
  return { tab, choose, back, setTyped }
}

import { createContext, type RefObject, useContext, useEffect, useRef } from 'react'
import type { HostInstance, ScrollViewInstance } from 'react-native'

/** What scrolls the part of the screen that something stands in. */
export const ScrollAround = createContext<RefObject<ScrollViewInstance | null> | null>(null)

const ROOM_BELOW = 12

interface Stretch {
  top: number
  bottom: number
}

const stretchOf = (view: HostInstance): Promise<Stretch> =>
  new Promise((resolve) =>
    view.measureInWindow((_x, y, _width, height) => resolve({ top: y, bottom: y + height })),
  )

/** For what appears on a press, often at the lower edge: it is scrolled until its end is seen. */
export function useSeenToEnd(): RefObject<HostInstance | null> {
  const around = useContext(ScrollAround)
  const view = useRef<HostInstance>(null)
  useEffect(() => {
    const scroll = around?.current
    const parts = [view.current, scroll?.getNativeScrollRef(), scroll?.getInnerViewRef()]
    const [own, frame, content] = parts
    if (!scroll || !own || !frame || !content) return
    void Promise.all([own, frame, content].map(stretchOf)).then(([shown, seen, whole]) => {
      if (!shown || !seen || !whole) return
      const hidden = shown.bottom + ROOM_BELOW - seen.bottom
      if (hidden > 0) scroll.scrollTo({ y: seen.top - whole.top + hidden, animated: true })
    })
  }, [around])
  return view
}

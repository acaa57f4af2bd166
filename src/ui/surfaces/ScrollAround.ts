import {
  createContext,
  type RefObject,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
} from 'react'
import type { HostInstance, ScrollViewInstance } from 'react-native'

/** What scrolls the part of the screen that something stands in. */
export const ScrollAround = createContext<RefObject<ScrollViewInstance | null> | null>(null)

const ROOM_BELOW = 12
/** The screen's header lies over the page. */
const ROOM_ABOVE = 120

interface Stretch {
  top: number
  bottom: number
}

const stretchOf = (view: HostInstance): Promise<Stretch> =>
  new Promise((resolve) =>
    view.measureInWindow((_x, y, _width, height) => resolve({ top: y, bottom: y + height })),
  )

interface Scrolled {
  scroll: ScrollViewInstance
  /** On the screen: the view itself, what is seen of the page, and the whole page. */
  shown: Stretch
  seen: Stretch
  whole: Stretch
}

/** Hands over where a view stands as soon as it is there. */
function useOnceShown(then: ((place: Scrolled) => void) | null): RefObject<HostInstance | null> {
  const around = useContext(ScrollAround)
  const view = useRef<HostInstance>(null)
  useEffect(() => {
    const scroll = around?.current
    const parts = [view.current, scroll?.getNativeScrollRef(), scroll?.getInnerViewRef()]
    const [own, frame, content] = parts
    if (!then || !scroll || !own || !frame || !content) return
    void Promise.all([own, frame, content].map(stretchOf)).then(([shown, seen, whole]) => {
      if (shown && seen && whole) then({ scroll, shown, seen, whole })
    })
  }, [around, then])
  return view
}

function showEnd({ scroll, shown, seen, whole }: Scrolled): void {
  const hidden = shown.bottom + ROOM_BELOW - seen.bottom
  if (hidden > 0) scroll.scrollTo({ y: seen.top - whole.top + hidden, animated: true })
}

/** For what appears on a press, often at the lower edge: it is scrolled until its end is seen. */
export const useSeenToEnd = (): RefObject<HostInstance | null> => useOnceShown(showEnd)

function showTop({ scroll, shown, seen, whole }: Scrolled): void {
  const y = Math.max(0, shown.top - whole.top - ROOM_ABOVE)
  // At once: what stands under the thumb by now is another button.
  if (y < seen.top - whole.top) scroll.scrollTo({ y, animated: false })
}

/** For what takes the place of a long list, of which somebody pressed a row far below: its top is seen. */
export function useSeenFromTop(isPressed: boolean): RefObject<HostInstance | null> {
  const around = useContext(ScrollAround)
  // Some browsers hold what lies below in its place, and the top is gone again once the record has been read.
  useLayoutEffect(() => {
    const frame = around?.current?.getNativeScrollRef()
    const style = frame && 'style' in frame && (frame.style as { overflowAnchor: string } | null)
    if (!isPressed || !style) return undefined
    style.overflowAnchor = 'none'
    return () => {
      style.overflowAnchor = ''
    }
  }, [around, isPressed])
  return useOnceShown(isPressed ? showTop : null)
}

/*
 * Tells whether a scroll view's text was read to its end. The caller spreads the returned handlers
 * onto the ScrollView; each of them merges its sizes into one shared record, which scrolledToEnd
 * then judges.
 */
import { useMemo, useRef, useState } from 'react'
import type { ScrollViewProps } from 'react-native'
import { type ScrollMeasures, scrolledToEnd } from './scrolledToEnd'

type ScrollHandlers = Required<
  Pick<
    ScrollViewProps,
    'onLayout' | 'onContentSizeChange' | 'onScroll' | 'scrollEventThrottle' | 'nestedScrollEnabled'
  >
>

/** Whether the text of one scroll view was read to its end; it stays read when scrolled back. */
export function useReadToEnd(): { read: boolean; scroll: ScrollHandlers } {
  const [read, setRead] = useState(false)
  // A ref, so the handlers, created once, see the latest sizes, and scrolling alone causes no
  // render.
  const measures = useRef<ScrollMeasures>({ scrollTop: 0, clientHeight: 0, scrollHeight: 0 })

  const scroll = useMemo((): ScrollHandlers => {
    function take(changes: Partial<ScrollMeasures>): void {
      const now = { ...measures.current, ...changes }
      measures.current = now
      // Before both sizes are known, a content height of 0 would pass as a text that fits.
      if (now.clientHeight > 0 && now.scrollHeight > 0 && scrolledToEnd(now)) setRead(true)
    }
    return {
      onLayout: ({ nativeEvent: { layout } }) => take({ clientHeight: layout.height }),
      onContentSizeChange: (_width, height) => take({ scrollHeight: height }),
      onScroll: ({ nativeEvent: { contentOffset, layoutMeasurement, contentSize } }) =>
        take({
          scrollTop: contentOffset.y,
          clientHeight: layoutMeasurement.height,
          scrollHeight: contentSize.height,
        }),
      scrollEventThrottle: 50,
      nestedScrollEnabled: true,
    }
  }, [])

  return { read, scroll }
}

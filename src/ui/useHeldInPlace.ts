import { type RefObject, useRef } from 'react'
import type { LayoutChangeEvent, ScrollViewInstance, ScrollViewProps } from 'react-native'

type Scrolled = Parameters<NonNullable<ScrollViewProps['onScroll']>>[0]

/** Some browsers do the same by themselves, and others do not: twice would be too far. */
const OWN_HOLD = { overflowAnchor: 'none' } as object

/**
 * For what lies under something that grows, as a menu under an order: with each new dish its tiles would run away
 * under the thumb, and the next tap hit another one. Whoever looks at what grows sees it grow.
 */
export function useHeldInPlace(scrollView: RefObject<ScrollViewInstance | null>) {
  const at = useRef({ y: 0, window: 0, above: 0 })
  return {
    style: OWN_HOLD,
    onWindow: ({ nativeEvent }: LayoutChangeEvent) => {
      at.current.window = nativeEvent.layout.height
    },
    onScroll: ({ nativeEvent }: Scrolled) => {
      at.current.y = nativeEvent.contentOffset.y
    },
    onAbove: ({ nativeEvent }: LayoutChangeEvent) => {
      const { y, window, above } = at.current
      const { y: top, height } = nativeEvent.layout
      at.current.above = height
      const isLookedAt = top + above - y < window / 2
      if (above === 0 || height === above || !isLookedAt) return
      at.current.y = y + height - above
      scrollView.current?.scrollTo({ y: at.current.y, animated: false })
    },
  }
}

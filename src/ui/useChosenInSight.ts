import { useCallback, useEffect, useRef } from 'react'
import type { LayoutChangeEvent, ScrollViewInstance } from 'react-native'

/** For chips in one line that scrolls: the chosen one is in sight, with `edge` dots of what stands before it. */
export function useChosenInSight(value: string, edge: number) {
  const strip = useRef<ScrollViewInstance>(null)
  const places = useRef(new Map<string, number>())
  const show = useCallback(
    (x: number, animated: boolean) =>
      strip.current?.scrollTo({ x: Math.max(0, x - edge), animated }),
    [edge],
  )
  useEffect(() => {
    const x = places.current.get(value)
    if (x !== undefined) show(x, true)
  }, [value, show])
  return {
    strip,
    /** Told where each chip stands. */
    place: (key: string) => (event: LayoutChangeEvent) => {
      const { x } = event.nativeEvent.layout
      places.current.set(key, x)
      if (key === value) show(x, false)
    },
  }
}

import { useCallback, useState } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

// A tab that is opened again starts at its right place, without a jump.
const lastHeights = new Map<string, number>()

/** The room to leave under a glass header, and the function that takes its height. */
export function useTopInset(screen?: string): [number, (height: number) => void] {
  const safe = useSafeAreaInsets()
  const [measured, setMeasured] = useState(() => (screen && lastHeights.get(screen)) || 0)
  const onHeight = useCallback(
    (height: number) => {
      if (screen) lastHeights.set(screen, height)
      setMeasured(height)
    },
    [screen],
  )
  return [measured > 0 ? measured : safe.top + 62, onHeight]
}

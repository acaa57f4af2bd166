import { useEffect, useState } from 'react'
import { onKeyboardHeight } from '#/platform/keyboard'

/** How much room a scrolling screen adds at its end; 0 without a keyboard. */
export function useKeyboardHeight(): number {
  const [height, setHeight] = useState(0)
  useEffect(() => onKeyboardHeight(setHeight), [])
  return height
}

import { useContext, useEffect, useRef, useState } from 'react'
import type { LayoutChangeEvent } from 'react-native'
import type { CodeRead } from '#/platform/camera.types'
import { BehindLock } from '#/ui/surfaces/Over'
import { inScanBox } from './rules/inScanBox'
import { scanGate } from './rules/scanGate'

const BEAT_MS = 100

/**
 * How long the phone has been free to look. A busy one reads nothing for a while, and by the clock the packet
 * before its camera would have been away.
 */
function useWatchedMs(): () => number {
  const watched = useRef(0)
  useEffect(() => {
    let beat = setTimeout(function count() {
      watched.current += BEAT_MS
      beat = setTimeout(count, BEAT_MS)
    }, BEAT_MS)
    return () => clearTimeout(beat)
  }, [])
  return () => watched.current
}

/** Hands on each code that is held up to the camera once. Lives as long as the sheet is open. */
export function useCodeReader(onCode: (code: string) => void) {
  const [gate] = useState(() => scanGate())
  const watchedMs = useWatchedMs()
  const isBehind = useContext(BehindLock)
  const view = useRef({ width: 0, height: 0 })
  return {
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      view.current = nativeEvent.layout
    },
    onRead: (read: CodeRead) => {
      const { width, height } = view.current
      const { bounds, cornerPoints } = read
      const code = read.data.trim()
      // Tells why a phone's camera does not take a code: each maker measures its picture differently.
      console.log('[scanbox]', JSON.stringify({ code, width, height, bounds, cornerPoints }))
      if (isBehind || !code || !inScanBox(read, width, height)) return
      if (gate.accept(code, watchedMs())) onCode(code)
    },
  }
}

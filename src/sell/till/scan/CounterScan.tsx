import { useCamera } from '#/devices/scan/useCamera'
import { FullScreen } from '#/ui/surfaces/FullScreen'
import { ThemeContext } from '#/ui/theme/ThemeContext'
import { THEMES, useThemeMode } from '#/ui/theme/theme'
import { ScanSheet } from './ScanSheet'

export interface CounterScanInputs {
  visible: boolean
  /** Something lies over the camera: what it reads meanwhile counts for nothing. */
  paused?: boolean
  onClose: () => void
  onDone?: () => void
  /** Answers at once with the name of the item that has the code, or null. */
  onCode: (code: string) => string | null
  /** What to say when no item has it. */
  miss: (code: string) => string
  last?: { id: string; name: string; price: string; qty: string } | null
  onStep?: (itemId: string, step: 1 | -1) => void
  /** Takes the line of the last item off. */
  onRemove?: () => void
  count?: number
  total?: string | null
  title?: string
  help?: string
  /** The kinds of barcodes to read; all without a list. */
  types?: readonly string[]
}

/** The camera that adds one item after the other, until it is closed. */
export function CounterScan({ visible, onClose, ...sheet }: CounterScanInputs) {
  const mode = useThemeMode()
  const camera = useCamera(visible)
  return (
    <FullScreen visible={visible} onClose={onClose}>
      {/* Around a camera picture a light screen dazzles. */}
      <ThemeContext value={{ ...mode, theme: THEMES[mode.palette].dark }}>
        <ScanSheet {...sheet} camera={camera} onClose={onClose} />
      </ThemeContext>
    </FullScreen>
  )
}

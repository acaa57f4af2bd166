import { Modal, Platform } from 'react-native'
import { useCamera } from '../../../devices/scan/useCamera'
import { ThemeContext } from '../../../ui/theme/ThemeContext'
import { THEMES, useThemeMode } from '../../../ui/theme/theme'
import type { CounterScanInputs } from '../inputs'
import { ScanSheet } from './ScanSheet'

/** The camera that adds one item after the other, until it is closed. */
export function CounterScan({ visible, onClose, ...sheet }: CounterScanInputs) {
  const mode = useThemeMode()
  const camera = useCamera(visible)
  return (
    <Modal
      visible={visible}
      // The browser's would keep a closed sheet, and its camera, until the animation ends.
      animationType={Platform.OS === 'web' ? 'none' : 'slide'}
      onRequestClose={onClose}
      statusBarTranslucent
      navigationBarTranslucent
    >
      {/* Around a camera picture a light screen dazzles. */}
      <ThemeContext value={{ ...mode, theme: THEMES[mode.palette].dark }}>
        <ScanSheet {...sheet} camera={camera} onClose={onClose} />
      </ThemeContext>
    </Modal>
  )
}

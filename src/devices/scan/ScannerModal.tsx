/*
 * Puts the scanner in a tall sheet and ties the camera hook to the sheet's visibility. The sheet
 * and the scanner share one onClose, so the caller handles closing in a single place.
 */
import { Sheet } from '#/ui/surfaces/Sheet'
import { tr } from '#/i18n/tr'
import { type CodeAnswers, Scanner } from './Scanner'
import { useCamera } from './useCamera'

export interface ScannerModalProps extends CodeAnswers {
  visible: boolean
  onClose: () => void
  title?: string | undefined
}

/** A sheet with the camera, which reads one code or many. */
export function ScannerModal({ visible, onClose, title, ...answers }: ScannerModalProps) {
  const camera = useCamera(visible)
  return (
    <Sheet visible={visible} title={title ?? tr('Scan barcode')} onClose={onClose} tall>
      <Scanner {...answers} camera={camera} onClose={onClose} />
    </Sheet>
  )
}

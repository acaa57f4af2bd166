export interface ScanButtonProps {
  /** What to show for a code that was taken, the empty text for the code itself; null for a miss. */
  onCode: (code: string) => string | null
  /** Stays open for one code after another. */
  continuous?: boolean
  title?: string
  compact?: boolean
  /** The sentence for a code that was not taken. */
  miss?: (code: string) => string
  label?: string
}

/** Opens the camera to read a barcode. Nothing is shown on a device without a camera to read with. */
export function ScanButton(_button: ScanButtonProps) {
  return null
}

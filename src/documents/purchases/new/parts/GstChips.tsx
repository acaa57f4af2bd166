import { tr } from '../../../../i18n/tr'
import { Chips } from '../../../../ui/doc/Chips'

interface GstChipsProps {
  slabsBps: readonly number[]
  value: number | null
  onChange: (bps: number) => void
}

export const GstChips = ({ slabsBps, value, onChange }: GstChipsProps) => (
  <Chips
    options={slabsBps.map(
      (bps) => [String(bps), bps === 0 ? tr('No GST') : `GST ${bps / 100}%`] as const,
    )}
    value={value === null ? '' : String(value)}
    onChange={(bps) => onChange(Number(bps))}
  />
)

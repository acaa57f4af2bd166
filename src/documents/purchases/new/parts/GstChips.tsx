import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'

interface GstChipsProps {
  slabsBps: readonly number[]
  value: number | null
  onChange: (bps: number) => void
}

/** The trade's rates, and whatever else stands on the paper or on the item. */
export const GstChips = ({ slabsBps, value, onChange }: GstChipsProps) => (
  <Chips
    options={[...new Set([0, ...slabsBps, value ?? 0])]
      .sort((a, b) => a - b)
      .map((bps) => [String(bps), bps === 0 ? tr('No GST') : `GST ${bps / 100}%`] as const)}
    value={value === null ? '' : String(value)}
    onChange={(bps) => onChange(Number(bps))}
  />
)

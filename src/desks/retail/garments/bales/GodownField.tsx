import { tr } from '#/i18n/tr'
import { GodownPicker } from '#/masters/stock/parts/GodownPicker'
import type { GodownChoice } from '#/masters/stock/useGodownChoice'

interface GodownFieldProps {
  /** The choice that this phone keeps for the next bale. */
  kept: GodownChoice
  value: string | null
  onChange: (godownId: string) => void
}

/** Where the goods lie: what is chosen for these is remembered for the next. */
export const GodownField = ({ kept, value, onChange }: GodownFieldProps) => (
  <GodownPicker
    label={tr('GOODS LEAVE FROM')}
    g={{
      ...kept,
      choice: value ?? undefined,
      setChoice: (id) => {
        kept.setChoice(id)
        onChange(id)
      },
    }}
  />
)

/*
 * Offers the kinds of history as chips, translating their labels at each render; the chosen kind
 * is kept by the parent, not here.
 */
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/compact/Chips'
import { HISTORY_CHIPS, type HistoryChip } from '../rules/historyKind'

interface HistoryChipsProps {
  value: HistoryChip
  onChange: (chip: HistoryChip) => void
}

export const HistoryChips = ({ value, onChange }: HistoryChipsProps) => (
  <Chips
    label={tr('HISTORY')}
    items={HISTORY_CHIPS.map(({ key, label }) => ({ key, label: tr(label) }))}
    value={value}
    onChange={onChange}
  />
)

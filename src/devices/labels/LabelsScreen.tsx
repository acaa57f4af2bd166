/*
 * Puts one shared state from useLabels before three parts: one changes the look, one the items and
 * their counts, one makes the labels. A change in any of them therefore shows in the others and in
 * the subtitle's totals.
 */
import { tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Screen } from '#/ui/compact/Screen'
import { ItemsToLabel } from './ItemsToLabel'
import { blanksOf, presetOf } from './labelLook'
import { LookCard } from './LookCard'
import { MakeLabels } from './MakeLabels'
import { sheetCount } from './labelPdf'
import { useLabels } from './useLabels'

interface LabelsScreenProps {
  onBack: () => void
  /** Left out where the application has no such screen. */
  onChangeItems?: (() => void) | undefined
}

/** Barcode labels for a sheet, a roll, or the label printer. */
export function LabelsScreen({ onBack, onChangeItems }: LabelsScreenProps) {
  const { online } = useConnection()
  const labels = useLabels()
  const { look, total } = labels
  // Places already used on the first sheet count too: 20 labels after 5 blanks on a sheet of 24
  // need 2 sheets.
  const sheets = sheetCount(total, blanksOf(look), presetOf(look))
  const parts = [
    total === 1 ? trf('{0} label', 1) : trf('{0} labels', total),
    sheets === 1 ? trf('{0} sheet', 1) : trf('{0} sheets', sheets),
  ]
  return (
    <Screen
      title={tr('Barcode labels')}
      sub={total > 0 ? parts.join(' · ') : undefined}
      onBack={onBack}
      online={online}
      side={<MakeLabels labels={labels} onGive={onChangeItems} />}
    >
      <LookCard look={look} onChange={labels.changeLook} />
      <ItemsToLabel labels={labels} onGive={onChangeItems} />
    </Screen>
  )
}

import { tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Screen } from '#/ui/compact/Screen'
import { ItemsToLabel } from './ItemsToLabel'
import { blanksOf, presetOf } from './labelLook'
import { LookCard } from './LookCard'
import { MakeLabels } from './MakeLabels'
import { sheetCount } from './labelPdf'
import { useLabels } from './useLabels'

/** Barcode labels for a sheet, a roll, or the label printer. */
export function LabelsScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  const labels = useLabels()
  const { look, total } = labels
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
      side={<MakeLabels labels={labels} />}
    >
      <LookCard look={look} onChange={labels.changeLook} />
      <ItemsToLabel labels={labels} />
    </Screen>
  )
}

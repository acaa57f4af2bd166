import { useFirst } from '#/books/reports/parts/useFirst'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import type { MandiFarmer } from '#/desks/mandi/types/pattis'
import { Line } from '#/desks/mandi/parts/Line'
import { LOT_STATE_TAGS } from '#/desks/mandi/rules/lotTags'
import type { LotState } from '#/desks/mandi/rules/lotRules'
import { pattiTag } from '#/desks/mandi/rules/pattiTag'
import { lotTitle } from '../pattis/LotPicks'

type Open = (id: string) => void

const lotTag = (state: LotState) => {
  const { label, tone } = LOT_STATE_TAGS[state]
  return { label: tr(label), tone }
}

export function FarmerLots({ lots, onOpen }: { lots: MandiFarmer['lotsToSettle']; onOpen: Open }) {
  return (
    <>
      <Section>{tr('Lots waiting for a patti')}</Section>
      {lots.length === 0 && <Note>{tr('None.')}</Note>}
      {lots.map((lot) => (
        <Line
          key={lot.id}
          title={lotTitle(lot)}
          sub={dotted([fmtDay(lot.arrivalDate), `${lot.soldQty} ${lot.unit}`])}
          right={formatPaise(lot.saleValuePaise)}
          tag={lotTag(lot.status)}
          onPress={() => onOpen(lot.id)}
        />
      ))}
    </>
  )
}

export function FarmerPattis({ pattis, onOpen }: { pattis: MandiFarmer['pattis']; onOpen: Open }) {
  const { first, more } = useFirst(pattis)
  return (
    <>
      <Section>{tr('Pattis')}</Section>
      {pattis.length === 0 && <Note>{tr('None yet.')}</Note>}
      {first.map((patti) => (
        <Line
          key={patti.id}
          title={patti.number}
          sub={fmtDay(patti.pattiDate)}
          right={formatPaise(patti.netPaise)}
          tag={pattiTag(patti)}
          onPress={() => onOpen(patti.id)}
        />
      ))}
      {more}
    </>
  )
}

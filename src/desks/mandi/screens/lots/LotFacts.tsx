/*
 * Draws the card that sums up one lot: its number and day on top, then the known facts, then its
 * state as a tag. The facts are first gathered as pairs of label and value, and a pair with a
 * falsy value is dropped when they are drawn.
 */
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Tag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import { LOT_STATE_TAGS } from '#/desks/mandi/rules/lotTags'
import { qtyShown } from '#/desks/mandi/rules/quantities'
import type { MandiLot } from '#/desks/mandi/types/lots'
import { lotWord } from '#/desks/mandi/rules/lotWord'

/** What is known of a lot; a line that would be empty is left out. */
export function LotFacts({ lot }: { lot: MandiLot }) {
  // Null passes through and drops the line; '0' is a non-empty string and stays.
  const weight = (qty: string | null) => qty && `${qtyShown(qty)} ${lot.unit}`
  const { label, tone } = LOT_STATE_TAGS[lot.status]
  // The 0 in the type comes from the tare, since `0 && …` gives 0. Farmer and sale value fall back
  // to a dash, so those lines stay. With 40 bags and bagsLeft 15 the line reads '40 (15 left)';
  // bagsLeft null shows 40 alone.
  const facts: readonly (readonly [string, string | null | 0])[] = [
    [tr('Farmer'), [lot.farmerName, lot.farmerVillage].filter(Boolean).join(', ') || '—'],
    [tr('Produce'), lot.produce],
    [tr('Net weight'), weight(lot.netQty)],
    [tr('Sold'), weight(lot.soldQty)],
    [tr('Left to sell'), weight(lot.leftQty)],
    [tr('Moisture (%)'), lot.moisturePct && `${lot.moisturePct}%`],
    [tr('Sample cut (kasar)'), weight(lot.sampleCut)],
    [tr('Grade'), lot.grade],
    [tr('Gross weight'), weight(lot.grossQty)],
    [tr('Tare per bag'), lot.tarePerBagGm && trf('{0} g', lot.tarePerBagGm)],
    [tr('Bags weigh (bardana)'), weight(lot.bardanaQty)],
    [tr('Vehicle no.'), lot.vehicleNo],
    [tr('Driver'), lot.driverName && dotted([lot.driverName, lot.driverPhone])],
    [
      tr('Bags'),
      lot.bagsLeft === null ? String(lot.bags) : trf('{0} ({1} left)', lot.bags, lot.bagsLeft),
    ],
    [tr('Sale value'), lot.sales > 0 ? formatPaise(lot.saleValuePaise) : '—'],
    [tr('Patti'), lot.pattiNumber],
    [tr('Notes'), lot.notes],
  ]
  // The translated label is also the React key, so two facts must not share one.
  return (
    <Card gap={6}>
      <KV strong label={tr('Lot')} value={dotted([lotWord(lot.lotNo), fmtDay(lot.arrivalDate)])} />
      {facts.map(([name, value]) => (value ? <KV key={name} label={name} value={value} /> : null))}
      <View style={{ alignItems: 'flex-start' }}>
        <Tag label={tr(label)} tone={tone} />
      </View>
    </Card>
  )
}

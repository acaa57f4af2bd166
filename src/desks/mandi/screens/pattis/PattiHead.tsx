/*
 * Draws the top of a patti's page and the list of its lots with their sales. Both parts only show
 * what the loaded patti holds and change nothing.
 */
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { Tag } from '#/ui/doc/Tag'
import type { MandiPatti } from '#/desks/mandi/types/pattis'
import { pattiTag } from '#/desks/mandi/rules/pattiTag'
import { lotTitle } from './LotPicks'

/**
 * Missing name or village is left out before joining, so there is no stray comma; with neither, a
 * dash is shown.
 */
export function PattiHead({ patti }: { patti: MandiPatti }) {
  const { number, pattiDate, farmerName, farmerVillage } = patti
  return (
    <Card gap={8}>
      <KV label={tr('Patti')} value={`${number} · ${fmtDay(pattiDate)}`} strong />
      <KV
        label={tr('Farmer')}
        value={[farmerName, farmerVillage].filter(Boolean).join(', ') || '—'}
      />
      <View style={{ flexDirection: 'row' }}>
        <Tag {...pattiTag(patti)} />
      </View>
    </Card>
  )
}

/**
 * Each lot is a card headed by its net quantity, with a line for each sale. The amount of a sale
 * is shown as it came, not multiplied again from quantity and rate, so the two can't disagree
 * through rounding done here.
 */
export function PattiLots({ lots }: Pick<MandiPatti, 'lots'>) {
  return (
    <>
      <Section>{tr('Lots and sales')}</Section>
      {lots.length === 0 && <Note>{tr('The lots of a cancelled patti are free again.')}</Note>}
      {lots.map((lot) => (
        <Card key={lot.id} gap={6}>
          <KV label={lotTitle(lot)} value={`${lot.netQty} ${lot.unit}`} strong />
          {lot.sales.map(({ id, buyerName, quantity, unit, ratePaise, amountPaise }) => (
            <KV
              key={id}
              label={`${buyerName || '—'} · ${quantity} ${unit} × ${formatPaise(ratePaise)}`}
              value={formatPaise(amountPaise)}
            />
          ))}
        </Card>
      ))}
    </>
  )
}

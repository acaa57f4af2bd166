import { useState } from 'react'
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import { isQueued } from '#/net/keep/model'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { CustomerField } from '#/documents/parts/CustomerField'
import { Section } from '#/ui/doc/Section'
import { DatePick } from '#/ui/form/DatePick'
import { FormLabel } from '#/ui/form/FormLabel'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { BAGS_HINT, RATE_HINT } from '#/desks/mandi/rules/saleEntry'
import type { MandiLot } from '#/desks/mandi/types/lots'
import type { SaleStart } from './saleAgain'
import { SaleFields } from './SaleFields'
import { SaleProblem } from './SaleProblem'
import { isTyped, type Saved, useSale } from './useSale'

interface SaleFormProps {
  lot: MandiLot
  first: SaleStart
  /** The sale that waited on this phone and was refused, when it begins with that. */
  again?: Again | undefined
  onSold: () => void
  /** Leaves the page. */
  onBack: () => void
}

function tellSaved({ sale, buyer, quantity }: Saved, unit: string): void {
  const words = isQueued(sale)
    ? trf(
        'Saved on this phone: {0} {1} to {2}. The amount is worked out when it reaches the server.',
        quantity,
        unit,
        buyer.name,
      )
    : trf(
        'Sold {0} {1} to {2} for {3}.',
        sale.quantity,
        sale.unit,
        sale.buyerName ?? '—',
        formatPaise(sale.amountPaise),
      )
  alert(tr('Save sale'), words)
}

/** Sells a lot, or a part of it, to one buyer. */
export function SaleForm({ lot, first, again, onSold, onBack }: SaleFormProps) {
  const [saleDate, setSaleDate] = useState(first.saleDate)
  const sale = useSale({
    lot,
    start: first.entry,
    buyer: first.buyer,
    again,
    onSaved: (saved) => {
      tellSaved(saved, lot.unit)
      onSold()
    },
  })
  const { buyer, setBuyer, entry, checked, busy } = sale
  useAskedBack(isTyped(sale), onBack)

  function rateNote(): string {
    if (checked.isRateBad) return RATE_HINT()
    if (checked.needsBags) return BAGS_HINT()
    return entry.rateUnit === 'LOT'
      ? tr('The auction rate: the amount is worked out when you save.')
      : trf(
          'The auction rate as it was called. The exact rate per {0} is worked out when you save; if it does not come to whole paise you are asked to type it another way.',
          lot.unit,
        )
  }
  return (
    <GuideAnchor id="mandi.sell">
      <Section>{tr('Sell at the auction')}</Section>
      <View style={{ marginBottom: 12 }}>
        <CustomerField value={buyer} onChange={setBuyer} disabled={busy} />
      </View>
      <Card gap={12}>
        <SaleFields
          sale={sale}
          unit={lot.unit}
          left={trf('{0} {1} left of this lot', lot.leftQty, lot.unit)}
        />
        <Words tone={checked.isRateBad || checked.needsBags ? 'danger' : 'quiet'}>
          {rateNote()}
        </Words>
        <View>
          <FormLabel>{tr('Sale day')}</FormLabel>
          <DatePick
            name=""
            label={tr('Sale day')}
            hint={tr('Sale day')}
            min={lot.arrivalDate}
            value={saleDate}
            onChange={setSaleDate}
            style={{ marginBottom: 0 }}
          />
        </View>
      </Card>
      <SaleProblem problem={sale.problem} />
      <GuideAnchor id="mandi.saveSale">
        <Btn
          label={busy ? tr('Saving…') : tr('Save sale')}
          disabled={busy}
          onPress={() => void sale.save(saleDate)}
        />
      </GuideAnchor>
    </GuideAnchor>
  )
}

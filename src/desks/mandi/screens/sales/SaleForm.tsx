/*
 * The full sale form for one given lot: buyer, quantity and rate, and the sale date. It shares
 * useSaleForm and SaleFields with the quick floor, but here the lot is fixed and the outcome is
 * told in an alert.
 */
import { formatPaise } from '#/billing/units'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { PartyField } from '#/desks/kit/PartyField'
import type { MandiLot } from '#/desks/mandi/types/lots'
import { tr, trf } from '#/i18n/tr'
import { isQueued } from '#/net/keep/model'
import { alert } from '#/platform/alert'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { Words } from '#/ui/Words'
import { SaleFields } from './SaleFields'
import { useSaleForm } from './useSaleForm'

/** Sells a lot, or a part of it, to one buyer. */
export function SaleForm({ lot }: { lot: MandiLot }) {
  const form = useSaleForm(lot, (sale) => {
    // A sale that is merely queued on the phone gets no alert here, since the message states a
    // finished sale with its amount.
    if (isQueued(sale)) return
    // Taken from the answer and not from the form, so the alert repeats what was recorded.
    const { quantity, unit, buyerName, amountPaise } = sale
    alert(
      tr('Save sale'),
      trf(
        'Sold {0} {1} to {2} for {3}.',
        quantity,
        unit,
        buyerName ?? '—',
        formatPaise(amountPaise),
      ),
    )
  })
  // The quiet text follows the chosen rate unit: for LOT it says that the amount is worked out on
  // saving, otherwise it warns that the exact rate may not come to whole paise. The arrival date
  // is passed as the earliest sale date, as a lot cannot be sold before it came in.
  return (
    <GuideAnchor id="mandi.sell">
      <Section>{tr('Sell at the auction')}</Section>
      <PartyField {...form.of('contactId')} />
      <Card>
        <SaleFields form={form} lot={lot} />
        <Words tone="quiet">
          {form.values.rateUnit === 'LOT'
            ? tr('The auction rate: the amount is worked out when you save.')
            : trf(
                'The auction rate as it was called. The exact rate per {0} is worked out when you save; if it does not come to whole paise you are asked to type it another way.',
                lot.unit,
              )}
        </Words>
        <DatePick {...form.of('saleDate')} min={lot.arrivalDate} />
      </Card>
      <FormFoot form={form} label={tr('Save sale')} guide="mandi.saveSale" />
    </GuideAnchor>
  )
}

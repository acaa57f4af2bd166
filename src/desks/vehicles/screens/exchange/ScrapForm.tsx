/*
 * Writes down one movement of scrap, either taken in from a customer or sent to the recycler. The
 * same boxes serve both directions. Taking in adds the choice of a bill and hints on how its value
 * is used, while sending out shows NotBilled in their place. On saving, the typed values are
 * joined with the direction and today's date, which the user is not asked for.
 */
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { createScrap, type NewScrap } from '#/desks/vehicles/client'
import { NotBilled } from '#/desks/vehicles/parts/NotBilled'
import { SCRAP } from '#/desks/vehicles/rules/boxes'
import { useTradeView } from '#/trade/useTradeView'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { BillChips } from './BillChips'

export function ScrapForm({ direction }: Pick<NewScrap, 'direction'>) {
  const isIn = direction === 'IN'
  // Not every trade has the box on its bills.
  const hasBox = useTradeView().profile.header.includes('oldItemRs')
  // Both forms post to the same path, and the direction given as the record tells them apart. The
  // quantity starts at 1, so a single battery needs no typing there.
  const form = useDeskForm({
    sends: 'POST /auto/scrap',
    record: direction,
    fields: SCRAP,
    start: { quantity: 1 },
    keeps: ['kind'],
    doing: tr('write down scrap'),
    // A value left empty is sent as 0. The date is read when the form is sent and not when it is
    // opened, so a form left open past midnight gets the new day.
    send: ({ valuePaise = 0, ...entry }, keyed) =>
      createScrap({ ...entry, valuePaise, direction, entryDate: todayIso() }, keyed),
    // The entry in short: 2 pieces worth 50000 paise give '2 · ' followed by the formatted amount.
    tell: ({ quantity, valuePaise }) => `${quantity} · ${formatPaise(valuePaise)}`,
  })
  return (
    <Card>
      <Body strong>{isIn ? tr('Old item taken in') : tr('Sent to recycler')}</Body>
      <Boxes of={form} names={['kind', 'quantity', 'weightGrams', 'valuePaise', 'partyName']} />
      {isIn && (
        <>
          <BillChips {...form.of('invoiceId')} />
          {hasBox && (
            <Body dim>
              {tr(
                'On the bill, type what you allow for the old item in the old item box. It is not a discount: GST stays on the full price.',
              )}
            </Body>
          )}
          <Body dim>
            {tr(
              'After saving with a bill and a value, press Take off the bill to put the value against that bill as a payment.',
            )}
          </Body>
        </>
      )}
      {!isIn && <NotBilled />}
      <FormFoot form={form} />
    </Card>
  )
}

/*
 * Records goods that arrive on a supplier's challan before the bill, and lists the day's challans
 * so that one can be taken back. The rows of goods belong to the parent and come in as props,
 * while the challan number and the supplier are fields of the desk form; sending joins the two.
 * After a save the rows are emptied and a confirmation takes their place.
 */
import { useState } from 'react'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Line } from '#/desks/kit/Line'
import { PartyField } from '#/desks/kit/PartyField'
import { needed, words } from '#/desks/kit/rules/fields'
import { party } from '#/desks/kit/rules/picks'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf, trk } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { Chips } from '#/ui/page/Chips'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { receiveChallan, restaurantChallans, takeBackChallan } from '../client'
import { SmallDeed } from '../parts/SmallDeed'
import { type KnownItem, useKnownItems } from '../parts/useItems'
import { shopDay } from '../rules/shopClock'
import type { ReceivedChallan } from '../types/stock'
import { StockLines } from './StockLines'
import type { StockRows } from './useStockRows'
import { listed } from './WastageForm'

/**
 * Only what the form itself holds stands here. The goods are not among these fields, so their
 * faults have to reach the form through check.
 */
const CHALLAN = {
  challanNumber: needed(words(trk('Challan number'), 60)),
  // The bill that comes later is known by the supplier.
  supplierId: needed(party(trk('Supplier'))),
}

/** Dishes are cooked; what is bought is not for sale, or counted. */
const isBought = ({ notForSale, tradeFields }: KnownItem): boolean =>
  notForSale || tradeFields?.['tracksStock'] === true

/** Goods that came before their bill. */
export function ChallanForm({ rows, setRows, problem, lines }: StockRows) {
  // Keeps ordinary dishes out of the picker: an item for sale without stock tracking is left out,
  // while a bottled drink that is sold and counted stays in.
  const products = useKnownItems().filter(isBought)
  // The last challan saved while this form is mounted, kept for the confirmation under the button.
  const [received, setReceived] = useState<ReceivedChallan | null>(null)
  const form = useDeskForm({
    sends: 'POST /restaurant/challans',
    record: 'new',
    fields: CHALLAN,
    doing: tr('put goods into stock'),
    check: () => problem,
    send: (challan, keyed) => {
      // Clears the earlier confirmation first, so that a failed second challan does not stand
      // beside the success of the first.
      setReceived(null)
      return receiveChallan({ ...challan, lines }, keyed)
    },
    tell: ({ challanNumber }) => challanNumber,
    onSaved: (saved) => {
      // Without this the same goods would still be filled in and could be put into stock twice.
      setRows([])
      setReceived(saved)
    },
  })
  return (
    <>
      <Body>
        {tr(
          'Goods that came on the supplier’s challan before the bill. They go into stock now; enter the bill later as usual.',
        )}
      </Body>
      <Boxes of={form} names={['challanNumber']} />
      <PartyField side="VENDOR" {...form.of('supplierId')} />
      <StockLines rows={rows} setRows={setRows} products={products} />
      <FormFoot form={form} label={tr('Put into stock')} />
      {received && (
        <Body strong>
          {trf(
            'Challan {0} received: {1} items in stock.',
            received.challanNumber,
            received.items.length,
          )}
        </Body>
      )}
      <ReceivedToday />
    </>
  )
}

/**
 * Shows the challans of the shop's current day, each with its goods on one line and a button that
 * asks before it deletes the entry by its entryId.
 */
function ReceivedToday() {
  // Worked out on each render, so the first render after the shop's midnight changes the
  // dependency of the load below.
  const today = shopDay(Date.now())
  const load = useLoadOnline(() => restaurantChallans(today), [today])
  return (
    <>
      <Section>{tr('Received today')}</Section>
      <Answer load={load} rows={2}>
        {({ items }) => (
          <>
            {items.length === 0 && <Body dim>{tr('No challans today.')}</Body>}
            {items.map(({ entryId, label, items: goods }) => (
              <Card key={entryId} label={label}>
                <Line first title={label} sub={listed(goods)} />
                <Chips>
                  <SmallDeed
                    label={tr('Take back')}
                    sends={`DELETE /restaurant/challans/${entryId}`}
                    doing={tr('take back a challan')}
                    send={(keyed) => takeBackChallan(entryId, keyed)}
                    asks={{
                      title: label,
                      words: tr('Its goods leave the stock again. Then type it anew.'),
                      yes: tr('Take back'),
                    }}
                  />
                </Chips>
              </Card>
            ))}
          </>
        )}
      </Answer>
    </>
  )
}

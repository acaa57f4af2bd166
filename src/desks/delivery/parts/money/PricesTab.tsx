/*
 * Lets the shop set a new price for an item from a given day and lists the price changes with
 * their state. PricesTab loads the list and needs a connection; offline it shows a note in place
 * of both form and list. RateForm sends a new rate, and RateCard shows one rate and offers to take
 * it back while it is still upcoming.
 */
import { indiaDay } from '#/billing/indiaDay'
import { dayPlus } from '#/billing/lawDays'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { DatePick } from '#/desks/kit/DatePick'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf, trk } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { type DocTag, Tag } from '#/ui/doc/Tag'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { useToday } from '#/ui/useToday'
import { Words } from '#/ui/Words'
import { addDeliveryRate, listDeliveryRates, removeDeliveryRate } from '../../client'
import { MARK_DAYS_BACK } from '../../rules/days'
import { RATE } from '../../rules/fields'
import type { DeliveryRate } from '../../types/money'
import { ItemPick } from '../ItemPick'
import { tagOf } from '../texts'
import { View } from 'react-native'

/**
 * Typed over each state a rate can have, so adding a state to DeliveryRate fails to compile until
 * it gets a label and tone here.
 */
export const RATE_STATE_WORDS: Readonly<Record<DeliveryRate['state'], DocTag>> = {
  past: { label: trk('Earlier'), tone: 'off' },
  current: { label: trk('In force'), tone: 'done' },
  upcoming: { label: trk('Coming'), tone: 'wait' },
}

/** New prices, each from a day on. */
export function PricesTab({ online }: { online: boolean }) {
  // Passes null instead of a loader while offline, and depends on online so the list is fetched
  // when the connection returns. The hook stands above the offline return because it must run on
  // every render.
  const load = useLoad(online ? () => listDeliveryRates() : null, [online])
  if (!online) return <Note>{tr('You are offline. Changing a price needs the internet.')}</Note>
  return (
    <>
      <Note>
        {tr(
          'Set the day a new price starts, e.g. milk at 65 from the 16th. The month-end bill uses the old price for the days before and the new price from that day. Bills already made keep their price.',
        )}
      </Note>
      <RateForm />
      <Answer load={load} rows={3}>
        {({ items }) =>
          items.length === 0 ? (
            <Note>{tr('No price change yet: every item is billed at its own price.')}</Note>
          ) : (
            items.map((rate) => <RateCard key={rate.id} rate={rate} />)
          )
        }
      </Answer>
    </>
  )
}

function RateForm() {
  // The Indian day serves twice: as the starting value of fromDay and as the point from which the
  // earliest pickable day is counted.
  const today = indiaDay(useToday())
  const form = useDeskForm({
    sends: 'POST /delivery/rates',
    record: 'new',
    fields: RATE,
    start: { fromDay: today },
    keeps: ['item', 'fromDay'],
    doing: tr('change prices'),
    // The form holds a whole item, but the request wants its id as productId. A note that is
    // absent or just spaces is left out of the body; one with text goes as typed, outer spaces
    // included.
    send: ({ item, note, ...rate }, keyed) =>
      addDeliveryRate({ ...rate, productId: item.id, ...(note?.trim() && { note }) }, keyed),
    // Describes the saved rate by product name and formatted price, taken from the server's reply
    // and not from the form.
    tell: ({ productName, ratePaise }) => `${productName ?? ''} ${formatPaise(ratePaise)}`,
    onSaved: () => undefined,
  })
  const item = form.of('item')
  const fromDay = form.of('fromDay')
  // The picker goes back at most MARK_DAYS_BACK days before today. An empty day is ignored, so
  // clearing the picker leaves the previous day in place and the rate keeps a start. The item is
  // wired by hand, with its own problem line, since Boxes is given just the price and the note.
  return (
    <Card gap={4}>
      <ItemPick value={item.value} onChange={item.onChange} disabled={form.busy} />
      {item.problem && <Words tone="danger">{item.problem}</Words>}
      <DatePick
        {...fromDay}
        min={dayPlus(today, -MARK_DAYS_BACK)}
        onChange={(day) => day !== '' && fromDay.onChange(day)}
      />
      <Boxes of={form} names={['ratePaise', 'note']} />
      <FormFoot form={form} label={tr('Save the new price')} />
    </Card>
  )
}

/**
 * Taking back is offered for upcoming rates alone. A current or past rate may already have priced
 * deliveries, so its card has no button. The id appears both in the route named by `sends` and in
 * the call itself, and the two must stay in step.
 */
function RateCard({ rate }: { rate: DeliveryRate }) {
  const { id, productName, unit, fromDay, ratePaise, note, state } = rate
  const price = formatPaise(ratePaise)
  return (
    <Card gap={6} label={productName ?? undefined}>
      <View style={{ flexDirection: 'row', gap: 10 }}>
        <Body strong style={{ flex: 1 }}>
          {productName ?? '—'}
        </Body>
        <Tag {...tagOf(RATE_STATE_WORDS[state])} />
      </View>
      <KV
        strong
        label={fmtDay(fromDay)}
        value={unit ? `${price} ${trf('per {0}', unit)}` : price}
      />
      {note ? <Words>{note}</Words> : null}
      {state === 'upcoming' && (
        <DeedButton
          sends={`DELETE /delivery/rates/${id}`}
          doing={tr('change prices')}
          label={tr('Take back')}
          tell={() => productName ?? ''}
          onSaved={() => undefined}
          send={(keyed) => removeDeliveryRate(id, keyed)}
        />
      )}
    </Card>
  )
}

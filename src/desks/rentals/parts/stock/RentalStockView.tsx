/*
 * Shows the shop's items for hire, with how many are free in a chosen span of days. The two dates
 * are the state: changing either loads availability again and brings new cards, whose rows hold
 * forms of their own. For that reason date changes pass through the place that the cards are
 * wrapped in, which can ask about unsaved typing first. Both dates start at today.
 */
import { useState } from 'react'
import { indiaDay, startOfDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { formatPaise } from '#/billing/units'
import { AddService } from '#/desks/kit/AddService'
import { Answer } from '#/desks/kit/Answer'
import { tellNews } from '#/desks/kit/news'
import { tr, trc } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { DatePick } from '#/ui/form/DatePick'
import { Body } from '#/ui/page/Body'
import { Here, usePlace } from '#/ui/page/leaving'
import { useLoad } from '#/ui/page/useLoad'
import { useToday } from '#/ui/useToday'
import { Words } from '#/ui/Words'
import { rentalAvailability } from '../../client'
import type { RentalStockItem } from '../../rules/booking'
import { isRentalCharge } from '../../rules/rental'
import { SeasonRows } from './SeasonRows'
import { MoneyRow, OwnedRow } from './StockRows'

/** Whole days in India, both ends included. */
function spanOf(from: string, until: string): readonly [from: string, to: string] {
  // Moving the first day past the last does not touch the last, so the two can be reversed for a
  // while. The span is then the first day alone: from 28 until 27 November asks about the 28th.
  const last = until < from ? from : until
  // The end is the start of the next day, so that the last day counts in full. Where no next day
  // can be worked out, the last day itself is used.
  const after = addDays(last, 1) ?? last
  // For 27 until 28 November 2026 this runs from 2026-11-26T18:30:00.000Z to
  // 2026-11-28T18:30:00.000Z, as midnight in India is 18:30 UTC of the day before.
  return [new Date(startOfDay(from)).toISOString(), new Date(startOfDay(after)).toISOString()]
}

/**
 * Services that by their name are charges, not goods, are left out, unless a number owned was
 * given. An owned quantity of zero is still a number and keeps the item in view.
 */
const isShown = ({ name, ownedQty }: RentalStockItem): boolean =>
  ownedQty !== null || !isRentalCharge(name)

/** What the shop has to hire out, what it asks for it, and what is free. */
export function RentalStockView() {
  const today = indiaDay(useToday())
  // Other days bring other cards: what is typed in these does not go unasked.
  const place = usePlace()
  // Clearing the first date goes back to today, clearing the last one to the first.
  const [from, setFrom] = useState(today)
  const [until, setUntil] = useState(today)
  // Both days are dependencies; the answer belongs to this pair alone.
  const load = useLoad(() => rentalAvailability(...spanOf(from, until)), [from, until])
  return (
    <>
      <Card gap={4}>
        <Words>
          {tr(
            'Say how many of each item you own. A booking that takes more than is free on its dates is stopped with a warning. An item left empty is not counted.',
          )}
        </Words>
        <DatePick
          label={tr('Free from')}
          hint={tr('Free from')}
          value={from}
          onChange={(day) => place.leave(() => setFrom(day || today))}
        />
        <DatePick
          label={tr('until')}
          hint={tr('until')}
          value={until}
          min={from}
          onChange={(day) => place.leave(() => setUntil(day || from))}
        />
      </Card>
      <Answer load={load}>
        {({ items }) => {
          // The note about adding services goes by what is left after filtering, so a list of
          // nothing but uncounted charges shows it too.
          const shown = items.filter(isShown)
          return (
            <>
              {shown.length === 0 && (
                <Note>{tr('Add the things you rent out as services first.')}</Note>
              )}
              <Here value={place}>
                {shown.map((item) => (
                  <StockCard key={item.serviceItemId} item={item} />
                ))}
              </Here>
              <AddService onMade={tellNews} />
            </>
          )
        }}
      </Answer>
    </>
  )
}

/**
 * The rows save separately, each with its own form. The rate is tested against null, so a rate of
 * 0 is still printed. The booked and free counts appear just for a counted item, as there is
 * nothing to subtract from otherwise.
 */
const StockCard = ({ item }: { item: RentalStockItem }) => (
  <Card gap={6} label={item.name}>
    <Body strong>{dotted([item.name, item.ratePaise != null && formatPaise(item.ratePaise)])}</Body>
    <OwnedRow item={item} />
    <MoneyRow item={item} name="depositPaise" />
    <MoneyRow item={item} name="penaltyPaise" />
    <SeasonRows item={item} />
    {item.ownedQty !== null && (
      <Words>
        {dotted([
          `${tr('Out on these dates')}: ${item.bookedQty ?? '—'}`,
          `${trc('stock', 'Free')}: ${item.freeQty ?? '—'}`,
        ])}
      </Words>
    )}
  </Card>
)

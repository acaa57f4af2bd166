/*
 * Shows what the fleet earned over a period, split by vehicle, route or driver. The grouping and
 * the two days are held in state, and a change of one of them makes `useLoad` ask `fleetProfit`
 * again. A day that is not a full ISO date is left out of the request. The answer is drawn as one
 * card for each row and then a card of totals, which come from the answer and are not added up
 * here.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { isIsoDate } from '#/billing/calendarDay'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Choices } from '#/desks/kit/Choices'
import { tr, trc, trk } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { DatePick } from '#/ui/form/DatePick'
import { useLoad } from '#/ui/page/useLoad'
import { fleetProfit } from '../client'
import type { Choices as Words } from '../rules/fleetWords'
import { Small } from './Small'
import { labelled } from './TripSums'

type Grouping = 'vehicle' | 'route' | 'driver'

const GROUPINGS: Words<Grouping> = [
  ['vehicle', trk('By vehicle')],
  ['route', trk('By route')],
  ['driver', trk('By driver')],
]

/** What the lorries earned, by what is asked for. */
export function Profit() {
  const [by, setBy] = useState<Grouping>('vehicle')
  // Empty is a state of its own: the card then says that the period runs from the start of the
  // financial year.
  const [from, setFrom] = useState('')
  // The function form asks for today in India on the first render only, so a screen left open past
  // midnight keeps its day until someone changes it.
  const [to, setTo] = useState(() => indiaDay())
  // Text that `isIsoDate` refuses becomes undefined, so the request goes without that bound
  // instead of carrying a broken one.
  const whole = (day: string) => (isIsoDate(day) ? day : undefined)
  // The list holds the raw text and not what `whole` makes of it, so a change between two unusable
  // texts still asks again, with the same arguments.
  const report = useLoad(
    () => fleetProfit({ by, from: whole(from), to: whole(to) }),
    [by, from, to],
  )
  // A loss is a profit below zero: -1 paise turns the line to the danger colour, while 0 does not.
  return (
    <>
      <Choices label="" field={{ words: GROUPINGS, meaning: '' }} value={by} onChange={setBy} />
      <Card gap={8}>
        <View style={styles.days}>
          <DatePick
            value={from}
            onChange={setFrom}
            hint={trc('period', 'From')}
            label={trc('period', 'From')}
            style={styles.day}
          />
          <DatePick
            value={to}
            onChange={setTo}
            hint={trc('period', 'To')}
            label={trc('period', 'To')}
            style={styles.day}
          />
        </View>
        {from === '' && <Small>{tr('From the start of the financial year')}</Small>}
      </Card>
      <Answer costs load={report} rows={2}>
        {(data) => (
          <>
            {data.rows.length === 0 && <Note>{tr('Nothing in these dates.')}</Note>}
            {data.rows.map(({ key, label, trips, lrs, freightPaise, costPaise, profitPaise }) => (
              <Card key={key} gap={2}>
                <Small strong>{tr(label)}</Small>
                <Small>{dotted([`${tr('Trips')}: ${trips}`, `${tr('LRs')}: ${lrs}`])}</Small>
                <Small>
                  {dotted([
                    labelled(tr('Freight'), freightPaise),
                    labelled(tr('Costs'), costPaise),
                  ])}
                </Small>
                <Small strong bad={profitPaise < 0}>
                  {labelled(tr('Profit'), profitPaise)}
                </Small>
              </Card>
            ))}
            <Card gap={2}>
              <Small strong>
                {`${tr('Total')}: ${dotted([
                  `${tr('Freight')} ${formatPaise(data.totals.freightPaise)}`,
                  `${tr('Costs')} ${formatPaise(data.totals.costPaise)}`,
                ])}`}
              </Small>
              <Small strong bad={data.totals.profitPaise < 0}>
                {labelled(tr('Profit'), data.totals.profitPaise)}
              </Small>
            </Card>
          </>
        )}
      </Answer>
      <Note>
        {tr(
          'Freight is the LR freight and its extra charges before GST. Costs are as paid. Costs with no vehicle or trip tag are not counted in a vehicle; on a route or driver they are shown as "Costs not on a trip".',
        )}
      </Note>
    </>
  )
}

/**
 * With `minWidth` 0 the two pickers can shrink to equal halves of the row even when the text in
 * one is wider than that.
 */
const styles = StyleSheet.create({
  days: { flexDirection: 'row', gap: 8 },
  day: { flex: 1, minWidth: 0, marginBottom: 0 },
})

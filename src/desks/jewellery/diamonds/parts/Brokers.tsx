/*
 * Shows one month of broker commission and lets it be marked as paid. The chosen month drives the
 * load; the answer becomes one card for each broker, with the totals below when there is anyone to
 * show. Each card lists the sales and jobs behind the sum and sends the payment itself. No sums
 * are worked out here: commission and dues are shown as the server gives them.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trf } from '#/i18n/tr'
import { shiftMonth } from '#/trade/rules/months'
import { percentOfBps } from '#/trade/rules/typedUnits'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { fmtMonth } from '#/ui/doc/fmtMonth'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { Leaf } from '#/ui/form/Leaf'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { type BrokerMonth, type BrokerPaidBy, getDiamondBrokers, payDiamondBroker } from '../client'

/** What each broker has earned in a month. */
export function Brokers() {
  // The first seven letters of an ISO day are its YYYY-MM. Both parts have a fixed width, so
  // comparing them as text follows the calendar, and that is how the forward arrow is stopped at
  // the current month.
  const now = todayIso().slice(0, 7)
  const [month, setMonth] = useVisitState('month', () => now)
  // The month is listed as a dependency, so stepping to another one loads again.
  const load = useLoad(() => getDiamondBrokers(month), [month])
  return (
    <>
      <Note whole>
        {tr(
          'Commission is on the value before GST, for the sales and job work that name a broker.',
        )}
      </Note>
      <View
        style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 }}
      >
        <Leaf mark="‹" label={tr('Previous')} onPress={() => setMonth(shiftMonth(month, -1))} />
        <Body strong>{fmtMonth(month)}</Body>
        <Leaf
          mark="›"
          label={tr('Next')}
          disabled={month >= now}
          onPress={() => setMonth(shiftMonth(month, 1))}
        />
      </View>
      <Answer load={load} rows={3}>
        {({ items, totalCommissionPaise, totalDuePaise }) => (
          <>
            {items.length === 0 && (
              <EmptyState
                title={tr('No broker commission this month')}
                body={tr('Name a broker on a sale or job to see his commission here.')}
              />
            )}
            {items.map((broker) => (
              <Broker key={broker.broker} broker={broker} month={month} />
            ))}
            {items.length > 0 && (
              <Note>
                {trf(
                  'Total commission {0} · still due {1}',
                  formatPaise(totalCommissionPaise),
                  formatPaise(totalDuePaise),
                )}
              </Note>
            )}
          </>
        )}
      </Answer>
    </>
  )
}

/**
 * Taken from the answer's own type, so a change there is followed here.
 */
type BrokerOf = BrokerMonth['items'][number]

/**
 * Spells out the sum, as in 1,000 rupees × 1.5% = 15 rupees. All three figures come from the row.
 * The day of payment only decides whether 'paid' is added; it is not shown.
 */
const sumText = ({ basePaise, bps, commissionPaise, paidOn }: BrokerOf['rows'][number]): string =>
  dotted([
    `${formatPaise(basePaise)} × ${percentOfBps(bps)}% = ${formatPaise(commissionPaise)}`,
    paidOn && tr('paid'),
  ])

/**
 * The row keys join kind and id, because a sale and a job may carry the same id. With nothing due
 * the choice of payment goes away, while the button stays but is disabled.
 */
function Broker({ broker: own, month }: { broker: BrokerOf; month: string }) {
  // The name is all that tells one broker from another, in the list and in the payment. The due
  // amount shown on the card is sent along, so that the server can compare it with its own.
  const { broker, commissionPaise, duePaise, rows } = own
  // Each card keeps its own choice, cash to begin with, so picking UPI for one broker leaves the
  // others alone.
  const [mode, setMode] = useState<BrokerPaidBy>('CASH')
  return (
    <Card gap={4} label={broker}>
      <Body strong>{broker}</Body>
      <Body>
        {trf('Commission {0} · still due {1}', formatPaise(commissionPaise), formatPaise(duePaise))}
      </Body>
      {rows.map((row) => (
        <KV
          key={`${row.kind} ${row.id}`}
          label={dotted([fmtDay(row.on), row.ref, row.party])}
          value={sumText(row)}
        />
      ))}
      {duePaise > 0 && (
        <Chips<BrokerPaidBy>
          options={[
            ['CASH', tr('Cash')],
            ['UPI', 'UPI'],
            ['BANK', tr('Bank')],
          ]}
          value={mode}
          onChange={setMode}
        />
      )}
      <DeedButton
        label={tr('Mark as paid')}
        title={trf('Mark the commission of {0} for {1} as paid?', broker, month)}
        asks={trf('{0} stands among the expenses then.', formatPaise(duePaise))}
        disabled={duePaise <= 0}
        sends="POST /diamonds/brokers/pay"
        record={`${broker} ${month}`}
        doing={tr('pay commission')}
        send={(keyed) => payDiamondBroker({ brokerName: broker, month, mode, duePaise }, keyed)}
      />
    </Card>
  )
}

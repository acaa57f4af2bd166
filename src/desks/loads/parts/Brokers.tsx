/*
 * Shows what each broker earned in a chosen month and lets the user record that the commission was
 * paid. The typed month drives the request, and the answer is drawn as a line of totals and one
 * card per broker. Marking as paid is bookkeeping about the debt: the payment itself is entered
 * elsewhere, as the closing words tell the user. The figures come from the server, and the cards
 * format them without recalculating.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { todayIso, isMonth } from '#/billing/calendarDay'
import { formatPaise, paiseOrDash } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { tr, trf } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { type BrokerDue, loadBrokers, markBrokerPaid } from '../client'
import { bpsToPct } from '../rules/bpsText'

/** What the brokers of a month get for the loads that left through them. */
export function Brokers() {
  // The first seven characters of today's date are its month: '2026-04-17' gives '2026-04'. The
  // function form works this out on the first render only.
  const [month, setMonth] = useState(() => todayIso().slice(0, 7))
  // While the month is half typed, as in '2026-0', null is passed instead of a reader, so
  // loadBrokers is never called with an incomplete month.
  const load = useLoad(isMonth(month) ? () => loadBrokers(month) : null, [month])
  return (
    <>
      <View style={{ marginBottom: 10 }}>
        <Input
          name={tr('Month')}
          aria-label={tr('Month')}
          placeholder="2026-04"
          maxLength={7}
          value={month}
          onChangeText={setMonth}
        />
      </View>
      <Answer load={load} rows={3}>
        {({ items, totalCommissionPaise, totalDuePaise, month: asked }) =>
          items.length === 0 ? (
            <EmptyState
              of="people"
              title={tr('No dispatched load with a broker or agent in this month.')}
            />
          ) : (
            <>
              <Note>
                {trf(
                  'Commission {0} · still to pay {1}',
                  formatPaise(totalCommissionPaise),
                  formatPaise(totalDuePaise),
                )}
              </Note>
              {items.map((due) => (
                <OneBroker key={due.brokerContactId} due={due} month={asked} />
              ))}
              <Words tone="quiet">
                {tr(
                  'A record of what you owe. The payment itself is entered in Cash & Bank or as an expense.',
                )}
              </Words>
            </>
          )
        }
      </Answer>
    </>
  )
}

/**
 * The month given here comes from the answer, not from the input box. The payment is therefore
 * recorded for the month whose figures are on the card, even if the box has been edited since.
 */
function OneBroker({ due, month }: { due: BrokerDue; month: string }) {
  const { broker, brokerContactId, commissionPaise, duePaise, unpricedLoads, rows } = due
  // The field may be absent; zero keeps the comparison below simple and hides the sentence about
  // returned goods.
  const { takenOffPaise = 0 } = due
  const words = trf(
    'Commission {0} · to pay {1}',
    formatPaise(commissionPaise),
    formatPaise(duePaise),
  )
  // A row without rates shows dashes for its base and commission, while its percentage is still
  // given. The button appears for a positive due amount only, and it sends back that same
  // duePaise, so the server learns which figure the user agreed to.
  return (
    <Card gap={4}>
      <KV strong label={broker} value={words} />
      {takenOffPaise > 0 && (
        <Words>
          {trf(
            '{0} less: goods of earlier loads came back after their commission was paid.',
            formatPaise(takenOffPaise),
          )}
        </Words>
      )}
      {unpricedLoads > 0 && (
        <Words>
          {trf('{0} loads have no rate, so no commission is worked out for them.', unpricedLoads)}
        </Words>
      )}
      {rows.map((row) => (
        <Words key={row.id} tone="quiet">
          {dotted([
            row.number,
            fmtDay(row.on),
            row.customerName,
            paiseOrDash(row.basePaise),
            `${bpsToPct(row.bps)}% = ${paiseOrDash(row.commissionPaise)}`,
            row.paidOn && trf('Paid on {0}', fmtDay(row.paidOn)),
            row.isBack && tr('Cancelled'),
          ])}
        </Words>
      ))}
      {duePaise > 0 && (
        <DeedButton
          label={tr('Mark as paid')}
          asks={dotted([broker, formatPaise(duePaise)])}
          sends="POST /manufacturing/loads/brokers/paid"
          record={`${month} ${brokerContactId}`}
          doing={tr('pay commission')}
          send={(keyed) => markBrokerPaid({ month, brokerContactId, duePaise }, keyed)}
          onSaved={() => undefined}
        />
      )}
    </Card>
  )
}

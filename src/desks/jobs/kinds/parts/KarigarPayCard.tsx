/*
 * Shows what is owed to each karigar over a chosen span of days. The two dates drive the load:
 * changing either asks `karigarPay` again, and `Answer` hands over the result. The total comes
 * with that answer and is not added up here.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { addDays } from '#/billing/lawDays'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { DatePick } from '#/desks/kit/DatePick'
import { tr, trc, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { karigarPay } from '../../client'

/** What the shop owes its karigars for the orders that were delivered. */
export function KarigarPayCard() {
  // Starts 30 days back: opened on 31 March, it reads 1 March. The function form runs only on
  // mount, so a later render does not reset a date the user has picked.
  const [from, setFrom] = useState(() => addDays(todayIso(), -30) ?? '')
  const [to, setTo] = useState(() => todayIso())
  const load = useLoad(() => karigarPay({ from, to }), [from, to])
  // Rows are keyed by `karigar`, so the answer must hold one row for each.
  return (
    <Card gap={6}>
      <DatePick label={trc('period', 'From')} value={from} onChange={setFrom} />
      <DatePick label={trc('period', 'To')} value={to} onChange={setTo} />
      <Answer load={load} rows={2}>
        {({ karigars, totalPaise }) =>
          karigars.length === 0 ? (
            <Body dim>{tr('No delivered orders with karigar pay in these days.')}</Body>
          ) : (
            <>
              {karigars.map(({ karigar, orders, pieces, payPaise }) => (
                <KV
                  key={karigar}
                  label={dotted([karigar, trf('{0} orders', orders), trf('{0} pieces', pieces)])}
                  value={formatPaise(payPaise)}
                />
              ))}
              <KV strong label={tr('Total')} value={formatPaise(totalPaise)} />
            </>
          )
        }
      </Answer>
    </Card>
  )
}

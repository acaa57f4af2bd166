/*
 * Shows what one client holds as surety, for either a project or a tender, and takes new entries
 * below the list. The id that is given narrows the load, picks the kind the form starts with and
 * is sent along with the new entry. The type allows one of the two ids and refuses both together,
 * so callers never have to say which should win.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trc } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { addSecurity, listSecurities } from '../../client'
import { SECURITY, securityProblem } from '../rules/fields'
import { SecurityCard } from './SecurityCard'

/** What the client of one project or tender keeps as surety. */
type DepositsProps =
  | { projectId: string; tenderId?: never }
  | { tenderId: string; projectId?: never }

/**
 * The whole props object is handed on to AddDeposit, which keeps the either-or of the type; two
 * loose optional ids would lose it.
 */
export function Deposits(of: DepositsProps) {
  const { projectId, tenderId } = of
  // An id that is absent adds no key to the query. Both ids are dependencies, so a change of
  // project or tender loads again.
  const load = useLoad(
    () =>
      listSecurities({
        show: 'all',
        ...(projectId && { projectId }),
        ...(tenderId && { tenderId }),
      }),
    [projectId, tenderId],
  )
  return (
    <Answer load={load} rows={2}>
      {({ items, heldPaise }) => (
        <>
          <Card>
            <KV strong label={tr('Held by the client')} value={formatPaise(heldPaise)} />
          </Card>
          {items.length === 0 && <Note>{tr('Nothing recorded yet.')}</Note>}
          {items.map((security) => (
            <SecurityCard key={security.id} s={security} />
          ))}
          <AddDeposit of={of} />
        </>
      )}
    </Answer>
  )
}

/**
 * Sits inside the answer, so the form appears once the list has loaded.
 */
function AddDeposit({ of }: { of: DepositsProps }) {
  const { projectId, tenderId } = of
  // Read once when the form mounts, so the starting day and the fallback below stay the same day
  // even past midnight.
  const [today] = useState(todayIso)
  const form = useDeskForm({
    sends: 'POST /contract-projects/gov/securities',
    record: projectId ?? tenderId ?? '',
    fields: SECURITY,
    start: { kind: tenderId ? 'EMD' : 'PERFORMANCE_GUARANTEE', issuedOn: today },
    keeps: ['kind', 'mode', 'bank', 'issuedOn', 'validTill'],
    doing: tr('write down deposits'),
    check: securityProblem,
    // One id goes out with the entry. The empty string only satisfies the type, as the props hold
    // a tender id whenever there is no project id.
    send: (sent, keyed) =>
      addSecurity(
        { ...sent, ...(projectId ? { projectId } : { tenderId: tenderId ?? '' }) },
        keyed,
      ),
    tell: ({ amountPaise }) => formatPaise(amountPaise),
  })
  // Taken out of the form because two pickers use it: a cleared day falls back to today, and its
  // value is the earliest last day that can be picked.
  const issuedOn = form.of('issuedOn')
  return (
    <Card gap={4} label={tr('Add a deposit or guarantee')}>
      <Boxes of={form} names={['kind', 'mode', 'amountPaise', 'instrumentNo', 'bank']} />
      <DatePick {...issuedOn} onChange={(day) => issuedOn.onChange(day || today)} />
      <DatePick {...form.of('validTill')} label={trc('deposit', 'Last day')} min={issuedOn.value} />
      <FormFoot form={form} label={tr('Add')} />
    </Card>
  )
}

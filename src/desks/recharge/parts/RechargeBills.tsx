/*
 * Lists the jobs whose fee or commission still waits for a bill, and lets the user pick some for
 * one draft. The chips choose which of the two loaded lists is shown, and both come in one answer,
 * so switching needs no new load. Picks live in Waiting, which starts afresh when the chip changes
 * because that is its key. MakeBill appears once something is picked, and drafts already made
 * stand on top and open on a tap.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { PickButton } from '#/desks/kit/PickButton'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { useVisitState } from '#/desks/kit/useVisitState'
import { usePicks } from '#/desks/kit/usePicks'
import { useFirst } from '#/books/reports/parts/useFirst'
import { tr, trf } from '#/i18n/tr'
import { shownName } from '#/masters/parties/rules/partyName'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { getRechargeUnbilled } from '../client'
import { MOST_JOBS, type RechargeBill, type RechargeDraft, type WaitingJob } from '../rules/job'
import { MakeBill } from './MakeBill'

type What = RechargeBill['what']

const nothingBilled = () =>
  tr(
    'Only your own fee and your commission are billed. The recharge amount is never on a bill. The bill is a draft: you issue it on the next screen.',
  )

/** Fees that customers owe a bill for, and commissions that providers do. */
export function RechargeBills() {
  const [what, setWhat] = useVisitState<What>('what', () => 'fees')
  const load = useLoad(getRechargeUnbilled, [])
  return (
    <>
      <Note>{nothingBilled()}</Note>
      <Chips<What>
        options={[
          ['fees', tr('Fees of customers')],
          ['commission', tr('Commission from providers')],
        ]}
        value={what}
        onChange={setWhat}
      />
      <Answer load={load} rows={3}>
        {({ fees, commissions, drafts = [] }) => (
          <Waiting
            key={what}
            what={what}
            jobs={what === 'fees' ? fees : commissions}
            drafts={drafts.filter((draft) => draft.what === what)}
          />
        )}
      </Answer>
    </>
  )
}

/**
 * Two jobs belong on one bill when this gives the same answer for both. Fees go by contact, and
 * all jobs without one share null, so they count as alike; commission goes by the provider's name.
 */
const whose = (what: What, { contactId, provider }: WaitingJob): string | null =>
  what === 'fees' ? (contactId ?? null) : provider

interface WaitingProps {
  what: What
  jobs: WaitingJob[]
  drafts: RechargeDraft[]
}

function Waiting({ what, jobs, drafts }: WaitingProps) {
  const openBill = useOpenBill()
  const { picked, toggle, clear } = usePicks<WaitingJob>(jobs, what, () => true)
  const { first, more } = useFirst(jobs)
  // The list's own order decides whose bill it is.
  const highest = jobs.find(({ id }) => picked.some((one) => one.id === id))
  // Jobs for the same payer as the topmost pick, less those already picked, since the button puts
  // each through toggle. The cut keeps the bill within MOST_JOBS: with 3 picked, at most 997 more
  // are offered. With nothing picked there is no highest, and the list is empty.
  const alike = jobs
    .filter((job) => highest && whose(what, job) === whose(what, highest))
    .filter(({ id }) => !picked.some((one) => one.id === id))
    .slice(0, MOST_JOBS - picked.length)
  // Counts the bills made and serves as the key of MakeBill, so a new bill starts without the last
  // one's payer and code.
  const [made, setMade] = useState(0)
  // Drafts count too: with no job waiting but one draft open, the list is still drawn. The hooks
  // stand above this return because React needs them in the same order on each render.
  if (jobs.length + drafts.length === 0) {
    return <EmptyState title={tr('Nothing waiting to be billed.')} body={nothingBilled()} />
  }
  return (
    <>
      {drafts.map(({ invoiceId, customerName, madeOn, totalPaise }) => (
        <DocRow
          key={invoiceId}
          title={shownName(customerName)}
          sub={fmtDay(madeOn)}
          amount={formatPaise(totalPaise)}
          tag={{ label: tr('Draft'), tone: 'wait' }}
          onPress={() => openBill(invoiceId, 'DRAFT')}
        />
      ))}
      {first.map((job) => {
        const isPicked = picked.some(({ id }) => id === job.id)
        return (
          <DocRow
            key={job.id}
            title={dotted([job.provider, job.customerName])}
            sub={dotted([job.number, fmtDay(job.onDate)])}
            amount={formatPaise(what === 'fees' ? job.feePaise : job.commissionPaise)}
            tag={{ label: isPicked ? tr('Picked') : tr('Not billed'), tone: 'wait' }}
            onPress={() => toggle(job)}
            right={<PickButton isPicked={isPicked} onPress={() => toggle(job)} />}
          />
        )
      })}
      {more}
      {alike.length > 0 && (
        <Btn
          kind="ghost"
          label={trf('Pick {0} more like it', alike.length)}
          onPress={() => alike.forEach(toggle)}
        />
      )}
      {picked.length > 0 && (
        <MakeBill
          key={made}
          what={what}
          picked={picked}
          highest={highest}
          onMade={() => {
            // The picks go first, as their jobs are now on a draft and must not be sent again.
            clear()
            setMade(made + 1)
          }}
        />
      )}
    </>
  )
}

/*
 * Loads one enrolment and lays out everything the desk sees of it, from the heading and the
 * warnings down to the bills. Answer hands the loaded record to the render function, and every
 * card below reads that same record. Cards that get `onChanged` call it to have the enrolment read
 * again, so that the whole page follows from one fresh copy. StateNotes gathers the warnings, and
 * takes the words for a paused enrolment from frozenText.
 */
import { said } from '#/net/said'
import { formatAddress } from '#/billing/address'
import { Answer } from '#/desks/kit/Answer'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useBusiness } from '#/settings/business/useBusiness'
import { Card } from '#/ui/doc/Card'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { SubscriberDeskCard } from '../../cable/parts/SubscriberDeskCard'
import { MemberDeskCard } from '../../classes/parts/MemberDeskCard'
import { getEnrolment } from '../../client'
import { ExtraFeeCard } from '../../fees/parts/ExtraFeeCard'
import { InstalmentsCard } from '../../fees/parts/InstalmentsCard'
import type { DeskProps } from '../../parts/deskProps'
import { enrolmentTag, validLine } from '../../parts/memberTexts'
import type { Enrolment } from '../../rules/enrolment'
import { BillRows } from './BillRows'
import { DetailsCard } from './DetailsCard'
import { EnrolSteps } from './EnrolSteps'
import { SessionsCard } from './SessionsCard'

interface EnrolViewProps extends DeskProps {
  id: string
}

/** One enrolment, and all that is done with it. */
export function EnrolView({ id, words, shop, openBill }: EnrolViewProps) {
  // The id is in the dependency list so that another enrolment is loaded when the view is given
  // another id.
  const load = useLoad(() => getEnrolment(id), [id])
  // Turns a null address into undefined, which is how the member card below is told that there is
  // none.
  const address = formatAddress(useBusiness()?.address) ?? undefined
  const onChanged = () => void load.reload()
  const onNote = (text: string) => alert(tr('Done'), text)
  return (
    <Answer load={load}>
      {(e) => {
        // Only CANCELLED closes an enrolment. A paused or expired one stays open, since it can
        // still be resumed or renewed.
        const open = e.status !== 'CANCELLED'
        // The props that three of the cards have in common; each adds its own beside them.
        const card = { e, open, onChanged, onNote }
        // A cancelled enrolment keeps its heading, details and bills but loses the steps and the
        // extra fee. The sessions card is tested against null and not for truthiness, so a total
        // of 0 still shows it.
        return (
          <>
            <DocRow
              title={e.customerName || tr(words.one)}
              sub={dotted([e.planName, validLine(e)])}
              tag={enrolmentTag(e.status)}
            />
            <StateNotes e={e} />
            {open && <EnrolSteps e={e} shop={shop} openBill={openBill} />}
            <DetailsCard e={e} open={open} shop={shop} />
            {e.sessionsTotal !== null && <SessionsCard e={e} open={open} />}
            <MemberDeskCard {...card} shop={shop} address={address} />
            <InstalmentsCard {...card} openBill={openBill} />
            {open && <ExtraFeeCard e={e} onChanged={onChanged} onNote={onNote} />}
            <SubscriberDeskCard {...card} openBill={openBill} />
            <BillRows e={e} openBill={openBill} />
          </>
        )
      }}
    </Answer>
  )
}

/**
 * Builds one line of text out of up to three sentences. A pack with an end day and a reason gets
 * all three; a recurring enrolment with neither gets just the first.
 */
function frozenText({ billingMode, pausedOn, pausedUntil, pauseReason }: Enrolment): string {
  // The two modes differ in what a pause does: a pack gets its days back at the end, while for the
  // others billing stops.
  const since =
    billingMode === 'pack'
      ? trf('Paused since {0}. On resume, the days paused are added to the end.', fmtDay(pausedOn))
      : trf('Paused since {0}. No bills are made while paused.', fmtDay(pausedOn))
  // Absent parts are dropped before joining, so a missing day or reason leaves no double space.
  return [
    since,
    pausedUntil &&
      trf('Frozen until {0}: it starts again by itself that day.', fmtDay(pausedUntil)),
    pauseReason && trf('Reason: {0}', pauseReason),
  ]
    .filter(Boolean)
    .join(' ')
}

/** What somebody at the desk has to know before anything else. */
function StateNotes({ e }: { e: Enrolment }) {
  const { status, billingMode, pausedOn, pendingPlanId, pendingPlanName, pendingFrom } = e
  // Each entry is either a text or something falsy, and their order here is the order on screen. A
  // pause without a day gives no note, as its sentence is built around that day, and a change of
  // plan needs both the plan and the day it starts. A pending plan without a name is still
  // announced, as "another plan".
  const notes = [
    status === 'PAUSED' && pausedOn && frozenText(e),
    status === 'EXPIRED' &&
      billingMode === 'pack' &&
      tr('This pack has ended: renew it. A pack that has run out cannot be frozen.'),
    pendingPlanId &&
      pendingFrom &&
      trf(
        'Moves to {0} from {1}. Bills made before that stay on the old plan.',
        pendingPlanName || tr('another plan'),
        fmtDay(pendingFrom),
      ),
    e.isGivenBack && tr('Not paid: the bill was given back'),
    e.billProblem && trf('The bill could not be made: {0}', said(e.billProblem)),
  ].filter((note) => typeof note === 'string' && note !== '')
  // Without this an enrolment with nothing to report would show an empty card. Below, the text of
  // a note is also its React key, so two notes must not have the same words.
  if (notes.length === 0) return null
  return (
    <Card gap={6}>
      {notes.map((note) => (
        <Note key={String(note)}>{String(note)}</Note>
      ))}
    </Card>
  )
}

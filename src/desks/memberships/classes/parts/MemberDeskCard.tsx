/*
 * Puts together the cards kept for one gym or coaching member: attendance, ledger, and then a
 * concession or an upgrade where the enrolment allows it. The enrolment and the open flag come in
 * from outside and decide which cards appear. Attendance and ledger load their own data, so one
 * can still be waiting while the other is drawn. Notes from marking and upgrading go up through
 * the same onNote.
 */
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { tr, trf } from '#/i18n/tr'
import { isQueued } from '#/net/keep/model'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import type { CardProps } from '../../parts/deskProps'
import { attendanceHistory, markAttendance } from '../client'
import { ConcessionCard } from './ConcessionCard'
import { LedgerCard } from './LedgerCard'
import { queuedMark } from './queuedMark'
import { UpgradeCard } from './UpgradeCard'

interface MemberDeskCardProps extends CardProps {
  shop: string
  /** Under the shop's name on a certificate. */
  address?: string | undefined
}

/** What a gym or a class keeps of a member: the days, the money, and what the fee is lowered by. */
export function MemberDeskCard({ shop, address, ...card }: MemberDeskCardProps) {
  const { e, open } = card
  if (e.section === 'subscription') return null
  // All four conditions must hold. A gym member on a pack whose status is PAUSED gets no upgrade
  // card, and neither does one whose card is not open.
  const canUpgrade =
    e.section === 'gym' && open && e.billingMode === 'pack' && e.status !== 'PAUSED'
  return (
    <>
      <Days {...card} />
      <LedgerCard e={e} shop={shop} address={address} />
      {e.section === 'coaching' && <ConcessionCard e={e} open={open} />}
      {canUpgrade && <UpgradeCard e={e} onNote={card.onNote} />}
    </>
  )
}

/**
 * Limits the dates written out, not the count above them: with 20 items the line lists the first
 * 14 in the order they came.
 */
const DAYS_SHOWN = 14

/**
 * The history is drawn whatever the status, but the button needs an open card and an ACTIVE
 * enrolment.
 */
function Days({ e: { id, status, customerName }, open, onNote }: CardProps) {
  const load = useLoad(() => attendanceHistory(id), [id])
  return (
    <>
      <Section>{tr('Attendance')}</Section>
      <Card gap={6}>
        <Answer load={load} rows={1}>
          {({ count, items }) => (
            <>
              <Body strong>
                {count === 1
                  ? trf('{0} day in the last 60', count)
                  : trf('{0} days in the last 60', count)}
              </Body>
              {items.length > 0 && (
                <Words tone="quiet">
                  {items
                    .slice(0, DAYS_SHOWN)
                    .map(({ day }) => fmtDay(day))
                    .join(' · ')}
                </Words>
              )}
            </>
          )}
        </Answer>
        {open && status === 'ACTIVE' && (
          <DeedButton
            label={tr('Mark present today')}
            sends={`POST /enrolments/${id}/attendance`}
            doing={tr('mark attendance')}
            tell={() => customerName ?? ''}
            send={async (keyed) => {
              // The body is empty, so no day is named here, unlike in the day sheet, which sends
              // the day it shows.
              const marked = await markAttendance(id, {}, keyed)
              // A mark that was not queued leaves the note as it is.
              if (isQueued(marked)) onNote(queuedMark())
              return marked
            }}
          />
        )}
      </Card>
    </>
  )
}

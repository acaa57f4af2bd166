/*
 * Shows a form for a new tender above the list of tenders already written down, and lets each one
 * be moved from status to status. The list holds a single open id, so at most one tender has its
 * deposits unfolded at a time. A card takes its tag from the status table, and the status also
 * decides which moves are offered below it. The form and the moves write through the client, each
 * passing on the keyed value it was given.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { DeedButton } from '#/desks/kit/DeedButton'
import { useDesk } from '#/desks/kit/Desk'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trc, trk } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { type DocTag, Tag } from '#/ui/doc/Tag'
import { Here, usePlace } from '#/ui/page/leaving'
import { Words } from '#/ui/Words'
import { useLoad } from '#/ui/page/useLoad'
import { listTenders, saveTender, setTenderStatus } from '../../client'
import { Titled } from '../../parts/Titled'
import type { Tender, TenderMove, TenderStatus } from '../../types/works'
import { TENDER } from '../rules/fields'
import { runOutTag } from '../rules/runOut'
import { Deposits } from './Deposits'

/**
 * Typed as a full Record, so a new status without a word and a tone does not compile. The words
 * are only marked here; the card translates them with the 'tender' context when it is drawn.
 */
const STATES: Readonly<Record<TenderStatus, readonly [string, DocTag['tone']]>> = {
  PREPARING: [trk('Being prepared'), 'wait'],
  SUBMITTED: [trk('Submitted'), 'wait'],
  WON: [trk('Won'), 'done'],
  LOST: [trk('Lost'), 'off'],
  CANCELLED: [trk('Cancelled'), 'off'],
}

/** What the business bids for, and how each bid went. */
export function Tenders() {
  const load = useLoad(listTenders)
  const { again } = useDesk()
  // Runs on the first render only. When the desk hands back a write whose body names a tender,
  // that tender starts open, so its deposits are in view at once. A tenderId that is missing or no
  // string leaves every card closed.
  const [openId, setOpenId] = useState<string | null>(() => {
    const tenderId = again?.body['tenderId']
    return typeof tenderId === 'string' ? tenderId : null
  })
  // Changing openId unmounts the Deposits that was open, with whatever state it holds, so the
  // change is given to leave as a callback instead of being made directly. With A open, pressing B
  // opens B and closes A; pressing B again sets null.
  const place = usePlace()
  return (
    <>
      <AddTender />
      <Here value={place}>
        <Answer load={load} rows={3}>
          {({ items }) => (
            <>
              {items.length === 0 && <Note>{tr('No tenders yet.')}</Note>}
              {items.map((tender) => (
                <TenderCard
                  key={tender.id}
                  tender={tender}
                  isOpen={tender.id === openId}
                  onDeposits={() =>
                    place.leave(() => setOpenId(tender.id === openId ? null : tender.id))
                  }
                />
              ))}
            </>
          )}
        </Answer>
      </Here>
    </>
  )
}

function AddTender() {
  const form = useDeskForm({
    sends: 'POST /contract-projects/gov/tenders',
    record: 'new',
    fields: TENDER,
    keeps: ['authority'],
    doing: tr('write down tenders'),
    // The null stands where the id of an existing tender would go, since this form only makes new
    // ones.
    send: (tender, keyed) => saveTender(null, tender, keyed),
    tell: ({ tenderNo }) => tenderNo,
  })
  return (
    <Card gap={4} label={tr('Add the tender')}>
      <Boxes
        of={form}
        names={['tenderNo', 'authority', 'workName', 'estimatedValuePaise', 'lastDateOn']}
      />
      <FormFoot form={form} label={tr('Add the tender')} />
    </Card>
  )
}

interface TenderCardProps {
  tender: Tender
  isOpen: boolean
  onDeposits: () => void
}

function TenderCard({ tender, isOpen, onDeposits }: TenderCardProps) {
  const { id, tenderNo, authority, workName, estimatedValuePaise, lastDateOn, status } = tender
  const [word, tone] = STATES[status]
  // A value or a date that is not known gives a falsy entry, which is filtered out before the
  // join, so no stray dot is left between the facts.
  const facts = [
    workName,
    estimatedValuePaise && formatPaise(estimatedValuePaise),
    lastDateOn && `${tr('Last date to submit')}: ${fmtDay(lastDateOn)}`,
  ]
  // The run-out tag is shown only while the tender is being prepared and has a last day, because
  // that day is the one for submitting. Deposits stands beside the card, not in it, and is mounted
  // only while open.
  return (
    <>
      <Card gap={8} label={tenderNo}>
        <Titled
          title={`${tenderNo} · ${authority}`}
          sub={facts.filter(Boolean).join(' · ')}
          tag={{ label: trc('tender', word), tone }}
        />
        {status === 'PREPARING' && tender.lastDateState !== 'NO_DATE' && (
          <View style={{ alignItems: 'flex-start' }}>
            <Tag {...runOutTag(tender.lastDateState, tender.lastDateDaysLeft)} />
          </View>
        )}
        {tender.note ? <Words>{tender.note}</Words> : null}
        <Steps tender={tender} />
        <Btn
          kind="ghost"
          label={isOpen ? tr('Close the earnest money') : tr('Earnest money')}
          onPress={onDeposits}
        />
      </Card>
      {isOpen && <Deposits tenderId={id} />}
    </>
  )
}

/**
 * Offers the moves that the present status allows: PREPARING leads to SUBMITTED or CANCELLED, and
 * SUBMITTED to WON, LOST or CANCELLED.
 */
function Steps({ tender: { id, tenderNo, status } }: { tender: Tender }) {
  const words = {
    sends: `POST /contract-projects/gov/tenders/${id}/status`,
    doing: tr('write down tenders'),
    tell: () => tenderNo,
  } as const
  // An empty note adds no key to the body: move('WON', '', keyed) sends only the status.
  const move = (to: TenderMove['status'], note: string, keyed: Keyed) =>
    setTenderStatus(id, { status: to, ...(note && { note }) }, keyed)
  const step = (label: string, to: TenderMove['status']) => (
    <DeedButton {...words} label={label} send={(keyed) => move(to, '', keyed)} />
  )
  // The endings that may carry a note. It can be left blank, hence least is 0, and move then
  // leaves it out.
  const ends = (label: string, to: TenderMove['status']) => (
    <CancelWithReason
      {...words}
      isQuiet
      label={label}
      question={tr('A note (optional)')}
      least={0}
      send={(note, keyed) => move(to, note, keyed)}
    />
  )
  if (status === 'PREPARING') {
    return (
      <>
        <BtnRow>{step(tr('Submitted'), 'SUBMITTED')}</BtnRow>
        {ends(tr('Cancel the tender'), 'CANCELLED')}
      </>
    )
  }
  // WON, LOST and CANCELLED are final on this card, so they get no buttons.
  if (status !== 'SUBMITTED') return null
  return (
    <>
      <BtnRow>{step(tr('Won'), 'WON')}</BtnRow>
      {ends(trc('tender', 'Lost'), 'LOST')}
      {ends(tr('Cancel the tender'), 'CANCELLED')}
    </>
  )
}

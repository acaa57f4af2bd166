/*
 * Keeps the register of grain that customers bring to be ground, from taking it in to giving it
 * back and billing the fee. A new job is sent by the form at the top, and each job then has a card
 * whose steps come from the job itself: its list of next statuses and its billing marks decide
 * what can be pressed. Nothing here works out a fee or the next status; the cards show what was
 * read.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { moneySymbol } from '#/billing/moneySymbol'
import { formatPaise } from '#/billing/units'
import { BillButton } from '#/desks/kit/BillButton'
import { Boxes } from '#/desks/kit/Boxes'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Line } from '#/desks/kit/Line'
import { PartyField } from '#/desks/kit/PartyField'
import { Register } from '#/desks/kit/Register'
import { ShareSlip } from '#/desks/kit/ShareSlip'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import {
  billGrind,
  createGrind,
  type GrindJob,
  grindPdfSource,
  grindWasBilled,
  listGrinds,
  setGrindStatus,
} from '#/desks/loads/client'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import { shownName } from '#/masters/parties/rules/partyName'
import { GIVEN_BACK, GRINDING } from '../rules/boxes'
import { grindTag, weightText } from '../rules/words'

/** Customers' own grain, ground for a fee. */
export const Grinding = () => (
  <Register
    read={listGrinds}
    add={{ label: tr('Take in grain to grind'), form: <NewGrind /> }}
    empty={{ of: 'sack', title: tr('No grinding jobs yet.') }}
    renderSummary={({ openCount, feeToBillPaise }) => (
      <Note>
        {trf('{0} jobs open · fee ready to bill {1}', openCount, formatPaise(feeToBillPaise))}
      </Note>
    )}
    top={
      <Words tone="quiet">
        {tr('Make the bill on the job’s card. The grain stays the customer’s.')}
      </Words>
    }
    renderEntry={(job) => <GrindCard key={job.id} job={job} />}
  />
)

/**
 * Takes in one lot of grain, with today as the day received unless it is changed. The fee per kg
 * gets its own text box because its label carries the shop's currency sign.
 */
function NewGrind() {
  const form = useDeskForm({
    sends: 'POST /manufacturing/mill/grinds',
    record: 'new',
    fields: GRINDING,
    start: { receivedOn: todayIso() },
    doing: tr('take in grain'),
    // The form calls the party customer, but the request wants contactId; all other boxes go out
    // under their own names.
    send: ({ customer, ...job }, keyed) => createGrind({ ...job, contactId: customer }, keyed),
    tell: ({ number, customerName }) => `${number}, ${customerName}`,
  })
  return (
    <>
      <PartyField {...form.of('customer')} />
      <Boxes of={form} names={['grain', 'receivedKg']} />
      <TextBox {...form.of('ratePerKgPaise')} label={trf('Fee per kg ({0})', moneySymbol())} />
      <Boxes of={form} names={['receivedOn', 'dueOn']} />
      <Words tone="quiet">
        {tr(
          'The grain is the customer’s own, so no stock moves. The fee is worked out once from the kg received. GST on this job work is added on the bill at the rate book rate (5% on food grain).',
        )}
      </Words>
      <FormFoot form={form} />
    </>
  )
}

/**
 * One job, closed until its line is pressed. Giving back and making a due bill are offered even on
 * a closed card, as they are the next work to do, while a bill already made shows only on an
 * opened one. Cancelling is offered only when the job's own next list has CANCELLED, so a new
 * status needs no change here.
 */
function GrindCard({ job }: { job: GrindJob }) {
  // The due day is optional: without it the line shows the day received alone, with no arrow.
  const { id, number, status, dueOn } = job
  const [isOpen, setOpen] = useState(false)
  return (
    <Card gap={6}>
      <Line
        first
        title={dotted([number, shownName(job.customerName)])}
        sub={dotted([
          `${job.grain} ${weightText(job.receivedKg)} kg`,
          fmtDay(job.receivedOn) + (dueOn ? ` → ${fmtDay(dueOn)}` : ''),
          formatPaise(job.feePaise),
        ])}
        tag={grindTag(status)}
        onPress={() => setOpen(!isOpen)}
      />
      {job.next.includes('DELIVERED') && <Steps job={job} />}
      {(job.isToBill || (isOpen && job.invoiceId)) && <Bill job={job} />}
      {isOpen && (
        <>
          <KV label={tr('Received kg')} value={weightText(job.receivedKg)} />
          <KV label={tr('Fee per kg')} value={formatPaise(job.ratePerKgPaise)} />
          <KV strong label={trc('grinding', 'Fee')} value={formatPaise(job.feePaise)} />
          <KV label={tr('Given back kg')} value={weightText(job.returnedKg)} />
          <ShareSlip name={number} source={() => grindPdfSource(id)} />
          {job.next.includes('CANCELLED') && (
            <CancelWithReason
              label={tr('Cancel')}
              question={tr('Why is this job cancelled?')}
              least={3}
              most={240}
              sends={`POST /manufacturing/mill/grinds/${id}/status`}
              doing={tr('take in grain')}
              send={(reason, keyed) => setGrindStatus(id, { status: 'CANCELLED', reason }, keyed)}
              onSaved={() => undefined}
            />
          )}
        </>
      )}
    </Card>
  )
}

/**
 * Offers two ways to settle the fee: make the bill here, or mark the job as billed elsewhere. The
 * second shows only while the job has no invoice, and asks first with number, customer and fee, so
 * that the wrong job is not marked.
 */
function Bill({ job }: { job: GrindJob }) {
  const { id, number, customerName, feePaise, invoiceId } = job
  return (
    <BtnRow>
      <BillButton
        item={job}
        label={tr('Make the bill')}
        sends={`POST /manufacturing/mill/grinds/${id}/bill`}
        make={(keyed) => billGrind(id, keyed)}
      />
      {!invoiceId && (
        <DeedButton
          label={tr('Already billed')}
          asks={dotted([number, shownName(customerName), formatPaise(feePaise)])}
          sends={`POST /manufacturing/mill/grinds/${id}/billed`}
          doing={tr('take in grain')}
          send={(keyed) => grindWasBilled(id, keyed)}
          onSaved={() => undefined}
        />
      )}
    </BtnRow>
  )
}

/**
 * Records the kg given back together with the new status. One form serves both buttons, so a
 * weight typed before 'Mark ready' is sent with that step too. GrindCard draws it only while
 * DELIVERED is a possible next status.
 */
function Steps({ job: { id, next, returnedKg } }: { job: GrindJob }) {
  // A weight saved earlier, for instance when the job was marked ready, stands in the box again;
  // without one the key is left out of the start values.
  const form = useDeskForm({
    sends: `POST /manufacturing/mill/grinds/${id}/status`,
    fields: GIVEN_BACK,
    start: { ...(returnedKg && { returnedKg }) },
    doing: tr('take in grain'),
    // Only the 'Mark ready' button passes READY. Any other save, such as the main button's, means
    // DELIVERED, so a further status would need its own branch here.
    send: (given, keyed, _values, as) =>
      setGrindStatus(id, { ...given, status: as === 'READY' ? 'READY' : 'DELIVERED' }, keyed),
    onSaved: () => undefined,
  })
  return (
    <>
      <Boxes of={form} names={['returnedKg']} />
      <FormFoot form={form} label={tr('Given back')}>
        {next.includes('READY') && (
          <Btn
            flex={1}
            kind="ghost"
            label={tr('Mark ready')}
            disabled={form.busy}
            onPress={() => form.save('READY')}
          />
        )}
      </FormFoot>
    </>
  )
}

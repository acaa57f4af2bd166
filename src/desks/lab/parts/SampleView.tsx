/*
 * Shows one sample from its facts to its printed slips, with the buttons its state allows.
 * SampleView loads it by id, Answer hands the loaded sample to Shown, and Shown decides each part
 * from `status`, `invoiceId`, `invoice` and the two numbers. Moves to DELIVERED and CANCELLED go
 * through `setLabStatus` here, while the move to REPORTED sits in Results beside the results it
 * depends on.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { BillTo } from '#/desks/kit/BillTo'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { DeedButton } from '#/desks/kit/DeedButton'
import { ShareSlip } from '#/desks/kit/ShareSlip'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { billLabOrder, getLabOrder, labSlipSource, setLabStatus } from '../client'
import { genderWord, type LabOrder } from '../rules/sample'
import { Results } from './Results'
import { sampleTag } from './sampleTag'

export function SampleView({ id }: { id: string }) {
  const load = useLoad(() => getLabOrder(id), [id])
  return <Answer load={load}>{(sample) => <Shown sample={sample} />}</Answer>
}

/**
 * Which buttons appear follows the life of a sample. It can be billed in any status but CANCELLED
 * as long as it has no `invoiceId`. It can be cancelled only while COLLECTED and unbilled, so a
 * bill or a released report takes that button away. It can be handed over only from REPORTED. A
 * receipt needs a sample number and a report slip needs a report number, as each slip is named by
 * it.
 */
function Shown({ sample }: { sample: LabOrder }) {
  const { id, sampleNo, status, tests, resultsIn, reportNo, invoice, cancelReason } = sample
  // The amount is optional in LabOrder, so a sample without it counts as 0 and the "Still to pay"
  // card is left out.
  const { toPayPaise = 0 } = sample
  // Opens the bill by the id inside `invoice`. The button needs that object, not just `invoiceId`,
  // and a bill without a number is labelled as a draft.
  const openBill = useOpenBill()
  return (
    <>
      <Facts sample={sample} />
      {cancelReason && <Note whole>{cancelReason}</Note>}
      {invoice && (
        <BtnRow>
          <Btn
            flex={1}
            kind="ghost"
            label={`${tr('Bill')}: ${invoice.invoiceNumber ?? tr('Draft')}`}
            onPress={() => openBill(invoice.id)}
          />
        </BtnRow>
      )}
      <Section>{trf('Tests · {0} of {1} results in', resultsIn, tests.length)}</Section>
      <Results sample={sample} />
      {toPayPaise > 0 && (
        <Card gap={6}>
          <KV strong label={trc('lab', 'Still to pay')} value={formatPaise(toPayPaise)} />
        </Card>
      )}
      {status === 'REPORTED' && (
        <BtnRow>
          <DeedButton
            kind="primary"
            label={tr('Handed over to the patient')}
            sends={`POST /lab/orders/${id}/status`}
            doing={tr('move samples')}
            send={(keyed) => setLabStatus(id, 'DELIVERED', '', keyed)}
            onSaved={() => undefined}
          />
        </BtnRow>
      )}
      {!sample.invoiceId && status !== 'CANCELLED' && (
        <BillTo
          item={sample}
          known={{ name: sample.patientName, phone: sample.phone }}
          sends={`POST /lab/orders/${id}/bill`}
          make={(contactId, keyed) => billLabOrder(id, contactId, keyed)}
        />
      )}
      {status === 'COLLECTED' && !sample.invoiceId && (
        <CancelWithReason
          label={tr('Cancel sample')}
          note={sampleNo}
          most={200}
          sends={`POST /lab/orders/${id}/status`}
          doing={tr('move samples')}
          send={(reason, keyed) => setLabStatus(id, 'CANCELLED', reason, keyed)}
          onSaved={() => undefined}
        />
      )}
      {sampleNo !== '' && (
        <>
          <Section>{tr('Sample receipt')}</Section>
          <ShareSlip name={sampleNo} source={() => labSlipSource(id, 'sample')} />
        </>
      )}
      {reportNo && (
        <>
          <Section>{tr('Laboratory report')}</Section>
          <ShareSlip name={reportNo} source={() => labSlipSource(id, 'report')} />
        </>
      )}
    </>
  )
}

/**
 * The due day gives way to the report number: once a report has its number, the day it was
 * expected is no longer shown. Missing parts of the patient's line are dropped before joining, so
 * no stray commas appear.
 */
function Facts({ sample }: { sample: LabOrder }) {
  const { patientName, patientAge, reportNo, reportDueOn } = sample
  // This is the untranslated word, so it goes through `tr` below; it is undefined where no gender
  // is known, and then left out.
  const gender = genderWord(sample)
  return (
    <Card gap={6}>
      <KV strong label={tr('Status')} value={sampleTag(sample).label} />
      <KV label={tr('Date')} value={fmtDay(sample.collectedOn)} />
      {reportNo && <KV label={tr('Report')} value={reportNo} />}
      <KV
        label={tr('Patient')}
        value={dotted([
          [patientName, patientAge, gender && tr(gender)].filter(Boolean).join(', '),
          sample.phone,
        ])}
      />
      {sample.referredBy && <KV label={tr('Referred by (doctor)')} value={sample.referredBy} />}
      {reportDueOn && !reportNo && <KV label={tr('Report due')} value={fmtDay(reportDueOn)} />}
      <KV strong label={tr('Amount')} value={formatPaise(sample.subtotalPaise)} />
    </Card>
  )
}

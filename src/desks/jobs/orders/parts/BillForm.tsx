/*
 * Asks how a job is to be billed and makes the draft bill: the estimate billed as a chosen
 * service, or only the parts and labour. The job's lines decide the first choice and, together
 * with the current one, the note below it. The fields shown follow the choice, and `check` refuses
 * a bill that would lack its service or its lines. Once the bill is made, the form closes and the
 * new bill opens.
 */
import { formatPaise } from '#/billing/units'
import { useServices } from '#/billing/services'
import { Choices } from '#/desks/kit/Choices'
import { FormFoot } from '#/desks/kit/FormFoot'
import { GstWords } from '#/desks/kit/GstWords'
import { choice, other } from '#/desks/kit/rules/fields'
import { ServicePick } from '#/desks/kit/ServicePick'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { tr, trf, trk } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { convertJobOrder } from '../../client'
import { estimateBillNote, estimateOnBillDefault } from '../../garage/rules/estimateOnBill'
import type { JobOrder } from '../../rules/jobOrder'
import { SetupNote } from './SetupNote'

interface BillFormProps {
  job: JobOrder
}

/**
 * `isTold` gets its first value from `start` in the form below. `withSetup` is not set there and
 * begins at false, so the setup charge goes on the bill only when somebody adds it.
 */
const FIELDS = {
  isTold: choice(
    '',
    [
      [true, trk('Bill the estimate')],
      [false, trk('Only parts and labour')],
    ],
    true,
  ),
  serviceItemId: other<string>(trk('Bill it as')),
  withSetup: choice(
    '',
    [
      [false, trk('Not on this bill')],
      [true, trk('Add it')],
    ],
    false,
  ),
}

/**
 * The keys are the answers of estimateBillNote, which looks its sentence up here; a new answer
 * needs a sentence of its own.
 */
const NOTES = {
  billed: trk('The bill has one line: what you told the customer, with the GST inside it.'),
  twice: trk(
    'The estimate comes on top of the parts and labour of this job. Is that what you told?',
  ),
  off: trk('The bill has the parts and labour of this job. The estimate is not on it.'),
} as const

/** Makes the bill of a job whose customer was told an amount. */
export function BillForm({ job }: BillFormProps) {
  const openBill = useOpenBill()
  // While there is no list of services, an empty one stands in, and no service is chosen
  // beforehand.
  const services = useServices() ?? []
  const { id, lines, estimatePaise } = job
  // 0 for a job without a print part or without a charge, which hides the question about the setup
  // charge.
  const setupPaise = job.printJob?.setupChargePaise ?? 0
  // With exactly one service there is nothing to choose, so it is filled in; with several the
  // choice stays open.
  const form = useDeskForm({
    sends: `POST /job-orders/${id}/convert-to-invoice`,
    fields: FIELDS,
    start: {
      isTold: estimateOnBillDefault(lines),
      serviceItemId: services.length === 1 ? services[0]?.id : null,
    },
    doing: tr('make bills'),
    // The estimate needs a service to be billed as. The other way needs at least one line, since
    // the bill would otherwise have nothing on it.
    check: ({ isTold, serviceItemId }) =>
      isTold && !serviceItemId
        ? tr('Choose the service that the estimate is billed as.')
        : !isTold && lines.length === 0
          ? tr('This job has no parts or labour: bill the estimate.')
          : null,
    // `estimate` is the service's id only while the estimate is billed. Otherwise no options are
    // sent at all, so a service or setup charge chosen before switching to parts and labour does
    // not slip onto the bill.
    send: ({ isTold, serviceItemId, withSetup }, keyed) => {
      const estimate = isTold && serviceItemId
      return convertJobOrder(
        id,
        estimate ? { estimateServiceItemId: estimate, withSetup } : undefined,
        keyed,
      )
    },
    onSaved: ({ invoiceId }, close) => {
      close()
      openBill(invoiceId)
    },
  })
  // Read from the live form, so the note and the fields change as soon as the choice does. On top
  // of existing lines the estimate could be counted twice, hence the warning tone for that note.
  const { isTold } = form.values
  const note = estimateBillNote(lines, isTold)
  return (
    <>
      <Words>{trf('Estimate told to the customer: {0}', formatPaise(estimatePaise ?? 0))}</Words>
      <Choices {...form.of('isTold')} />
      {note === 'billed' ? (
        <GstWords>{tr(NOTES.billed)}</GstWords>
      ) : (
        <Words tone={isTold ? 'warning' : 'quiet'}>{tr(NOTES[note])}</Words>
      )}
      {isTold && <ServicePick {...form.of('serviceItemId')} chips="price" />}
      {isTold && setupPaise > 0 && (
        <>
          <Words>
            {trf('Plates and setup charge: {0}, on top of the estimate.', formatPaise(setupPaise))}
          </Words>
          <Choices {...form.of('withSetup')} />
        </>
      )}
      {!isTold && <SetupNote job={job} />}
      <FormFoot form={form} label={tr('Make draft bill')} />
    </>
  )
}

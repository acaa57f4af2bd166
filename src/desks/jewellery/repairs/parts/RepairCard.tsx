/*
 * Shows one repair ticket and offers the steps its status allows: start, mark ready, deliver, bill
 * or cancel. Each step sends a move for the ticket's id, and the card itself keeps no copy of the
 * status. Small helpers turn the ticket into lines of text, and the printed slip is built from the
 * same ticket when it is asked for. Without the right to write, the card still shows the facts,
 * the slip and a bill that already exists.
 */
import { rs } from '#/billing/moneySymbol'
import { formatPaise } from '#/billing/units'
import { askUnpaid } from '#/desks/kit/askUnpaid'
import { BillButton } from '#/desks/kit/BillButton'
import { Boxes } from '#/desks/kit/Boxes'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Entry } from '#/desks/kit/Entry'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Stack } from '#/desks/kit/Stack'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { metalWord } from '#/desks/jewellery/rules/rateRows'
import { PrintSlip } from '#/desks/jewellery/slips/PrintSlip'
import { AdvanceRows } from '#/documents/orders/parts/AdvanceRows'
import { tr, trc, trf, trk } from '#/i18n/tr'
import { BtnRow } from '#/ui/doc/BtnRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { billRepair, moveRepair, type RepairTicket } from '../client'
import { NEW_REPAIR, READY } from '../rules/boxes'

/**
 * These are translation keys, not finished words: tr is applied when the card is drawn. The Record
 * type makes a new status fail to compile until it has a word here.
 */
const STATUS: Readonly<Record<RepairTicket['status'], string>> = {
  RECEIVED: trk('goods|Received'),
  WORKING: trk('Being worked on'),
  READY: trk('Ready'),
  DELIVERED: trk('goods|Delivered'),
  CANCELLED: trk('Cancelled'),
}

/**
 * The words come from the choices of the intake form, so both stay alike; a kind that is not among
 * them reads as other work.
 */
const kindText = (kind: string): string =>
  tr(NEW_REPAIR.kind.words.find(([one]) => one === kind)?.[1] ?? trk('Other work'))

/**
 * A missing or empty metal gives null, which the slip leaves out.
 */
const metalText = ({ metal }: RepairTicket): string | null => (metal ? tr(metalWord(metal)) : null)

/**
 * A piece that came in at 4.500 g without a promised day reads "In 4.500 g · promised —". The part
 * about leaving is added once there is a weight out.
 */
function weightText({ weightInGrams, weightOutGrams, weightDiffGrams, promisedOn }: RepairTicket) {
  const came = trf(
    'In {0} · promised {1}',
    weightInGrams === null ? '—' : trf('{0} g', weightInGrams),
    promisedOn ? fmtDay(promisedOn) : '—',
  )
  if (weightOutGrams === null) return came
  const left = trf('out {0} g', weightOutGrams)
  // The difference is the figure on the ticket, not worked out here, and the brackets go when it
  // is null.
  return `${came} · ${left}${weightDiffGrams === null ? '' : ` (${trf('{0} g', weightDiffGrams)})`}`
}

/**
 * With no GST the total stands alone. Otherwise the sum is spelled out: an estimate of 50000 paise
 * with 9000 GST shows 500, 90 and 590 rupees, and a final charge takes the place of the estimate
 * once it is set. A final charge of 0 counts as set, because only null falls back.
 */
function moneyText({ finalPaise, estimatePaise, advancePaise, gst }: RepairTicket): string {
  const charge =
    gst.gstPaise === 0
      ? formatPaise(gst.totalPaise)
      : trf(
          '{0} + GST {1} = {2}',
          formatPaise(finalPaise ?? estimatePaise),
          formatPaise(gst.gstPaise),
          formatPaise(gst.totalPaise),
        )
  // The advance is shown beside the charge and not taken off it.
  return advancePaise > 0 ? `${charge} · ${trf('advance {0}', formatPaise(advancePaise))}` : charge
}

export function RepairCard({ ticket, mayWrite }: { ticket: RepairTicket; mayWrite: boolean }) {
  const { id, number, customerName, status, overdue, kind, description } = ticket
  // Kept answers can lack these fields; without the fallbacks, reading the length of advances
  // would fail on such a ticket.
  const { advancePaise, advances = [], invoiceId, waitsForBill = false } = ticket
  // Start, deliver and cancel share this one route and differ only in the move they send. The
  // const assertion keeps the template type instead of widening it to string.
  const sends = `POST /jewellery/repairs/${id}/status` as const
  const doing = tr('take in repairs')
  // Both waiting statuses offer the ready form, so a piece can go from received to ready without
  // the start step. Cancelling is open to these and to ready tickets, but no longer after
  // delivery.
  const isWaiting = status === 'RECEIVED' || status === 'WORKING'
  const openBill = useOpenBill()
  return (
    <Entry
      item={ticket}
      name={`${number} · ${customerName}`}
      what={tr(overdue ? 'Late' : STATUS[status])}
      label={tr('Mark ready')}
      form={mayWrite && isWaiting && <MarkReady id={id} />}
    >
      <Body>{dotted([kindText(kind), description, metalText(ticket), ticket.phone])}</Body>
      <Body dim>{weightText(ticket)}</Body>
      <Body dim>{moneyText(ticket)}</Body>
      {advances.length > 0 && <AdvanceRows advances={advances} hasBill={Boolean(invoiceId)} />}
      <BtnRow>
        <PrintSlip
          label={tr('Print slip')}
          title={tr('Repair ticket')}
          number={number}
          sections={() => sectionsOf(ticket)}
          signatures={[tr('Customer'), tr('Shop')]}
          footer={[tr('Bring this slip when you collect the piece.')]}
        />
        {mayWrite && status === 'RECEIVED' && (
          <DeedButton
            label={tr('Start work')}
            sends={sends}
            doing={doing}
            send={(keyed) => moveRepair(id, { status: 'WORKING' }, keyed)}
          />
        )}
        {mayWrite && status === 'READY' && (
          <DeedButton
            kind="primary"
            label={trc('repair', 'Deliver')}
            sends={sends}
            doing={doing}
            leads
            asks={askUnpaid(ticket.gst.balanceDuePaise)}
            send={(keyed) => moveRepair(id, { status: 'DELIVERED' }, keyed)}
            onSaved={(delivered) => delivered.invoiceId && openBill(delivered.invoiceId)}
          />
        )}
      </BtnRow>
      {(invoiceId || (mayWrite && waitsForBill)) && (
        <BtnRow>
          <BillButton
            item={ticket}
            kind="ghost"
            sends={`POST /jewellery/repairs/${id}/bill`}
            make={async (keyed) => ({ invoiceId: (await billRepair(id, keyed)).invoiceId ?? '' })}
          />
        </BtnRow>
      )}
      {mayWrite && (isWaiting || status === 'READY') && (
        <Stack>
          <CancelWithReason
            label={tr('Cancel ticket')}
            question={tr('Why is the ticket cancelled?')}
            note={
              advancePaise > 0
                ? trf(
                    'The advance of {0} stays the customer’s: it can pay another bill, or be given back under Payments.',
                    formatPaise(advancePaise),
                  )
                : undefined
            }
            most={240}
            sends={sends}
            doing={doing}
            send={(reason, keyed) => moveRepair(id, { status: 'CANCELLED', reason }, keyed)}
          />
        </Stack>
      )}
    </Entry>
  )
}

/**
 * Asks for the weight out and the charge when a piece is finished. It is a component of its own,
 * so the form's hook runs only where the card offers this step.
 */
function MarkReady({ id }: { id: string }) {
  const form = useDeskForm({
    sends: `POST /jewellery/repairs/${id}/status`,
    fields: READY,
    doing: tr('take in repairs'),
    // The status is fixed here and the two boxes are spread beside it; both are optional in the
    // move.
    send: (ready, keyed) => moveRepair(id, { status: 'READY', ...ready }, keyed),
    tell: ({ number }) => number,
  })
  const charge = form.of('finalRs')
  return (
    <>
      <Boxes of={form} names={['weightOutG']} />
      <TextBox {...charge} placeholder={`${charge.label} ${rs()} ${tr('(without GST)')}`} />
      <FormFoot form={form} />
    </>
  )
}

/**
 * Builds the two blocks of the printed slip, first the facts of the piece and then the money. The
 * card passes it as a function, so the work waits until PrintSlip calls it.
 */
function sectionsOf(ticket: RepairTicket) {
  const { customerName, phone, kind, description, weightInGrams, receivedOn, promisedOn } = ticket
  const { estimatePaise, finalPaise, advancePaise, gst } = ticket
  // Values may be null here; the rows without one are dropped below, so the slip has no empty
  // labels.
  const facts: (readonly [string, string | null])[] = [
    [tr('Customer'), customerName],
    [tr('Phone'), phone],
    [tr('Work'), kindText(kind)],
    [tr('Piece'), description],
    [tr('Metal'), metalText(ticket)],
    [tr('Weight in (g)'), weightInGrams],
    [tr('Received on'), fmtDay(receivedOn)],
    [tr('Promised on'), promisedOn && fmtDay(promisedOn)],
  ]
  // The facts are filtered but the money lines are not: an advance of 0 is still printed, and only
  // GST is left out at zero. The total and balance come from the ticket's gst figures, so they
  // agree with the card.
  return [
    { kv: facts.flatMap(([label, value]) => (value ? [[label, value] as const] : [])) },
    {
      kv: [
        // The figures below are those of the charge as soon as there is one.
        finalPaise === null
          ? ([tr('Estimate'), formatPaise(estimatePaise)] as const)
          : ([tr('Charge'), formatPaise(finalPaise)] as const),
        ...(gst.gstPaise > 0 ? [['GST', formatPaise(gst.gstPaise)] as const] : []),
        [tr('Total'), formatPaise(gst.totalPaise)] as const,
        [tr('Advance'), formatPaise(advancePaise)] as const,
        [tr('Balance'), formatPaise(gst.balanceDuePaise)] as const,
      ],
    },
  ]
}

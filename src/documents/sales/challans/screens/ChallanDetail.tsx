/*
 * Shows one challan and takes it through dispatch, return, billing or cancelling. A button first
 * asks, and the yes runs a step through the one `book` of the screen, which calls the server. A
 * step that succeeds hands the changed challan to `onTaken`. The screen keeps no copy of its own,
 * so the buttons change only once the parent passes that challan back in.
 */
import { ChargedTo } from '#/desks/projects/parts/ChargedTo'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trc, trf } from '#/i18n/tr'
import { GodownPicker } from '#/masters/stock/parts/GodownPicker'
import { useGodownChoice } from '#/masters/stock/useGodownChoice'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { documentPdfSource } from '#/sell/issued/delivery/client'
import { COPIES } from '#/sell/issued/delivery/rules/documentTables'
import { DocActions } from '#/sell/issued/share/DocActions'
import { fileName } from '#/sell/issued/share/docRef'
import { useServerPdf } from '#/sell/issued/share/useServerPdf'
import { CHALLAN_RETURNABLE } from '#/trade/data/reasons'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { confirm } from '#/ui/doc/confirm'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { useBillQuestion } from '#/documents/parts/useBillQuestion'
import { challanInvoiceLines } from '#/documents/rules/challanInvoiceLines'
import { trimQty } from '#/documents/rules/savedLine'
import { Section } from '#/ui/doc/Section'
import { Tag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import { fonts, useTheme } from '#/ui/theme/theme'
import { getServerInvoice, setServerInvoiceLines } from '#/documents/server-bills/client'
import {
  cancelChallan,
  convertChallan,
  type DeliveryChallan,
  dispatchChallan,
  receiveBackChallan,
} from '#/documents/sales/client'
import { partyName } from '#/documents/sales/rules/partyName'
import { useTradeFacts } from '#/documents/sales/parts/useTradeFacts'
import { errText } from '#/ui/doc/errText'
import { asBooked, useBooking } from '#/ui/page/useBooking'
import { approvalDue } from '../rules/approvalDue'
import { challanDoc, challanTag } from '../rules/challanDoc'
import { reasonText } from '../rules/reasonText'

interface ChallanDetailProps {
  challan: DeliveryChallan
  /**
   * Offered only while the challan is a draft and no step is running.
   */
  onEdit: () => void
  /**
   * Must lead to a new `challan` prop. Otherwise the screen goes on offering the step that was
   * just done.
   */
  onTaken: (changed: DeliveryChallan) => void
  /** Opens the bill with this id on the server. */
  onOpenInvoice: (invoiceId: string) => void
}

/**
 * Counted after trimming, so two letters among spaces are too few.
 */
const SHORTEST_REASON = 3

/** One challan, from its draft until its goods are back or billed. */
export function ChallanDetail({ challan, onEdit, onTaken, onOpenInvoice }: ChallanDetailProps) {
  const { id, status, reason, lines, invoice, receivedBackAt } = challan
  const godown = useGodownChoice('challan', 'till')
  const pdf = useServerPdf()
  // The four steps share this one booking, so `running` blocks the buttons of all of them, and
  // `problem` needs only one note on the screen.
  const { running, problem, book } = useBooking({
    form: `challan ${id}`,
    stands: challan.status,
    why: errText,
  })
  const [why, setWhy] = useState('')
  const question = useBillQuestion('delivery-challans', id)
  // The bill question counts as busy too, so no other step can be started from the buttons while
  // it is being asked.
  const isBusy = running !== null || question.isAsking
  // The status alone does not tell whether goods are still out: billing leaves it at `DISPATCHED`
  // and only sets `invoice`, and a return is known by `receivedBackAt`. Without the last two tests
  // a billed challan would offer a second bill.
  const isOut = status === 'DISPATCHED' && !invoice && !receivedBackAt

  const dispatch = async () => {
    // Of the four steps, only this one sends the chosen godown and the `updatedAt` of the challan
    // on screen.
    const sent = await book(
      (keyed) => dispatchChallan(id, godown.godownId, keyed, challan.updatedAt),
      { step: 'dispatch', failed: tr('Could not dispatch it'), change: asBooked },
    )
    // Without a result nothing is handed up, and the challan stays as it was shown. The other
    // steps do the same.
    if (sent) onTaken(sent)
  }
  const receiveBack = async () => {
    const back = await book((keyed) => receiveBackChallan(id, undefined, keyed), {
      step: 'receiveBack',
      failed: tr('Could not do that'),
    })
    if (back) onTaken(back)
  }
  const cancel = async () => {
    const cancelled = await book((keyed) => cancelChallan(id, why.trim(), keyed), {
      step: 'cancel',
      failed: tr('Could not cancel it'),
      change: asBooked,
    })
    if (cancelled) onTaken(cancelled)
  }
  // Makes the draft bill, fills in its lines if needed, and opens it. All the calls run inside one
  // booking, so a failure in any of them keeps the bill from being handed up or opened here.
  const makeBill = async () => {
    const made = await book(
      async (keyed) => {
        // The order matters: the bill must exist before it can be read, and its count of lines
        // decides whether `challanInvoiceLines` has lines to write. When that gives nothing, the
        // bill's lines are left alone. Only the conversion is sent with `keyed`.
        const { invoiceId } = await convertChallan(id, keyed)
        const bill = await getServerInvoice(invoiceId)
        const missing = challanInvoiceLines(lines, bill.lines.length)
        if (missing) await setServerInvoiceLines(invoiceId, missing)
        return { id: invoiceId, status: bill.status }
      },
      { step: 'bill', failed: tr('Could not make the bill') },
    )
    if (!made) return
    // The rest of the challan is kept and only `invoice` is added, which turns `isOut` off and
    // brings up "Open the bill". It is handed up before the bill opens, so whoever returns here
    // finds that button and not the one to make a bill.
    onTaken({ ...challan, invoice: made })
    onOpenInvoice(made.id)
  }

  // Nothing is sent until the user says yes. The promise is not awaited, since progress and
  // failure reach the screen through `running` and `problem`.
  const askToDispatch = () =>
    confirm(
      tr('Dispatch these goods?'),
      (lines.length === 1
        ? tr('1 item leaves your stock now and the challan gets its number. ')
        : trf('{0} items leave your stock now and the challan gets its number. ', lines.length)) +
        tr('No bill is raised — make one from the challan later.'),
      tr('Dispatch'),
      () => void dispatch(),
    )
  const askToReceive = () =>
    confirm(
      tr('Goods received back?'),
      tr(
        'The goods of this challan came home. They go back into stock, and the challan stays on record as sent and received back.',
      ),
      tr('Yes, they are back'),
      () => void receiveBack(),
    )
  // Goes through `question` where the other steps use `confirm`, and `question.isAsking` is part
  // of `isBusy`.
  const askToBill = () =>
    question.ask({
      title: tr('Make a bill for these goods?'),
      words:
        tr(
          "A DRAFT invoice is made for the challan's goods. The stock has already gone, so issuing it will ",
        ) + tr('not take it out again. You check it and issue it.'),
      label: tr('Make draft bill'),
      failed: tr('Could not make the bill'),
      onYes: () => void makeBill(),
    })
  // A reason that is too short stops here with an alert, before the question is put. " ab " has
  // five characters at most but only two after trimming, so it is refused. `cancel` sends the same
  // trimmed text.
  function askToCancel(): void {
    if (why.trim().length < SHORTEST_REASON) {
      return alert(
        tr('Add a reason'),
        tr('Say why the challan is being cancelled (at least 3 letters).'),
      )
    }
    confirm(
      tr('Cancel this challan?'),
      cancelWords(challan),
      trc('document', 'Cancel it'),
      () => void cancel(),
      true,
    )
  }
  // Both tests are needed: a draft can be cancelled before dispatch gives it a number, and then it
  // is no longer a draft but has nothing to print under. A challan cancelled after dispatch can
  // still be printed.
  const isNumbered = status !== 'DRAFT' && challan.challanNumber !== null
  /** One goes with the goods, one with their carrier, and one stays here. */
  function printCopies() {
    // The menu entry is not disabled while a PDF is being made, so a second press has to be
    // stopped here.
    if (pdf.busy) return
    const copies = COPIES.map(({ value }) => value)
    const source = documentPdfSource('DELIVERY_CHALLAN', id, 'A4', null, { copies })
    void pdf.get('print', source, fileName(challanDoc(challan)))
  }
  // What is offered follows the state. A draft can be edited, dispatched or cancelled. Goods that
  // are out can be billed or cancelled, and received back if the reason is in
  // `CHALLAN_RETURNABLE`. Once billed, the challan offers its bill and no cancelling. Once the
  // goods are back unbilled, cancelling is the only step left.
  return (
    <>
      <Facts challan={challan} />
      <Section>{tr('GOODS')}</Section>
      <Card gap={6}>
        {lines.map((line) => (
          <View key={line.id}>
            <KV
              label={line.sourceName}
              value={[trimQty(line.quantity), line.unit].filter(Boolean).join(' ')}
            />
            {line.description ? <Words>{line.description}</Words> : null}
          </View>
        ))}
      </Card>
      {challan.declaration ? <Note>{challan.declaration}</Note> : null}
      {isOut && (
        <Note>
          {tr(
            'This challan is dispatched — the goods left under its number. Cancel it (the stock comes back) and make a new one.',
          )}
        </Note>
      )}
      <DocActions
        doc={challanDoc(challan)}
        onEdit={status === 'DRAFT' && !isBusy ? onEdit : undefined}
        menu={[
          ...(isOut ? [{ label: tr('Make a bill from this'), onPress: askToBill }] : []),
          ...(isNumbered ? [{ label: tr('Print 3 copies'), onPress: printCopies }] : []),
        ]}
      />
      {problem !== '' && <Note whole>{problem}</Note>}
      <View style={styles.buttons}>
        {status === 'DRAFT' && (
          <>
            <GodownPicker g={godown} label={tr('GOODS LEAVE FROM')} />
            <Btn
              label={isBusy ? tr('Working…') : tr('Dispatch goods')}
              disabled={isBusy}
              onPress={askToDispatch}
            />
          </>
        )}
        {invoice && (
          <Btn
            label={tr('Open the bill')}
            disabled={isBusy}
            onPress={() => onOpenInvoice(invoice.id)}
          />
        )}
        {isOut && CHALLAN_RETURNABLE.includes(reason) && (
          <Btn
            kind="ghost"
            label={tr('Goods received back')}
            disabled={isBusy}
            onPress={askToReceive}
          />
        )}
        {isOut && (
          <Btn
            label={isBusy ? tr('Working…') : tr('Make a bill from this')}
            disabled={isBusy}
            onPress={askToBill}
          />
        )}
      </View>
      {status !== 'CANCELLED' && !invoice && (
        <>
          <Section>{tr('CANCEL')}</Section>
          <Card gap={8}>
            <Input
              placeholder={tr('Why it is being cancelled')}
              value={why}
              onChangeText={setWhy}
              maxLength={240}
              editable={!isBusy}
            />
            <Btn
              kind="danger"
              label={tr('Cancel challan')}
              disabled={isBusy}
              onPress={askToCancel}
            />
          </Card>
        </>
      )}
    </>
  )
}

/**
 * Tells the user what cancelling does to the stock, by how far the goods have gone. The return is
 * tested before the status, because a challan whose goods came back may still be `DISPATCHED` and
 * would otherwise promise the stock a second time.
 */
function cancelWords({ status, receivedBackAt }: DeliveryChallan): string {
  // What came back is in stock already: nothing moves a second time.
  if (receivedBackAt) return tr('It stays on record as cancelled and cannot be sent or billed.')
  return status === 'DISPATCHED'
    ? tr('The goods come back into your stock. This cannot be undone.')
    : tr('Nothing has moved yet. This cannot be undone.')
}

/**
 * The card at the top: customer, status, and one line for each detail that has a value.
 */
function Facts({ challan }: { challan: DeliveryChallan }) {
  const t = useTheme()
  const trade = useTradeView()
  const ofTrade = useTradeFacts('challan', challan.tradeFields)
  const { shipTo, receivedBackAt, receivedBackNote, cancelReason } = challan
  // Only the day `by` is used below, not whether it is open, soon or due. Without a deadline the
  // line is left out.
  const due = approvalDue(challan, '')
  // Parts may be empty here. They are filtered out before joining, so a missing `line2` leaves no
  // double comma.
  const address = shipTo && [
    shipTo.name,
    shipTo.line1,
    shipTo.line2,
    shipTo.city,
    shipTo.state,
    shipTo.pincode,
  ]
  // A date is formatted only if it is there, and a pair without a value is dropped below together
  // with its label.
  const facts: readonly (readonly [string, string | null | undefined])[] = [
    [tr('Transporter'), challan.transporterName],
    [tr('LR no.'), challan.lrNumber],
    [tr('E-way bill no.'), challan.ewayBillNumber],
    [tr('PO no.'), challan.poNumber],
    [tr('PO date'), challan.poDate && fmtDay(challan.poDate)],
    [tr('Delivery date'), challan.deliveryDate && fmtDay(challan.deliveryDate)],
    [tr('Ship to'), address?.filter(Boolean).join(', ')],
  ]
  // Entries may be null, false or empty, and the render skips those. With an LR number of 77 and
  // no transporter, the first line is "LR no.: 77".
  const lines = [
    ...facts.flatMap(([label, value]) => (value ? `${label}: ${value}` : [])),
    ...ofTrade,
    due && `${tr('Bill it by')}: ${fmtDay(due.by)}`,
    receivedBackAt &&
      dotted([trf('Goods received back on {0}', fmtDay(receivedBackAt)), receivedBackNote]),
    challan.status === 'CANCELLED' && cancelReason && trf('Cancelled: {0}', cancelReason),
    challan.notes,
  ]
  return (
    <Card gap={5}>
      <View style={styles.head}>
        <Text style={[styles.name, { color: t.textPrimary }]}>
          {partyName(challan.buyerSnapshot, tr('Customer'))}
        </Text>
        <Tag {...challanTag(challan.status)} />
      </View>
      <Words>
        {dotted([
          challan.challanNumber ?? tr('Not numbered yet'),
          fmtDay(challan.challanDate),
          reasonText(trade, challan.reason),
          challan.vehicleNumber,
        ])}
      </Words>
      <ChargedTo projectId={challan.contractProjectId} />
      {lines.map((line) => (line ? <Words key={line}>{line}</Words> : null))}
    </Card>
  )
}

/**
 * `flex: 1` lets a long customer name wrap in the space the tag leaves.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, fontFamily: fonts.semibold, fontSize: 15 },
  buttons: { gap: 8, marginTop: 10 },
})

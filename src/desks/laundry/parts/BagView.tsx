/*
 * Shows one laundry bag and lets the shop act on it. Answer hands the loaded ticket to Shown,
 * which builds the page from it: the facts first, then whatever fits the bag's status, bill and
 * number. Status changes, billing and the slip each go through a function of client.ts. The
 * components here keep no state of their own about the bag, so what they show follows from the
 * ticket they are given.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { askUnpaid } from '#/desks/kit/askUnpaid'
import { BillTo } from '#/desks/kit/BillTo'
import { DeedButton } from '#/desks/kit/DeedButton'
import { ShareSlip } from '#/desks/kit/ShareSlip'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { tr, trc, trf } from '#/i18n/tr'
import { waNumber, withPoweredBy } from '#/money/messages'
import { serverSentence } from '#/net/serverSentence'
import { openChat } from '#/sell/issued/messages/openChat'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { shownName } from '#/masters/parties/rules/partyName'
import { billLaundry, getLaundryTicket, laundrySlipSource, setLaundryStatus } from '../client'
import { type BagStatus, droppedPaise, isInShop, type LaundryTicket } from '../rules/bag'
import { bagTag } from './bagTag'

export function BagView({ id }: { id: string }) {
  const load = useLoad(() => getLaundryTicket(id), [id])
  return <Answer load={load}>{(bag) => <Shown bag={bag} />}</Answer>
}

function Shown({ bag }: { bag: LaundryTicket }) {
  const { number, status, invoiceId, notes, readyMessage } = bag
  const openBill = useOpenBill()
  // kept.ts adds a new bag with the number '', and such a bag gets neither billing nor a slip,
  // only its facts, notes and moves. A READY bag with a number and no bill gets the moves, BillTo
  // and the slip; once it has an `invoiceId`, the button to open the bill takes the place of
  // BillTo. A CANCELLED bag without a bill keeps its facts, notes and slip.
  return (
    <>
      <Facts bag={bag} />
      {notes && <Note>{notes}</Note>}
      {readyMessage && status === 'READY' && (
        <Ready message={serverSentence(readyMessage, tr, trf)} phone={bag.customerPhone} />
      )}
      {invoiceId && (
        <BtnRow>
          <Btn
            flex={1}
            kind="ghost"
            label={tr('Open the bill')}
            onPress={() => openBill(invoiceId)}
          />
        </BtnRow>
      )}
      {isInShop(bag) && <Moves bag={bag} />}
      {!invoiceId && number !== '' && status !== 'CANCELLED' && (
        <BillTo
          item={bag}
          known={{ name: bag.customerName, phone: bag.customerPhone }}
          sends="POST /laundry/bill"
          make={(contactId, keyed) => billLaundry([bag.id], keyed, contactId)}
          isByPhone
        />
      )}
      {number !== '' && (
        <>
          <Section>{tr('Laundry slip')}</Section>
          <ShareSlip name={number} source={() => laundrySlipSource(bag.id)} />
        </>
      )}
    </>
  )
}

/**
 * `waNumber` gives null for a phone it can't use, which both disables the button and turns its
 * label into the reason. The note shows the bare message; `withPoweredBy` is applied only to the
 * text that goes to the chat.
 */
const Ready = ({ message, phone }: { message: string; phone: string | null | undefined }) => (
  <>
    <Note>{`${tr('Ready message')}: ${message}`}</Note>
    <BtnRow>
      <Btn
        flex={1}
        kind="ghost"
        label={waNumber(phone) === null ? tr('No phone number') : tr('Tell on WhatsApp')}
        disabled={waNumber(phone) === null}
        onPress={() => void openChat(phone, withPoweredBy(message))}
      />
    </BtnRow>
  </>
)

function Facts({ bag }: { bag: LaundryTicket }) {
  const { express, pickup, delivery, address, dueOn, expressPaise, handlingPaise } = bag
  // A ticket without `toPayPaise` counts as 0 here, which hides the balance row rather than
  // claiming a debt. Moves picks another default for the same field, because there it decides what
  // is asked before delivery.
  const { status, invoiceId, toPayPaise = 0 } = bag
  // Bag lines are keyed by position, as the same item may stand on a bag twice. The total is taken
  // from the ticket, not added up from the rows.
  return (
    <Card gap={6}>
      <KV
        strong
        label={tr('Status')}
        value={dotted([bagTag(bag).label, express && tr('Express')])}
      />
      <KV label={tr('Tag number')} value={bag.tagNo} />
      <KV label={tr('Number')} value={dotted([bag.number, fmtDay(bag.receivedOn)])} />
      {dueOn && <KV label={tr('Ready by')} value={fmtDay(dueOn)} />}
      <KV label={tr('Customer')} value={dotted([shownName(bag.customerName), bag.customerPhone])} />
      {(pickup || delivery) && (
        <KV
          label={tr('Address')}
          value={dotted([pickup && tr('Pickup'), delivery && tr('Delivery'), address])}
        />
      )}
      {bag.lines.map(({ item, quantity, amountPaise }, at) => (
        <KV key={at} label={`${item} × ${quantity}`} value={formatPaise(amountPaise)} />
      ))}
      {expressPaise > 0 && <KV label={tr('Express surcharge')} value={formatPaise(expressPaise)} />}
      {handlingPaise > 0 && (
        <KV label={tr('Pickup and delivery')} value={formatPaise(handlingPaise)} />
      )}
      <KV strong label={tr('Total')} value={formatPaise(bag.totalPaise)} />
      {invoiceId && status !== 'CANCELLED' && toPayPaise > 0 && (
        <KV strong label={trc('customer', 'Balance to pay')} value={formatPaise(toPayPaise)} />
      )}
    </Card>
  )
}

function Moves({ bag }: { bag: LaundryTicket }) {
  const { id, number, tagNo, customerName, status, invoiceId, totalPaise } = bag
  // When the ticket doesn't say what is owed, a bag without a bill counts as wholly unpaid and a
  // billed one as paid: a total of 30000 paise gives 30000 without an `invoiceId` and 0 with one.
  const { toPayPaise = invoiceId ? 0 : totalPaise } = bag
  // For a bag of 30000 paise this is 30000 once it is READY or was received before today, and 0 if
  // it came in today and is still RECEIVED. At 0, `lowers` stays undefined.
  const washedPaise = droppedPaise(bag)
  // Builds the props that the three buttons share, so that the path in `sends` and the call in
  // `send` speak of the same bag.
  const move = (next: BagStatus) => ({
    sends: `POST /laundry/tickets/${id}/status` as const,
    doing: tr('move bags'),
    send: (keyed: Parameters<typeof setLaundryStatus>[2]) => setLaundryStatus(id, next, keyed),
    // The bag stays on the screen, with what became of it.
    onSaved: () => undefined,
  })
  // Shown draws this only for bags in the shop, so a DELIVERED or CANCELLED bag has no moves. A
  // RECEIVED bag can be delivered without being marked ready first, and cancelling is offered only
  // while there is no bill.
  return (
    <BtnRow>
      {status === 'RECEIVED' && <DeedButton label={tr('Mark ready')} {...move('READY')} />}
      <DeedButton
        kind="primary"
        label={tr('Mark delivered')}
        asks={askUnpaid(toPayPaise)}
        {...move('DELIVERED')}
      />
      {!invoiceId && (
        <DeedButton
          kind="danger"
          label={tr('Cancel the bag')}
          asks={dotted([number, `${tr('Tag')} ${tagNo}`, shownName(customerName)])}
          lowers={washedPaise > 0 ? formatPaise(washedPaise) : undefined}
          {...move('CANCELLED')}
        />
      )}
    </BtnRow>
  )
}

/*
 * Draws one household's month as a card: what was delivered, any advance, any credit limit
 * warning, and the state of the bill. The bill state steers most of it: a draft may carry the
 * warning, while an issued bill with a known balance shows the amount and the WhatsApp buttons.
 * Messages then chooses by that balance between a thank-you and the pair of ready and reminder
 * texts. Nothing is sent from here; a press opens a chat with the text filled in.
 */
import { formatPaise } from '#/billing/units'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { tr, trf, trk } from '#/i18n/tr'
import { waNumber, withPoweredBy } from '#/money/messages'
import { openChat } from '#/sell/issued/messages/openChat'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { DocRow } from '#/ui/doc/DocRow'
import { KV } from '#/ui/doc/KV'
import type { DocTag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import { billDueMessage, billPaidMessage, billReadyMessage } from '../../rules/rhythm'
import type { MonthBillLine, MonthBillRow, MonthBillState } from '../../types/money'
import { daysText, tagOf, withUnit } from '../texts'

/**
 * Typed as a full Record, so a new bill state won't compile until it has words here. The labels
 * are marked with trk at load time and still have to be translated when shown.
 */
export const BILL_STATE_WORDS: Readonly<Record<MonthBillState, DocTag>> = {
  none: { label: trk('No bill yet'), tone: 'off' },
  billing: { label: trk('Being made'), tone: 'wait' },
  draft: { label: trk('Bill to issue'), tone: 'wait' },
  issued: { label: trk('Issued'), tone: 'done' },
}

/**
 * The product is in the key of each line together with its rate, because one product can appear
 * twice when its price changed within the month. A line without a rate leaves the price out
 * instead of showing zero.
 */
const lineText = ({ productName, quantity, unit, days, ratePaise }: MonthBillLine): string =>
  dotted([
    `${productName ?? '—'}: ${withUnit(quantity, unit)}`,
    daysText(days),
    ratePaise !== null && trf('at {0}', formatPaise(ratePaise)),
  ])

interface MonthBillCardProps {
  row: MonthBillRow
  month: string
  shop: string
}

/** A household's month: what it got, and how its bill stands. */
export function MonthBillCard({ row, month, shop }: MonthBillCardProps) {
  const openBill = useOpenBill()
  const { customerName, lines, walletPaise, overLimit, bill } = row
  const { invoiceId, invoiceNumber, balanceDuePaise, state } = bill
  // The null check matters twice: it keeps an issued bill without a known balance from showing an
  // amount, and it lets TypeScript treat the balance as a number below. A balance of 0 still
  // counts as issued and leads to the thank-you message.
  const isIssued = state === 'issued' && balanceDuePaise !== null
  return (
    <DocRow
      title={customerName ?? '—'}
      tag={tagOf(BILL_STATE_WORDS[state])}
      {...(invoiceId && { onPress: () => openBill(invoiceId) })}
      buttons={isIssued && <Messages row={row} month={month} shop={shop} />}
    >
      {lines.map((line) => (
        <Words key={`${line.productId} ${line.ratePaise}`}>{lineText(line)}</Words>
      ))}
      {(walletPaise ?? 0) > 0 && (
        <Words tone="quiet">{trf('Paid in advance: {0}', formatPaise(walletPaise ?? 0))}</Words>
      )}
      {state === 'draft' && overLimit && (
        <Words tone="danger">
          {trf(
            overLimit.blocked
              ? trk('Over the credit limit: owes {0} against {1}. The shop stops this bill.')
              : trk('Over the credit limit: would owe {0} against {1}.'),
            formatPaise(overLimit.afterBillPaise),
            formatPaise(overLimit.limitPaise),
          )}
        </Words>
      )}
      {isIssued && (
        <KV strong label={invoiceNumber ?? tr('Bill')} value={formatPaise(balanceDuePaise)} />
      )}
    </DocRow>
  )
}

function Messages({ row, month, shop }: MonthBillCardProps) {
  const { customerName, customerPhone, payLink, owedPaise = 0, bill } = row
  // A disabled button takes the place of the messages, so the user sees why none can be sent to
  // this household.
  if (waNumber(customerPhone) === null) {
    return <Btn kind="ghost" disabled label={tr('No phone number')} onPress={() => undefined} />
  }
  const facts = {
    customer: customerName ?? tr('Customer'),
    month,
    invoiceNo: bill.invoiceNumber ?? '',
    shop,
  }
  const total = formatPaise(bill.totalPaise ?? 0)
  const due = formatPaise(bill.balanceDuePaise ?? 0)
  // Takes the text as a function, so a message is composed on press and not on each render of the
  // card.
  const button = (label: string, text: () => string) => (
    <Btn
      flex={1}
      kind="ghost"
      label={label}
      onPress={() => void openChat(customerPhone, withPoweredBy(text()))}
    />
  )
  // Nothing due on this bill means thanks, even if the household owes elsewhere. With a total of
  // 120000 paise, 0 due and 30000 owed, the message gives 120000 as paid and 30000 as left. With 0
  // owed, the left part is omitted.
  if ((bill.balanceDuePaise ?? 0) <= 0) {
    return button(tr('Paid, thank you on WhatsApp'), () =>
      billPaidMessage(trf, {
        ...facts,
        paid: total,
        ...(owedPaise > 0 && { left: formatPaise(owedPaise) }),
      }),
    )
  }
  return (
    <BtnRow>
      {button(tr('Bill ready on WhatsApp'), () =>
        billReadyMessage(trf, { ...facts, due, payLink }),
      )}
      {button(tr('Remind on WhatsApp'), () => billDueMessage(trf, { ...facts, due, payLink }))}
    </BtnRow>
  )
}

/*
 * Takes the goods that come back, the reason and the goods that go out, shows about what they come
 * to, and posts them as one exchange. The three values live in `form`, and both the estimate and
 * the request are built from them, with `itemOf` finding the product behind each outgoing row.
 * When the credit limit stops the exchange, the amount is kept in `unpaidPaise` and CreditStop
 * appears; the terms chosen there go into `terms` and the form is saved once more. A finished
 * exchange is handed to `onDone`.
 */
import { useRef, useState } from 'react'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { useKeptSeller, useNoGst } from '#/billing/useSeller'
import { ReasonField } from '#/documents/sales/credit/parts/ReasonField'
import type { IssueTerms } from '#/documents/server-bills/client'
import { CreditStop } from '#/documents/server-bills/parts/CreditStop'
import { stoppedPaise } from '#/documents/server-bills/parts/stoppedPaise'
import { tr } from '#/i18n/tr'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'
import { asSwapped, cameBack, comingBackPaise, goingOutPaise } from '../../rules/exchange'
import { type ExchangeResult, postExchange, type ServerBill } from './client'
import { EXCHANGE, type TypedGoods } from './fields'
import { Figures } from './Figures'
import { GoodsBack } from './GoodsBack'
import { GoodsOut } from './GoodsOut'
import { goodsProblem, pricedOut, rateWords } from './goodsOut'
import { useItemsOut } from './useItemsOut'
import { useListedOut } from './useListedOut'

interface ExchangeFormProps {
  bill: ServerBill
  onDone: (result: ExchangeResult) => void
}

/**
 * Of two rows with one id the last would win; GoodsBack keeps a single row for each bill line, so
 * nothing is lost here.
 */
const typedOf = (rows: readonly TypedGoods[]): Readonly<Record<string, string>> =>
  Object.fromEntries(rows.map(({ id, quantity }) => [id, quantity]))

/** In the order of the bill, whatever was typed first. */
const linesBack = ({ lines }: ServerBill, rows: readonly TypedGoods[]) =>
  lines.flatMap(({ id }) => {
    const row = rows.find((one) => one.id === id)
    return row ? [{ originalInvoiceLineId: id, quantity: row.quantity.trim() }] : []
  })

export function ExchangeForm({ bill, onDone }: ExchangeFormProps) {
  const seller = useKeptSeller()
  const isTaxed = !useNoGst()
  // While the preferences are not there, prices count as being without tax.
  const isTaxInPrice = useBillingPrefs()?.priceIncludesTaxDefault ?? false
  // This hook stands before the form because the form's check and send need `itemOf`. The rows it
  // has to look up are known only afterwards, so they are passed to `follow` further down.
  const { itemOf, follow } = useItemsOut(bill)
  /** What the customer would leave unpaid, whom the shop lends no more. */
  const [unpaidPaise, setUnpaidPaise] = useState<number | null>(null)
  // A ref and not state, because CreditStop sets the terms and saves within one press; new state
  // could not be read before the next render.
  const terms = useRef<Pick<IssueTerms, 'paidBy' | 'creditOverrideReason'>>({})
  const form = useDeskForm({
    sends: 'POST /exchanges',
    record: bill.id,
    fields: EXCHANGE,
    doing: tr('exchange goods'),
    check: ({ out }) => goodsProblem(out ?? [], itemOf, isTaxed),
    send: ({ back, out, reason }, keyed) => {
      // They are for one press: another one may follow after other goods were chosen.
      const chosen = terms.current
      // Emptied before the request starts, so the terms are gone even when it fails; `chosen`
      // still holds them for this request.
      terms.current = {}
      return postExchange(
        {
          ...chosen,
          originalInvoiceId: bill.id,
          returnLines: linesBack(bill, back),
          newBill: {
            contactId: bill.contactId,
            lines: out.map(({ id, quantity }) => ({
              productId: itemOf(id)?.serverId ?? '',
              quantity: quantity.trim(),
            })),
          },
          reason,
        },
        keyed,
      ).catch((error: unknown) => {
        // Each failure replaces the amount left by an earlier one. The error is thrown on, since a
        // swallowed one would let the promise resolve and the form take the exchange as saved.
        setUnpaidPaise(stoppedPaise(error))
        throw error
      })
    },
    tell: ({ invoice }) => invoice.invoiceNumber ?? '',
    onSaved: (result) => onDone(result),
  })
  const [back, reason, out] = [form.of('back'), form.of('reason'), form.of('out')]
  follow(out.value)
  const typedBack = typedOf(back.value)
  // Only the figures are worked out from `goodsOut`; the request carries the rows as they were
  // typed.
  const goodsOut = asSwapped(out.value, cameBack(bill.lines, typedBack), itemOf)
  const listedPaise = useListedOut(bill, goodsOut, itemOf, { isTaxed, isTaxInPrice })
  // Within one state GST is split into two equal halves, central and state, so 5% is reckoned as
  // 2.5% and 2.5%. Only the local estimate uses this.
  const evenTax =
    bill.documentType === 'TAX_INVOICE' && seller?.stateCode === bill.placeOfSupplyStateCode
  // The sum from `useListedOut` goes first, even when it is zero, and the local estimate fills in
  // while there is none. CreditStop needs a problem on the form besides the amount, so an amount
  // left from before does not bring it up alone.
  return (
    <>
      <GoodsBack
        lines={bill.lines}
        value={back.value}
        onChange={back.onChange}
        disabled={form.busy}
      />
      <ReasonField
        title={tr('Why is it coming back?')}
        value={reason.value}
        onChange={reason.onChange}
        disabled={form.busy}
      />
      <GoodsOut value={out.value} onChange={out.onChange} disabled={form.busy} />
      <Figures
        bill={bill}
        backPaise={comingBackPaise(bill.lines, typedBack)}
        outPaise={
          listedPaise ??
          goingOutPaise(pricedOut(goodsOut, itemOf, { isTaxed, isTaxInPrice }), evenTax)
        }
        hasGst={isTaxed}
        rateWords={rateWords(out.value, itemOf, isTaxed)}
      />
      {unpaidPaise !== null && form.problem !== '' && (
        <CreditStop
          unpaidPaise={unpaidPaise}
          disabled={form.busy}
          onIssue={(chosen) => {
            // The terms must be in place before `save`, as `send` picks them up from the ref.
            terms.current = chosen
            form.save()
          }}
        />
      )}
      <FormFoot form={form} label={tr('Exchange')} />
    </>
  )
}

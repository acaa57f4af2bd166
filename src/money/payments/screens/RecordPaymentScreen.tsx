/*
 * Shows the form on which money received is entered and saved, and sends money paid out on to
 * other pages instead. A single form object holds what the user types: the fields write to it
 * through `change`, while the bank account, the cash line and the amount in paise are worked out
 * from it on every render. The TDS value is held beside the form, because its own block reports
 * it. On save, useRecordPayment takes the form, account, TDS value and prefilled bills together,
 * so a new input has to be handed to it as well as drawn.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { TextInput } from '#/ui/TextInput'
import { decodeOptions } from '#/billing/billOptions'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise, paiseToInput, rupeesToPaise } from '#/billing/units'
import { useDocKind } from '#/billing/useSeller'
import { type AccountName, listAccounts } from '#/books/banking/client'
import { depositAccountFor } from '#/books/banking/rules/depositAccount'
import { TDS_OF_BUYERS } from '#/books/banking/rules/tdsSections'
import { TdsBlock } from '#/documents/purchases/parts/tds/TdsBlock'
import { invoiceLinked, type TdsValue } from '#/documents/purchases/rules/tdsValue'
import { tr, trf } from '#/i18n/tr'
import { AdvanceOnBill } from '#/sell/issued/cards/AdvanceOnBill'
import { isOwnRecordScope } from '#/store/sync/pullState'
import { syncNow } from '#/store/sync/syncNow'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { canDo } from '#/settings/team/rules/canDo'
import { useMaySave } from '#/settings/team/useMaySave'
import { useConnection } from '#/store/useConnection'
import { useQuery } from '#/store/useQuery'
import { rowOn } from '#/trade/rules/templateFor'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useTemplate } from '#/trade/useTemplate'
import { useTradeView } from '#/trade/useTradeView'
import { DatePick } from '#/ui/form/DatePick'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { Guided } from '#/ui/page/GuideAnchor'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Segment } from '#/ui/page/Segment'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useLoad } from '#/ui/page/useLoad'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { useWay } from '#/ui/page/ways'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { billNamed } from '../billToPay'
import { DepositInto } from '../parts/DepositInto'
import { PayerField } from '../parts/PayerField'
import { Trouble } from '../parts/Trouble'
import { usePayers } from '../parts/usePayers'
import { modeNeeds } from '../rules/modes'
import {
  cashLine,
  isForUnit,
  maySellThroughOthers,
  modesOffered,
  type PaymentForm,
  startForm,
} from '../rules/paymentForm'
import { useRecordPayment } from './useRecordPayment'

/**
 * `direction` and the prefilled form values are read into state on the first render only, so
 * changing them later does not reset what is on screen. The bill and job ids inside `prefill` are
 * read afresh on each render.
 */
interface RecordPaymentScreenProps {
  direction?: 'in' | 'out' | undefined
  prefill?: Readonly<Record<string, unknown>> | undefined
  onBack: () => void
  onOpenPayment?: ((id: string) => void) | undefined
}

const TAXED_BY = ['total_paise', 'tax_paise', 'cess_paise', 'reverse_charge'] as const

/**
 * Anything but an array gives an empty list, and entries that are not text are dropped: ['a', 7,
 * null] becomes ['a'].
 */
const textsIn = (list: unknown): string[] =>
  Array.isArray(list) ? list.filter((one) => typeof one === 'string') : []

/** Money that a customer has paid outside a bill, or towards one. */
export function RecordPaymentScreen({
  direction: first = 'in',
  prefill = {},
  onBack,
  onOpenPayment,
}: RecordPaymentScreenProps) {
  const t = useTheme()
  const { online } = useConnection()
  const { trade, sections, prefOn } = useTradeView()
  const [direction, setDirection] = useState(first)
  // The untouched form, kept as the baseline for unsaved edits. It is compared by reference, so
  // `form` has to begin as this very object.
  const [start, setStart] = useState(() => startForm(prefill))
  const [form, setForm] = useState(start)
  // Merges into the latest state, so two changes made in one event both survive. Each call builds
  // a new object, which means that typing a digit and deleting it again still counts as an edit.
  const change = (changes: Partial<PaymentForm>) => setForm((now) => ({ ...now, ...changes }))
  const invoiceId = typeof prefill['invoiceId'] === 'string' ? prefill['invoiceId'] : null
  // A single `invoiceId` wins over the list: with invoiceId 'a' and invoiceIds ['b', 'c'], the
  // money is meant for 'a' alone. A missing or empty `invoiceId` falls through to the list.
  const invoiceIds = invoiceId ? [invoiceId] : textsIn(prefill['invoiceIds'])
  const isForBill = invoiceIds.length > 0
  // Passed on to the save, and its presence also keeps the advance card off the page.
  const insuredJobId =
    typeof prefill['insuredJobId'] === 'string' ? prefill['insuredJobId'] : undefined
  const { mode, amount } = form
  const [tds, setTds] = useState<TdsValue>('off')
  const docKind = useDocKind()
  // Looked up by the single `invoiceId` only. Until the query answers, the list is empty, so
  // `billId` is undefined and the advance card is not drawn.
  const bills = useQuery(() => billNamed(invoiceId ?? ''), [invoiceId], TAXED_BY) ?? []
  const billId = bills[0]?.serverId
  const { data } = useLoadOnline(listAccounts, [])
  const isOwnOnly = useLoad(isOwnRecordScope).data
  // An empty list stands in while nothing is loaded. DepositInto is given `data && accounts`
  // instead, so that it can tell "not loaded yet" from "no accounts".
  const accounts: readonly AccountName[] = data?.accounts ?? []
  // Worked out rather than stored: the form keeps only the account id that was picked, and a
  // change of mode or a late account list gives a new answer without any effect to keep them in
  // step.
  const bankAccountId = depositAccountFor(mode, accounts, form.accountId)
  // `onDone` is the plain `onBack`, not the asking `back` below, so finishing a save does not
  // raise the question about unsaved edits.
  const { isSaving, isSaved, problem, save } = useRecordPayment({
    form,
    bankAccountId,
    tds,
    invoiceIds,
    insuredJobId,
    onOpenPayment,
    onDone: onBack,
  })
  /** An advance has paid a part of the bill: only the rest is asked for. */
  const takeRest = (stillDuePaise: number): void => {
    // Not awaited: the form moves on to the remaining amount while the sync runs.
    void syncNow()
    // With nothing left due there is no payment to record, so the screen closes without asking,
    // even if something had been typed.
    if (stillDuePaise <= 0) return onBack()
    const rest = { ...form, amount: paiseToInput(stillDuePaise) }
    // On an untouched form the baseline moves to the same new object, so the smaller amount is not
    // taken for an edit. If the user had already typed, the baseline stays and leaving still asks.
    // With 45,000 paise due, the amount becomes ₹450 in both cases.
    if (form === start) setStart(rest)
    setForm(rest)
  }
  // Asks before leaving when the form is no longer the baseline object or TDS has been touched.
  // Once saved, there is nothing to lose and it leaves at once.
  const back = useAskedBack((form !== start || tds !== 'off') && !isSaved, onBack)

  const paise = rupeesToPaise(amount)
  // An empty field is not an error, only text that cannot be read is. A typed 0 is readable, so no
  // message appears, but the button stays disabled because 0 paise is falsy.
  const isUnreadable = amount.trim() !== '' && paise === null
  const needs = modeNeeds(mode)
  // What is paid before there is a bill is a flat's token, with a builder.
  const isLand = invoiceId
    ? isForUnit(decodeOptions(bills[0]?.billOptions).tradeFields)
    : trade === 'realty'
  // `isLand` is read from the bill's own options when a single bill is named, and from the trade
  // otherwise. It feeds this line and also picks the usual TDS section further down.
  const cash = cashLine(form, trade, isLand)
  const isIn = direction === 'in'
  // Shares `form` and `change` with the fields here, so there is one copy of the form. While
  // `isAdding` is true the record button is disabled.
  const payers = usePayers(form, change)
  const mayTake = useMaySave('POST /payments')
  // Whoever names another day could keep today's cash.
  const mayRefund = canDo(useMyBoxes(), 'billing.refund')
  // Each of these ways can be missing, and its button is then left out; that is why the blocks
  // below test them before drawing.
  const toExpenses = useWay({ name: 'expenses' })
  const toSuppliers = useWay({ name: 'suppliers' })
  const toOrders = useWay({ name: 'salesOrders' })
  // `useTemplate()` sits in the first operand so that it runs on every render. Placed after an
  // `&&`, it would be skipped for some trades and break React's rule that hooks run in the same
  // order.
  const takesParties =
    rowOn(useTemplate(), 'salesOrders') && trade === 'restaurant' && docKind === 'TAX_INVOICE'
  const label = [styles.label, { color: t.textSecondary }]

  // The direction decides most of what is drawn, and paying out can never be saved here, since the
  // button needs `isIn`. `isSaved` also disables the button, so a second press after a save cannot
  // record the same money twice. A TDS value of 'waiting' holds the button until the block reports
  // something else. The date received can be changed only with the refund right and is capped at
  // today.
  return (
    <Page
      title={tr('Record Payment')}
      sub={isIn ? tr('Money received') : tr('Money paid out')}
      onBack={back}
      online={online}
    >
      <CannotSave form="POST /payments" />
      <Segment
        items={[
          ['in', `↓  ${tr('Payment In')}`],
          ['out', `↑  ${tr('Payment Out')}`],
        ]}
        value={direction}
        onChange={setDirection}
      />
      {!isIn && (
        <Note>
          {tr(
            'Money paid out is recorded as an expense, not a receipt — a different part of the books. Record it under Expenses; this screen records money received.',
          )}
        </Note>
      )}
      {!isIn && toExpenses && (
        <View style={styles.way}>
          <Btn ghost label={tr('Expenses')} onPress={toExpenses} />
        </View>
      )}
      {!isIn && toSuppliers && (
        <>
          <Note>{tr('What a supplier is owed is paid on their page.')}</Note>
          {trade === 'mandi' && <Note>{tr('A farmer is paid on his patti.')}</Note>}
          <Btn ghost label={tr('Suppliers')} onPress={toSuppliers} />
        </>
      )}
      {isIn && !isForBill && takesParties && toOrders && (
        <>
          <Note>
            {tr('For a party to come? Take it on its advance order: GST is due with the money.')}
          </Note>
          <Btn ghost label={tr('Advance orders')} onPress={toOrders} />
        </>
      )}

      {isIn && billId && mayTake && !insuredJobId && !isSaved && (
        <AdvanceOnBill invoiceId={billId} status="ISSUED" onApplied={takeRest} />
      )}
      <Guided guide="recordPayment.amount">
        <Text style={label}>{tr('Amount')}</Text>
        <View
          style={[
            styles.amount,
            { backgroundColor: t.inputBg, borderColor: isUnreadable ? t.danger : t.inputBorder },
          ]}
        >
          <Text style={[styles.rupee, { color: t.textTertiary }]}>₹</Text>
          <TextInput
            aria-label={tr('Amount')}
            placeholder="0"
            placeholderTextColor={t.textTertiary}
            keyboardType="decimal-pad"
            value={amount}
            onChangeText={(text) => change({ amount: text })}
            style={[styles.figures, { color: t.textPrimary, outlineColor: t.accent }]}
          />
        </View>
      </Guided>
      {isUnreadable && (
        <Body style={[styles.under, { color: t.danger }]}>
          {tr('Enter an amount like 500 or 500.50 — up to two decimal places.')}
        </Body>
      )}

      <Text style={label}>{tr('Paid by')}</Text>
      <Chips>
        {modesOffered(mode, prefOn).map(({ id, label: name }) => (
          <Chip
            key={id}
            label={tr(name)}
            active={id === mode}
            onPress={() => change({ mode: id })}
          />
        ))}
      </Chips>
      {cash && (
        <Body style={[styles.under, { color: cash.isBarred ? t.danger : t.warning }]}>
          {cash.text}
        </Body>
      )}

      <PayerField form={form} payers={payers} change={change} isForBill={isForBill} />
      <DepositInto
        mode={mode}
        accounts={data && accounts}
        value={bankAccountId}
        onChange={(accountId) => change({ accountId })}
      />
      {needs.reference && (
        <Field
          label={tr('Reference')}
          placeholder={tr('UPI / transaction / cheque no.')}
          value={form.reference}
          maxLength={100}
          onChangeText={(reference) => change({ reference })}
        />
      )}
      {needs.chequeDate && (
        <>
          <Text style={label}>{tr('Cheque date')}</Text>
          <DatePick
            label={tr('Cheque date')}
            hint={tr('Cheque date')}
            name=""
            style={styles.day}
            value={form.chequeDate}
            onChange={(chequeDate) => change({ chequeDate })}
          />
          <Field
            label={tr('Cheque bank')}
            placeholder={tr('e.g. State Bank of India')}
            value={form.chequeBank}
            onChangeText={(chequeBank) => change({ chequeBank })}
          />
        </>
      )}
      {isIn && mayRefund && (
        <>
          <Text style={label}>{tr('Received on')}</Text>
          <DatePick
            label={tr('Received on')}
            hint={tr('Today')}
            name=""
            max={todayIso()}
            style={styles.day}
            value={form.receivedOn}
            onChange={(receivedOn) => change({ receivedOn })}
          />
        </>
      )}
      {isIn && (
        <TdsBlock
          title={tr('Customer deducted TDS')}
          netLabel={tr('Money received')}
          grossPaise={paise}
          allowDeclaration={false}
          usualSection={isLand ? TDS_OF_BUYERS.code : undefined}
          bills={bills.map(invoiceLinked)}
          shopNoGst={docKind === 'BILL_OF_SUPPLY'}
          onChange={setTds}
        />
      )}
      {isIn && mode !== 'CASH' && payers.chosen?.gstin && maySellThroughOthers(trade, sections) && (
        <View style={styles.fee}>
          <Note>
            {tr(
              'Did a marketplace keep its fee? Type what its bills come to, and enter the fee under Expenses, from the same account.',
            )}
          </Note>
        </View>
      )}
      <Field
        label={tr('Note')}
        placeholder={tr('What was this for? (optional)')}
        value={form.note}
        onChangeText={(note) => change({ note })}
      />

      {isIn && amount.trim() === '' && (
        <Body style={styles.under}>{tr('Type the amount above to record this payment.')}</Body>
      )}
      <Btn
        label={paise ? trf('Record {0}', formatPaise(paise)) : tr('Record payment')}
        busy={isSaving}
        disabled={
          !mayTake || !isIn || !paise || isSaving || isSaved || tds === 'waiting' || payers.isAdding
        }
        onPress={() => void save()}
        guide="recordPayment.save"
      />
      <View style={styles.foot}>
        <Trouble title={tr('Could not save')} problem={problem} />
        <Body dim>
          {isForBill
            ? tr(
                'This money goes on the bill it was taken for. Only what is left over stays unapplied.',
              )
            : isOwnOnly
              ? null
              : tr('Saved payments start unapplied. Open the payment to settle it against a bill.')}
        </Body>
      </View>
    </Page>
  )
}

/**
 * `minWidth: 0` on the figures lets the input shrink inside its row on the web, where a flex item
 * otherwise refuses to become narrower than its content.
 */
const styles = StyleSheet.create({
  label: { fontFamily: fonts.medium, fontSize: textSize.label, marginTop: 14 },
  amount: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderWidth: 1,
    borderRadius: 12,
    paddingHorizontal: 14,
    marginTop: 6,
  },
  rupee: { fontFamily: fonts.heading, fontSize: 24 },
  figures: { flex: 1, minWidth: 0, fontFamily: fonts.heading, fontSize: 28, paddingVertical: 10 },
  way: { marginBottom: 14 },
  fee: { marginTop: 14 },
  day: { marginTop: 6, marginBottom: 0 },
  under: { marginTop: 6 },
  foot: { marginTop: 12 },
})

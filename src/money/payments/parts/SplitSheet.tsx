/*
 * Spreads the unapplied money of a payment over open bills. SplitSheet holds the booking and
 * SplitForm the search and the typed amounts. The form loads bills that suit the payer or the
 * search, joins them with the bills that already have an amount, and lets splitAllocations turn
 * the amounts into allocations, sums and a problem. Only without a problem can the split be
 * confirmed and booked; the updated payment then goes to onDone.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { searchText, searchWords } from '#/billing/searchText'
import { textOf } from '#/billing/textOf'
import { formatPaise } from '#/billing/units'
import { pluralS } from '#/i18n/pluralS'
import { tr, trf } from '#/i18n/tr'
import { shownName } from '#/masters/parties/rules/partyName'
import { EmptyState } from '#/ui/compact/EmptyState'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Input } from '#/ui/doc/Input'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Note } from '#/ui/page/Note'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { Sheet } from '#/ui/surfaces/Sheet'
import { useTheme } from '#/ui/theme/theme'
import { useGrowing } from '#/ui/useGrowing'
import { alert } from '#/platform/alert'
import { isNearEnd } from '#/ui/isNearEnd'
import { findOpenBills, type OpenBill, type PaymentDetail, splitPayment } from '../client'
import { newlyApplied, oldGoodsPay } from '../rules/inbox'
import { splitAllocations } from '../rules/splitAllocations'
import { Trouble } from './Trouble'

interface SplitSheetProps {
  visible: boolean
  payment: PaymentDetail
  onClose: () => void
  onDone: (payment: PaymentDetail) => void
  /** An earlier press turned out to be booked; the sheet stays for the rest. */
  onFound: (payment: PaymentDetail) => void
}

/** Puts parts of a payment on several bills. */
export function SplitSheet({ visible, payment, onClose, onDone, onFound }: SplitSheetProps) {
  // Not in the form, which is built anew at each opening: an answer may still be missing.
  const booking = useBooking<PaymentDetail>({
    form: `split ${payment.id}`,
    doing: tr('record payments'),
    // Tells what the booking added, by comparing the payment as this sheet has it with the one in
    // the answer.
    tell: (after) => formatPaise(newlyApplied(payment, after)),
    onFound,
  })
  return (
    <Sheet
      visible={visible}
      title={trf('Split {0}', formatPaise(payment.unappliedAmountPaise))}
      onClose={onClose}
    >
      <SplitForm payment={payment} onDone={onDone} {...booking} />
    </Sheet>
  )
}

/**
 * How many of the found bills are drawn before scrolling asks for more; findOpenBills can bring up
 * to 100 at once.
 */
const FIRST_BILLS = 12

type Payer = Pick<PaymentDetail, 'contactId' | 'payerName'>

/** Those of whoever paid, or that name them; with a search, or where there are none, anybody's. */
async function billsFor({ contactId, payerName }: Payer, search: string) {
  // A search replaces the payer altogether. Without one the steps go from narrow to wide, each
  // only if the one before found nothing: bills of the contact, bills found by the payer's name,
  // then any open bills. A payer with a contact but no open bills can thus cost three requests,
  // one whose own bills are found costs one.
  if (search) return findOpenBills({ search })
  const own = contactId ? await findOpenBills({ contactId }) : []
  const named = own.length === 0 && payerName ? await findOpenBills({ search: payerName }) : own
  return named.length > 0 ? named : findOpenBills({})
}

/** Whether the payer is the finance company of one of these bills. */
function isFinancerOf(bills: readonly OpenBill[], { payerName }: Payer): boolean {
  // Each word of the payer's name has to occur in the name of the company, in any order: "abc
  // finance" fits "abc finance ltd", but not the other way round. Empty strings are refused on
  // both sides, because every text includes the empty one and a missing name would otherwise fit.
  const words = searchWords(payerName ?? '')
  return bills.some(({ tradeFields }) => {
    const company = searchText(textOf(tradeFields?.emiFinancer))
    return company !== '' && words.every((word) => word !== '' && company.includes(word))
  })
}

/**
 * Keeps the whole bill and not just its id, so that it can still be drawn and reckoned with when a
 * later search does not find it.
 */
interface Given {
  bill: OpenBill
  /** As typed. */
  amount: string
}

interface SplitFormProps
  extends
    Pick<SplitSheetProps, 'payment' | 'onDone'>,
    ReturnType<typeof useBooking<PaymentDetail>> {}

function SplitForm({ payment, onDone, busy, problem, book }: SplitFormProps) {
  const t = useTheme()
  const { contactId, payerName, unappliedAmountPaise } = payment
  const [typed, setTyped] = useState('')
  const search = typed.trim()
  // What was applied meanwhile is owed no more.
  const { data, error, reload } = useLoad(
    () => billsFor(payment, search),
    [contactId, payerName, unappliedAmountPaise, search],
  )
  // Outlives each search, as amounts for bills from several searches make up one split.
  const [given, setGiven] = useState<readonly Given[]>([])
  const [most, showMore] = useGrowing(search, FIRST_BILLS)
  // Keeps at most one entry for a bill: typing again replaces it in its place, and a new bill goes
  // to the end. Emptying the field leaves an entry with empty text; such a bill is no longer
  // carried into the results of other searches.
  const give = (bill: OpenBill, amount: string) =>
    setGiven((now) =>
      now.some((one) => one.bill.id === bill.id)
        ? now.map((one) => (one.bill.id === bill.id ? { bill, amount } : one))
        : [...now, { bill, amount }],
    )

  // Shown only when nothing was searched for or typed, since it takes the place of the search box
  // and the amounts. A search without a hit keeps the form and says so inside the list. The hooks
  // have to stay above this return, because React needs the same ones at each render.
  if (data?.length === 0 && search === '' && given.length === 0) {
    return (
      <EmptyState
        title={tr('No unpaid bills')}
        body={tr('Only issued bills that still owe money can take a payment.')}
      />
    )
  }

  // Empty while nothing is loaded, so the bills with an amount are then drawn from what was
  // remembered of them.
  const found = new Map(data?.map((bill) => [bill.id, bill]))
  const rows = given.map(({ bill, amount }) => ({ invoiceId: bill.id, amount }))
  const amounts = new Map(given.map(({ bill, amount }) => [bill.id, amount]))
  // The balance just loaded goes before the remembered one. If a bill owed 50000 paise when its
  // amount was typed and is loaded again with 30000, the split is reckoned against 30000.
  const owed = new Map(
    given.map(({ bill }) => [bill.id, (found.get(bill.id) ?? bill).balanceDuePaise]),
  )
  // What was given to a bill stays in sight, whatever is looked for next.
  const elsewhere = given.flatMap(({ bill, amount }) =>
    amount.trim() && !found.has(bill.id) ? bill : [],
  )
  // Bills from earlier searches come first and do not count towards the limit: with one of those,
  // 40 others found and a limit of 12, there are 13 rows.
  const shown = [...elsewhere, ...[...found.values()].slice(0, most)]
  // Reckons with every typed amount, not only with the rows in sight. A problem takes the place of
  // the summary and switches the button off; it turns red only once there is at least one
  // allocation, so an untouched form does not look like an error.
  const split = splitAllocations(rows, (id) => owed.get(id) ?? 0, unappliedAmountPaise)
  const { allocations, allocatedPaise, leftPaise } = split

  async function apply(): Promise<void> {
    const after = await book((keyed) => splitPayment(payment.id, allocations, keyed))
    // Nothing was booked by this press, so the typed amounts stay as they are.
    if (!after) return
    onDone(after)
    // Here payment is still the one from before the booking, even after onDone has passed the new
    // one on, so what was asked for can be held against what was applied.
    const why = oldGoodsPay(allocatedPaise, payment, after)
    if (why) alert(tr('Not all of it is on the bill'), why)
  }
  function ask(): void {
    const count = allocations.length
    const across = trf('{0} across {1} bill{2}', formatPaise(allocatedPaise), count, pluralS(count))
    // Either ending closes the sentence: with 50000 paise left it names them as unapplied, with
    // nothing left it is just the full stop.
    const rest = leftPaise > 0 ? trf(', {0} stays unapplied.', formatPaise(leftPaise)) : '.'
    alert(tr('Apply this split?'), across + rest, [
      { text: tr('Not yet'), style: 'cancel' },
      { text: tr('Apply'), onPress: () => void apply() },
    ])
  }

  return (
    <>
      {isFinancerOf(data ?? [], payment) && (
        <Note whole>
          {tr(
            'Did the finance company keep a fee? Receive what is left on its bill into the same account, too, and enter that sum under Expenses as “Bank charges”, from there.',
          )}
        </Note>
      )}
      <Input
        name=""
        aria-label={tr('Find a bill')}
        placeholder={tr('Customer or bill number')}
        value={typed}
        onChangeText={setTyped}
        style={styles.search}
      />
      <ScrollView
        style={styles.bills}
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={100}
        onScroll={(event) => {
          // Asks for more only while some found bills are not drawn yet; otherwise each scroll
          // near the end would raise the limit for nothing.
          if (isNearEnd(event) && found.size > most) showMore()
        }}
      >
        {shown.map((bill) => (
          <View key={bill.id} style={styles.bill}>
            <View style={styles.words}>
              <Body strong>{bill.invoiceNumber ?? tr('Bill')}</Body>
              <Body dim>
                {trf(
                  '{0} · owes {1}',
                  shownName(bill.buyerSnapshot?.displayName || tr('Customer')),
                  formatPaise(bill.balanceDuePaise),
                )}
              </Body>
            </View>
            <Input
              name=""
              aria-label={trf('Amount for {0}', bill.invoiceNumber ?? tr('Bill'))}
              placeholder="₹ 0"
              keyboardType="decimal-pad"
              value={amounts.get(bill.id) ?? ''}
              onChangeText={(text) => give(bill, text)}
              style={styles.amount}
            />
          </View>
        ))}
        {error && !data ? (
          <ErrorState onRetry={() => void reload()} />
        ) : !data ? (
          <LoadingRows rows={3} />
        ) : (
          data.length === 0 && <Body dim>{tr('No unpaid bill found')}</Body>
        )}
      </ScrollView>
      <Body style={split.problem && allocations.length > 0 ? { color: t.danger } : null}>
        {split.problem ??
          trf('{0} applied · {1} left', formatPaise(allocatedPaise), formatPaise(leftPaise))}
      </Body>
      <Btn
        label={busy ? tr('Applying…') : tr('Apply to these bills')}
        disabled={busy || split.problem !== null}
        onPress={ask}
      />
      <View style={styles.trouble}>
        <Trouble title={tr('Could not apply it')} problem={problem} />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  search: { marginBottom: 8 },
  bills: { maxHeight: 320, marginBottom: 10 },
  bill: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 6 },
  words: { flex: 1 },
  amount: { width: 120 },
  trouble: { marginTop: 12 },
})

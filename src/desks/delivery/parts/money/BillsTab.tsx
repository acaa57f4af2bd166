/*
 * Shows the month-end bills of the last or the current month and starts the work on them. BillsTab
 * turns the chosen chip into a month, loads that month through useKept, and hands the answer to
 * Month. Month takes its actions and the shared busy flag from useMonthBills, so while one action
 * runs the buttons of the others are disabled too. Unmarked days come first, then the buttons,
 * then one MonthBillCard per row. The bill date picked in ToMake travels up through onMake into
 * the make action.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { useFirst } from '#/books/reports/parts/useFirst'
import { Answer } from '#/desks/kit/Answer'
import { DatePick } from '#/desks/kit/DatePick'
import { useVisitState } from '#/desks/kit/useVisitState'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr, trf } from '#/i18n/tr'
import { serverSentence } from '#/net/serverSentence'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useToday } from '#/ui/useToday'
import { Words } from '#/ui/Words'
import { deliveryMonthBills } from '../../client'
import { monthOf, previousMonth } from '../../rules/days'
import type { DeliveryMonthBills } from '../../types/money'
import { NOT_READ } from '../customers/CustomersTab'
import { KeptNote } from '../KeptNote'
import { useFiledReturnNote } from '../useFiledReturnNote'
import { useKept } from '../useKept'
import { MonthBillCard } from './MonthBillCard'
import { useMonthBills } from './useMonthBills'

interface BillsTabProps {
  online: boolean
  shop: string
  /** Opens the sheet of a day that somebody has to mark. */
  onDay: (day: string) => void
}

/** Once a month each household gets one bill for all that was delivered. */
export function BillsTab({ online, shop, onDay }: BillsTabProps) {
  // The month comes from the day in India, so a phone set to another time zone still bills by the
  // Indian calendar.
  const now = monthOf(indiaDay(useToday()))
  const [which, setWhich] = useVisitState<'last' | 'this'>('billed month', () => 'last')
  const month = which === 'last' ? previousMonth(now) : now
  // The month is part of the key, so the answers for the two chips are kept apart. Month below is
  // keyed by it as well: switching chips mounts it anew, and a bill date picked for one month
  // can't carry over to the other.
  const load = useKept(['bills', month], () => deliveryMonthBills(month))
  return (
    <>
      <Chips
        options={[
          ['last', tr('Last month')],
          ['this', tr('This month')],
        ]}
        value={which}
        onChange={setWhich}
      />
      <KeptNote at={load.at} online={online} />
      {!online && <Note>{tr('Month-end bills are made online. Connect to make them.')}</Note>}
      <Answer load={load} offline={tr(NOT_READ)}>
        {(bills) => (
          <Month
            key={month}
            bills={bills}
            month={month}
            online={online}
            shop={shop}
            onDay={onDay}
          />
        )}
      </Answer>
    </>
  )
}

interface MonthProps extends BillsTabProps {
  bills: DeliveryMonthBills
  month: string
}

function Month({ bills, month, online, shop, onDay }: MonthProps) {
  const { items, billableProblem } = bills
  const { busy, make, issueAll, putWallets } = useMonthBills(month)
  const { first, more } = useFirst(items, 50)
  // One permission covers both making and issuing: the same flag gates ToMake and the button that
  // issues drafts. Putting advances against bills asks for its own.
  const mayBill = useMayDo('POST /delivery/month-bills')
  const mayPutWallets = useMayDo('POST /delivery/wallets/apply')
  // Counts what stands as a draft in the loaded answer. It decides whether the issue button shows
  // and which number its label carries; issueAll reads the month again before it acts.
  const drafts = items.filter(({ bill }) => bill.state === 'draft').length
  // One row is enough to offer the button, but all three conditions must hold on that same row. An
  // issued bill with 120000 paise due and 50000 in the wallet qualifies. The same wallet beside a
  // draft does not, nor does an issued bill with nothing due. A null wallet or balance counts as
  // zero.
  const canPutWallets = items.some(
    ({ bill, walletPaise }) =>
      bill.state === 'issued' && (walletPaise ?? 0) > 0 && (bill.balanceDuePaise ?? 0) > 0,
  )
  // A billable problem replaces the making of bills with its sentence, but it does not hide the
  // other two buttons: drafts that already exist can still be issued, and advances still applied.
  // Offline, none of the three shows.
  return (
    <>
      <Unmarked bills={bills} onDay={onDay} />
      <View style={styles.tools}>
        {billableProblem !== null ? (
          <Note>{serverSentence(billableProblem, tr, trf)}</Note>
        ) : (
          online && mayBill && <ToMake bills={bills} month={month} busy={busy} onMake={make} />
        )}
        {online && mayPutWallets && canPutWallets && (
          <Btn
            kind="ghost"
            label={tr('Put advances against the bills')}
            disabled={busy}
            onPress={putWallets}
          />
        )}
        {online && mayBill && drafts > 0 && (
          <Btn
            kind="ghost"
            label={
              busy
                ? tr('Issuing…')
                : drafts === 1
                  ? trf('Issue {0} bill', drafts)
                  : trf('Issue all {0} bills', drafts)
            }
            disabled={busy}
            onPress={issueAll}
          />
        )}
      </View>
      <Note>
        {tr(
          'The messages open WhatsApp with the words ready; you press Send. Sending by itself from your own WhatsApp number is available after registration.',
        )}
      </Note>
      {items.length === 0 && <Note>{tr('Nothing was delivered in this month.')}</Note>}
      {first.map((row) => (
        <MonthBillCard
          key={`${row.contactId} ${row.bill.invoiceId}`}
          row={row}
          month={month}
          shop={shop}
        />
      ))}
      {more}
    </>
  )
}

/** What nobody marked is on no bill, and once that is issued the month takes no mark any more. */
function Unmarked({ bills, onDay }: Pick<MonthProps, 'bills' | 'onDay'>) {
  // Both lists may be absent from the answer and then count as empty, which hides the whole
  // section.
  const { unmarked = [], missing = [] } = bills
  const { first, more } = useFirst(unmarked, 5)
  // This return has to stay below useFirst, because hooks must run in the same order on every
  // render.
  if (unmarked.length === 0) return null
  return (
    <>
      <Section>{tr('Not marked: on no bill')}</Section>
      {missing.length > 0 && (
        <Note>{trf('No delivery of this month is marked for {0}.', missing.join(', '))}</Note>
      )}
      {first.map(({ day, count }) => (
        <DocRow
          key={day}
          title={trf('{0}: {1} not marked', fmtDay(day), count)}
          onPress={() => onDay(day)}
        />
      ))}
      {more}
    </>
  )
}

interface ToMakeProps {
  bills: DeliveryMonthBills
  month: string
  busy: boolean
  onMake: (billDate: string | undefined) => void
}

function ToMake({ bills: { billDate, counts }, month, busy, onMake }: ToMakeProps) {
  // Empty means that nobody chose another day, and the date from the server applies. Picking that
  // very date again stores the empty value too, so onMake then receives undefined rather than a
  // copy of the default.
  const [picked, setPicked] = useState('')
  // Asks about the date in effect, picked or default, so the note follows each change of the
  // picker.
  const filed = useFiledReturnNote(picked || billDate)
  // With nothing left to bill the button stays visible but disabled, and its label reads 0 bills.
  const { toBill } = counts
  return (
    <>
      <DatePick
        label={tr('Bill date')}
        value={picked || billDate}
        onChange={(day) => setPicked(day === billDate ? '' : day)}
        min={`${month}-01`}
      />
      <Words tone="quiet">
        {tr(
          'The bills are dated the last day of the month — the day of supply. Pick another day if you need to.',
        )}
      </Words>
      {filed && <Note>{filed}</Note>}
      <Btn
        label={
          busy
            ? tr('Making…')
            : toBill === 1
              ? trf('Make {0} bill', toBill)
              : trf('Make {0} bills', toBill)
        }
        disabled={busy || toBill === 0}
        onPress={() => onMake(picked || undefined)}
      />
    </>
  )
}

const styles = StyleSheet.create({ tools: { gap: 10, marginBottom: 12 } })

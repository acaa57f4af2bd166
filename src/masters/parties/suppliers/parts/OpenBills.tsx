/*
 * Lists what is still owed to a supplier and offers up to three ways to pay: the old balance, all
 * open bills in one sum, and money ahead of a bill. OpenBills filters and sorts the statement's
 * bills, and that one list feeds both the rows and the sum in PayBills. Each way keeps its own
 * isPaying, so opening one form leaves the others as they are. Each records through a client call
 * and then runs the same onChanged; the figures here follow the `statement` prop alone.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { PayForm } from '#/documents/purchases/parts/PayForm'
import { cashDiscountPaise } from '#/documents/purchases/new/rules/distributorTerms'
import { isOverdue } from '#/documents/purchases/rules/payables'
import {
  payOldBalance,
  payOpenBills,
  type SupplierStatement,
} from '#/documents/purchases/suppliers/client'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { FactRow } from '#/masters/parties/parts/FactRow'
import { shortDate } from '../statementText'
import { OldBalance, type OldBalanceProps } from './OldBalance'

type Bill = SupplierStatement['bills'][number]

/**
 * The day a bill is sorted by. With `||` an empty due date falls back to the bill's date, just as
 * a missing one does. The days are compared as text, which gives their true order only while they
 * are written year first with padded parts, as in 2024-03-09.
 */
const dueDay = ({ dueDate, billDate }: Bill): string => dueDate || billDate

/**
 * Names the day that dueDay sorts by, and says so when it is only the billing date. The paid part
 * is added above zero alone, so an untouched bill does not read as "0 paid".
 */
function aboutOf({ dueDate, billDate, paidPaise }: Bill): string {
  const day = shortDate(dueDate || billDate)
  if (paidPaise > 0) {
    const paid = formatPaise(paidPaise)
    return dueDate
      ? trf('Due {0} · {1} paid', day, paid)
      : trf('Billed {0}, no due date · {1} paid', day, paid)
  }
  return dueDate ? trf('Due {0}', day) : trf('Billed {0}, no due date', day)
}

/**
 * What all three ways of paying share. `owed` is left out because only OldBalance needs it;
 * PayBills and PayAhead get their own figures.
 */
type Given = Omit<OldBalanceProps, 'owed'>

interface OpenBillsProps extends Given {
  statement: Pick<SupplierStatement, 'bills' | 'oldBalance' | 'canPayAhead' | 'totals'>
}

/** What is still owed: from before, and the bills, the most pressing first. */
export function OpenBills({ statement, ...given }: OpenBillsProps) {
  const { bills, oldBalance, canPayAhead, totals } = statement
  // sort works in place, but on the new array that filter made, so the statement keeps its order.
  // A bill without a due date, billed on 2024-03-28, comes before one that is due on 2024-04-02.
  const open = bills
    .filter(({ payablePaise }) => payablePaise > 0)
    .sort((a, b) => (dueDay(a) < dueDay(b) ? -1 : dueDay(a) > dueDay(b) ? 1 : 0))
  // Without this an empty card would stand under the heading. A supplier with no open bill and no
  // old balance still gets the card if they can be paid ahead, with just that button in it.
  if (open.length === 0 && !oldBalance && !canPayAhead) return null
  return (
    <View style={{ marginTop: 20 }}>
      <Label>{tr('OPEN BILLS')}</Label>
      <Card flush>
        {oldBalance && <OldBalance {...given} owed={oldBalance} />}
        {open.map((bill, at) => (
          <FactRow
            key={bill.id}
            label={bill.billNumber || bill.itemDescription || tr('Bill')}
            about={aboutOf(bill)}
            figure={formatPaise(bill.payablePaise)}
            tone={bill.dueDate && isOverdue(bill) ? 'danger' : undefined}
            isFirst={at === 0 && !oldBalance}
          />
        ))}
        {open.length > 0 && <PayBills {...given} bills={open} />}
        {canPayAhead && <PayAhead {...given} owesPaise={totals.owesPaise ?? 0} />}
      </Card>
    </View>
  )
}

/** One sum for all of them, as suppliers are mostly paid. */
function PayBills({
  bills,
  supplierId,
  online,
  onChanged,
}: Given & Pick<SupplierStatement, 'bills'>) {
  const [isPaying, setPaying] = useState(false)
  // The full sum stays the limit given to the form, even when less would settle the bills.
  const owedPaise = sumOf(bills, ({ payablePaise }) => payablePaise)
  // The discount is worked out bill by bill, since each has its own rate, and a bill without one
  // counts as 0. If 100000 paise earn a discount of 2000 and another 50000 earn none, 150000 is
  // owed and 148000 settles it. The form starts at 148000, and the sentence about the discount
  // appears only because that is less than what is owed.
  const settlesPaise =
    owedPaise -
    sumOf(bills, ({ payablePaise, cashDiscountBps = 0 }) =>
      cashDiscountPaise(payablePaise, cashDiscountBps),
    )
  return (
    <View style={{ padding: 14 }}>
      {isPaying ? (
        <PayForm
          form={`pay open bills ${supplierId}`}
          owedPaise={owedPaise}
          openPaise={owedPaise}
          tooMuch={(left) => trf('Only {0} is owed on these bills.', left)}
          bills={null}
          online={online}
          startPaise={settlesPaise}
          about={
            settlesPaise < owedPaise
              ? trf(
                  '{0} settles these bills: the cash discount is taken off.',
                  formatPaise(settlesPaise),
                )
              : undefined
          }
          record={(payment, keyed) => payOpenBills(supplierId, payment, keyed)}
          paidPaise={({ amountPaise }) => amountPaise}
          onCancel={() => setPaying(false)}
          onPaid={() => {
            setPaying(false)
            onChanged()
          }}
        />
      ) : (
        <Btn
          label={tr('Pay these bills, the oldest first')}
          disabled={!online}
          onPress={() => setPaying(true)}
        />
      )}
    </View>
  )
}

/** Money before a bill: as an expense it would be a cost, and owed still. */
function PayAhead({ owesPaise, supplierId, online, onChanged }: Given & { owesPaise: number }) {
  // The form is told what the shop owes, so what the supplier owes goes in with its sign turned:
  // 20000 becomes -20000. No amount is too much for an advance, hence Infinity as the open sum and
  // 0 to start with. It is recorded by payOldBalance like an old balance, and isAhead is what
  // tells the two apart.
  const [isPaying, setPaying] = useState(false)
  return (
    <View style={{ padding: 14 }}>
      {isPaying ? (
        <PayForm
          form={`pay ahead ${supplierId}`}
          owedPaise={-owesPaise}
          openPaise={Infinity}
          tooMuch={String}
          bills={[]}
          online={online}
          startPaise={0}
          about={tr(
            'Their next bill takes it off. If none is to come, record it under Expenses, with what it was for.',
          )}
          record={(payment, keyed) =>
            payOldBalance(supplierId, { ...payment, isAhead: true }, keyed)
          }
          paidPaise={({ payment }) => payment.amountPaise}
          onCancel={() => setPaying(false)}
          onPaid={() => {
            setPaying(false)
            onChanged()
          }}
        />
      ) : (
        <Btn label={tr('Give advance')} disabled={!online} onPress={() => setPaying(true)} />
      )}
    </View>
  )
}

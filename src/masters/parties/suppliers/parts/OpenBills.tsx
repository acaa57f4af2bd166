import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { isOverdue } from '#/documents/purchases/rules/payables'
import type { SupplierStatement } from '#/documents/purchases/suppliers/client'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { FactRow } from '#/masters/parties/parts/FactRow'
import { shortDate } from '../statementText'
import { OldBalance, type OldBalanceProps } from './OldBalance'

type Bill = SupplierStatement['bills'][number]

const dueDay = ({ dueDate, billDate }: Bill): string => dueDate || billDate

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

interface OpenBillsProps extends Omit<OldBalanceProps, 'owed'> {
  statement: Pick<SupplierStatement, 'bills' | 'oldBalance'>
}

/** What is still owed: from before, and the bills, the most pressing first. */
export function OpenBills({ statement: { bills, oldBalance }, ...given }: OpenBillsProps) {
  const open = bills
    .filter(({ payablePaise }) => payablePaise > 0)
    .sort((a, b) => (dueDay(a) < dueDay(b) ? -1 : dueDay(a) > dueDay(b) ? 1 : 0))
  if (open.length === 0 && !oldBalance) return null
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
      </Card>
    </View>
  )
}

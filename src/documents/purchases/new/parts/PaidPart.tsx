/*
 * Takes what is paid along with a new bill. As long as the amount is empty nothing counts as paid
 * and the rest stays hidden; once something is typed, the mode, account, day and cash warning
 * appear. The supplier's statement supplies what they already owe the shop, which goes into the
 * amount that the "All of it" chip fills in.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise, paiseToInput, rupeesToPaise } from '#/billing/units'
import { listAccounts } from '#/books/banking/client'
import { tr, trf } from '#/i18n/tr'
import { useStatement } from '#/masters/parties/suppliers/useStatement'
import { Words } from '#/ui/Words'
import { Chip } from '#/ui/doc/Chip'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { CashWarning } from '#/documents/purchases/parts/CashWarning'
import { FromAccount } from '#/documents/purchases/parts/FromAccount'
import { PaidOn } from '#/documents/purchases/parts/PaidOn'
import { PAY_MODES } from '#/documents/purchases/rules/payModes'
import type { BillFigures } from '../rules/billFigures'
import { type BillForm, paidOnOf } from '../rules/billForm'
import { paysNewBill } from '../rules/distributorTerms'

interface PaidPartProps {
  form: BillForm
  change: (changes: Partial<BillForm>) => void
  figures: BillFigures
  now: number
}

/** What the driver takes along at once. */
export function PaidPart({ form, change, figures, now }: PaidPartProps) {
  // Null hides the box for the day of payment.
  const paidOn = paidOnOf(form, now)
  const { data } = useLoadOnline(() => listAccounts(), [])
  // Only active accounts are offered; the list is empty until it has loaded.
  const accounts = data?.accounts.filter(({ isActive }) => isActive) ?? []
  // A form without a chosen supplier passes null, as there is nobody to look up.
  const { statement, hasFailed } = useStatement(form.supplier?.id ?? null)
  // The chip waits until the debt is settled one way or the other: no supplier, a statement, or a
  // failed load. Shown earlier, it would fill in an amount that leaves out what the supplier owes.
  const isKnown = !form.supplier || statement !== undefined || hasFailed
  // A missing statement counts as no debt, so after a failed load the chip still works, with
  // nothing set off.
  const owesPaise = statement?.totals.owesPaise ?? 0
  // All three inputs are integers: two amounts in paise and the cash discount in basis points, 0
  // if there is none. A result of 0 or less hides the chip.
  const allPaise = paysNewBill(figures.totalPaise, owesPaise, figures.cashDiscountBps ?? 0)
  return (
    <View style={styles.column}>
      {owesPaise > 0 && (
        <Words tone="success">{trf('They owe you {0}', formatPaise(owesPaise))}</Words>
      )}
      <View style={styles.line}>
        <Input
          placeholder={tr('Paid now ₹ (leave empty to pay later)')}
          keyboardType="decimal-pad"
          value={form.paidNow}
          onChangeText={(paidNow) => change({ paidNow })}
          style={styles.box}
        />
        {isKnown && allPaise > 0 && (
          <Chip
            label={tr('All of it')}
            onPress={() => change({ paidNow: paiseToInput(allPaise) })}
          />
        )}
      </View>
      {form.paidNow.trim() !== '' && (
        <>
          <Chips
            options={PAY_MODES.map(({ id, label }) => [id, tr(label)] as const)}
            value={form.payMode}
            onChange={(payMode) => change({ payMode })}
          />
          <FromAccount
            accounts={accounts}
            mode={form.payMode}
            accountId={form.payAccount ?? ''}
            onPick={(id) => change({ payAccount: id || null })}
          />
          {paidOn !== null && <PaidOn value={paidOn} onChange={(day) => change({ paidOn: day })} />}
          <CashWarning mode={form.payMode} paise={rupeesToPaise(form.paidNow)} />
        </>
      )}
    </View>
  )
}

/**
 * The amount box gives way, so the chip beside it keeps its full width.
 */
const styles = StyleSheet.create({
  column: { gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  box: { flex: 1, minWidth: 0 },
})

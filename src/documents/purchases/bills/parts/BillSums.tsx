/*
 * Sums up all bills of the current view in one card: owed, billed, paid, returned, late and soon
 * due, and the GST on them. The figures come from the server's totals; only the amount set off by
 * the supplier's own debt is worked out here. Whether the shop charges GST decides how the closing
 * words speak of credit.
 */
import { StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import { useNoGst } from '#/billing/useSeller'
import { tr, trf } from '#/i18n/tr'
import { blockedWords } from '#/settings/business/rules/inputCredit'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Money } from '#/ui/Money'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { PurchaseTotals } from '#/documents/purchases/client'

/** Over every bill of the view, not only those on the screen. */
export function BillSums({ sums }: { sums: PurchaseTotals }) {
  const t = useTheme()
  const noGst = useNoGst()
  const { billCount, vendorCount, returnedPaise = 0, inputGstPaise, costGstPaise } = sums
  // What is left of the billed sum after payments, returns and dues: 100000 billed, 60000 paid,
  // 10000 returned and 25000 payable leave 5000. A result of zero or less is not shown.
  const owedBackPaise = sums.totalPaise - sums.paidPaise - returnedPaise - sums.payablePaise
  // True when the shop charges no GST and the whole input GST is a cost. The separate cost row
  // would then repeat the row above it, so it is dropped and the closing words give the reason
  // instead. It can be true only if noGst is set, which is why noGst.reason can be read there.
  const isAllCost = noGst && costGstPaise === inputGstPaise
  const bills = billCount === 1 ? tr('1 bill') : trf('{0} bills', billCount)
  const suppliers = vendorCount === 1 ? tr('1 supplier') : trf('{0} suppliers', vendorCount)
  return (
    <Card gap={6}>
      <Money style={[styles.owed, { color: t.textPrimary }]} paise={sums.payablePaise} />
      <Words>
        {trf(
          'still owed · {0}, {1} · {2} billed, {3} paid',
          bills,
          suppliers,
          formatPaise(sums.totalPaise),
          formatPaise(sums.paidPaise),
        )}
      </Words>
      {returnedPaise > 0 && (
        <KV label={tr('Returns and credit notes')} value={formatPaise(returnedPaise)} />
      )}
      {owedBackPaise > 0 && <KV label={tr('They owed you')} value={formatPaise(owedBackPaise)} />}
      <KV label={tr('Past its due date')} value={formatPaise(sums.overduePayablePaise)} />
      <KV label={tr('Due within a week')} value={formatPaise(sums.dueSoonPayablePaise)} />
      <KV label={tr('GST you paid on these')} value={formatPaise(inputGstPaise)} />
      {costGstPaise > 0 && !isAllCost && (
        <KV
          label={tr('Not coming back: you charged no GST then')}
          value={formatPaise(costGstPaise)}
        />
      )}
      <Words tone="quiet">
        {isAllCost
          ? `${tr('A bill with no due date on it is not counted as late.')} ${blockedWords(noGst.reason, tr)}.`
          : tr(
              'A bill with no due date on it is not counted as late. GST paid to a supplier is credit you claim back — your CA files it, this only shows it.',
            )}
      </Words>
    </Card>
  )
}

const styles = StyleSheet.create({ owed: { fontFamily: fonts.heading, fontSize: 26 } })

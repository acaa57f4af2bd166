/*
 * Lays out the figures of one month: four cards with their change, the GST that is payable, who
 * owes the shop, and a bar for each month of the series. All of it is drawn from the dashboard
 * report and the aging that the caller has loaded; nothing is fetched for them here. Amounts stay
 * in paise until they are formatted, and the bars get whole percentages. The sections on debts and
 * on past months leave themselves out when they have nothing to show.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { useHasGst } from '#/billing/useSeller'
import { getLang, tr, trf } from '#/i18n/tr'
import type { DashboardReport, ReceivablesAging } from '#/money/dues/client'
import { AGING_BUCKETS } from '#/money/dues/rules/aging'
import { dateText, monthText } from '#/ui/dates'
import { Money } from '#/ui/Money'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Section } from '#/ui/page/Section'
import { fonts, useTheme } from '#/ui/theme/theme'
import { BarRow } from '#/books/reports/parts/BarRow'
import { Kpi } from './Kpi'

/**
 * 2,500 of 10,000 gives 25. The whole must not be 0: WhoOwes returns before it would be, and
 * SixMonths divides by 1 at the least. As each share is rounded by itself, the bars of a section
 * need not add up to 100.
 */
const percentOf = (part: number, whole: number): number => Math.round((part / whole) * 100)

function WhoOwes({ aging }: { aging: ReceivablesAging }) {
  const t = useTheme()
  // A bucket missing from the answer counts as 0, so the sum stays a number.
  const total = AGING_BUCKETS.reduce((sum, { key }) => sum + (aging[key] ?? 0), 0)
  // Whatever is not in the `current` bucket is overdue: of 1,00,000 paise with 60,000 current,
  // 40,000 are late.
  const overdue = total - (aging.current ?? 0)
  // Also keeps percentOf below from dividing by zero.
  if (total <= 0) return null
  return (
    <>
      <Section>{tr('WHO OWES YOU')}</Section>
      <Card>
        <Money paise={total} style={[styles.total, { color: t.textPrimary }]} />
        {overdue > 0 ? (
          <Body style={{ color: t.danger }}>
            {trf('{0} of it is overdue', formatPaise(overdue))}
          </Body>
        ) : (
          <Body>{tr('None of it is overdue')}</Body>
        )}
        {AGING_BUCKETS.map(({ key, label, overdue: isLate }) => (
          <BarRow
            key={key}
            label={tr(label)}
            amount={formatPaise(aging[key] ?? 0)}
            pct={percentOf(aging[key] ?? 0, total)}
            color={isLate ? t.danger : t.accent}
          />
        ))}
      </Card>
    </>
  )
}

function SixMonths({ months }: { months: DashboardReport['monthlySeries'] }) {
  const t = useTheme()
  // The best month fills its bar and the others are measured against it. The 1 covers an empty
  // list, where Math.max would give -Infinity, and months without sales. A month below zero, from
  // returns for instance, gets an empty bar but keeps its negative amount as text.
  const most = Math.max(1, ...months.map(({ salesPaise }) => salesPaise))
  if (months.length === 0) return null
  return (
    <>
      <Section>{tr('LAST SIX MONTHS')}</Section>
      <Card>
        {months.map(({ month, salesPaise }) => (
          <BarRow
            key={month}
            label={`${monthText(`${month}-01`, getLang())} ${month.slice(0, 4)}`}
            amount={formatPaise(salesPaise)}
            pct={percentOf(Math.max(0, salesPaise), most)}
            color={t.accent}
          />
        ))}
      </Card>
    </>
  )
}

interface MonthFiguresProps {
  report: DashboardReport
  aging: ReceivablesAging
  /**
   * Undefined leaves the Expenses card as a plain figure that can't be pressed.
   */
  onOpenExpenses: (() => void) | undefined
}

/** How a month went, from the shop's books. */
export function MonthFigures({ report, aging, onOpenExpenses }: MonthFiguresProps) {
  const t = useTheme()
  // For the GST card `returnPaise` goes before `currentPaise` even when it is 0, because ?? falls
  // through on null and undefined alone.
  const { sales, collected, expenses, outstandingAsAt, gstPayable, monthlySeries } = report
  // Who has given GST up still owes that of the last month.
  const hasGst = useHasGst() || gstPayable.currentPaise > 0
  return (
    <>
      <View style={styles.cards}>
        <Kpi label={tr('Sales')} pair={sales} />
        <Kpi label={tr('Collected')} pair={collected} />
        <Kpi label={tr('Expenses')} pair={expenses} invertGood onPress={onOpenExpenses} />
        <Kpi label={tr('Outstanding at month end')} pair={outstandingAsAt} invertGood />
      </View>
      {hasGst && (
        <Card>
          <Body dim>{trf('{0} PAYABLE', gstPayable.returnLabel)}</Body>
          <Money
            paise={gstPayable.returnPaise ?? gstPayable.currentPaise}
            style={[styles.total, { color: t.textPrimary }]}
          />
          <Body strong>{trf('Due {0}', dateText(gstPayable.dueDate, getLang()))}</Body>
          <Body dim style={styles.note}>
            {tr(
              "Calculated by the GST engine from your issued bills. The home screen's figure is this phone's own estimate and can differ until everything has synced.",
            )}
          </Body>
        </Card>
      )}
      <WhoOwes aging={aging} />
      <SixMonths months={monthlySeries} />
      <Body dim style={styles.end}>
        {hasGst
          ? tr(
              'GST returns and the GSTR-2B match are under GST, the trial balance and P&L under Accounting, and statements on each customer.',
            )
          : tr('The trial balance and P&L are under Accounting, and statements on each customer.')}
      </Body>
    </>
  )
}

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginBottom: 14 },
  total: { fontFamily: fonts.heading, fontSize: 21, lineHeight: 30 },
  note: { marginTop: 8 },
  end: { marginBottom: 14 },
})

/*
 * Draws one flag of the GST review as a card, built from the parts that the flag has: a bill line
 * with its rates, an expense whose GST is not claimed, or a rule that the shop set aside. FlagCard
 * chooses the sections and the border, puts the reason under them, and adds ResolveFlag to a line
 * flag if the viewer may settle it. LineQuestion works out the difference in tax and gives its
 * three figures to Column.
 */
import { StyleSheet, Text, View } from 'react-native'
import { codeName } from '#/billing/codeName'
import { timesOver } from '#/billing/rounding'
import { formatPaise } from '#/billing/units'
import { useCategoryName } from '#/documents/purchases/expenses/useCategoryChips'
import { tr, trf } from '#/i18n/tr'
import { said } from '#/net/said'
import { Card } from '#/ui/compact/Card'
import { shortDate } from '#/ui/dates'
import { Money } from '#/ui/Money'
import { type Colour, fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type GstFlag, isLineFlag, type LineFlag, type RuleSetAside } from '../client'
import { ResolveFlag } from './ResolveFlag'

/**
 * Basis points as text: 1800 gives 18%, and 250 gives 2.5%.
 */
const percent = (bps: number): string => `${bps / 100}%`

interface FlagCardProps {
  flag: GstFlag
  /** Only the owner settles what the server asks. */
  canResolve: boolean
  /**
   * FlagCard uses neither callback itself: both are gathered in `resolved` and spread into
   * ResolveFlag.
   */
  onDone: (sentence: string) => void
  onDraft: (draftId: string) => void
}

/** One question about a rate: what was billed, beside what the law says. */
export function FlagCard({ flag, canResolve, ...resolved }: FlagCardProps) {
  const t = useTheme()
  // The danger colour marks a line flag, the warning colour the others. The same check narrows the
  // type further down, which is why LineQuestion and ResolveFlag can count on `line` being there.
  const border = { borderColor: isLineFlag(flag) ? t.danger : t.warning }
  // The sections are tested one by one, not as alternatives. With a rule the reason is printed as
  // it stands behind a label; without one it goes through said first.
  return (
    <Card style={[styles.card, border]}>
      {isLineFlag(flag) && <LineQuestion flag={flag} />}
      {flag.expense && <ExpenseQuestion expense={flag.expense} />}
      {flag.rule && <SetAside rule={flag.rule} />}
      <Text style={[styles.small, { color: t.textSecondary }]}>
        {flag.rule ? trf('Reason: {0}', flag.reason) : said(flag.reason)}
      </Text>
      {canResolve && isLineFlag(flag) && <ResolveFlag flag={flag} {...resolved} />}
    </Card>
  )
}

function ExpenseQuestion({ expense }: { expense: NonNullable<GstFlag['expense']> }) {
  const t = useTheme()
  const { category, inputGstPaise, vendorName, invoiceNumber } = expense
  const nameOf = useCategoryName()
  return (
    <>
      <Text style={[styles.title, { color: t.textPrimary }]}>
        {trf(
          '{0} · {1} GST not claimed',
          category ? nameOf(category) : tr('Uncategorised'),
          formatPaise(inputGstPaise),
        )}
      </Text>
      <Text style={[styles.small, { color: t.textTertiary }]}>
        {[tr('Expense'), vendorName, invoiceNumber].filter(Boolean).join(' · ')}
      </Text>
    </>
  )
}

/** What the shop does against a rule, as its accountant reads it. */
function SetAside({ rule: { day, breaks, citation, about } }: { rule: RuleSetAside }) {
  const t = useTheme()
  // A missing day is spelled out, but a missing `about` is dropped together with its separator.
  const where = [day ? shortDate(day) : tr('Day not noted'), about].filter(Boolean).join(' · ')
  return (
    <>
      <Text style={[styles.title, { color: t.textPrimary }]}>{tr('Set aside by the shop')}</Text>
      <Text style={[styles.small, { color: t.textTertiary }]}>{where}</Text>
      <Text style={[styles.small, { color: t.textPrimary }]}>{`${tr(breaks)} (${citation})`}</Text>
    </>
  )
}

/**
 * The difference is the tax at the engine's rate less the tax now on the line, in paise. A taxable
 * 1_000_00 at 1800 makes 180_00, so with 50_00 on the line the column shows +₹130.00. A line
 * billed too high gives a negative number, which gets no plus sign here. With no engine rate the
 * difference counts as 0 and shows the same dash as a real zero.
 */
function LineQuestion({ flag: { line, invoice, engineRateBps } }: { flag: LineFlag }) {
  const t = useTheme()
  // Where the law has two rates for a code, the server names neither.
  const difference =
    engineRateBps === null
      ? 0
      : timesOver(line.taxableAmountPaise, engineRateBps, 10_000) - line.currentTaxPaise
  // Without an invoice number the line is called a draft, and an empty party becomes a general
  // word. A line without an HSN code loses that part, as the empty entry is filtered out before
  // joining.
  const where = [
    invoice?.invoiceNumber ?? tr('Draft'),
    invoice?.party || tr('Customer'),
    line.hsnCode && codeName(line.hsnCode),
  ]
  return (
    <>
      <Text style={[styles.title, { color: t.textPrimary }]}>{line.item}</Text>
      <Text style={[styles.small, { color: t.textTertiary }]}>
        {where.filter(Boolean).join(' · ')}
      </Text>
      <View style={styles.columns}>
        <Column label={tr('YOU BILLED')} value={percent(line.invoicedRateBps)} />
        <Column
          label={tr('THE LAW SAYS')}
          value={engineRateBps === null ? '—' : percent(engineRateBps)}
          tone="danger"
        />
        <Column
          label={tr('DIFFERENCE')}
          value={difference === 0 ? '—' : `${difference > 0 ? '+' : ''}${formatPaise(difference)}`}
        />
      </View>
    </>
  )
}

function Column(props: { label: string; value: string; tone?: Colour }) {
  // `tone` names a colour of the theme; without it the figure has the ordinary text colour.
  const { label, value, tone = 'textPrimary' } = props
  const t = useTheme()
  return (
    <View style={styles.column}>
      <Text style={[styles.heading, { color: t.textTertiary }]}>{label}</Text>
      <Money style={[styles.title, { color: t[tone] }]}>{value}</Money>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 12 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 1 },
  heading: { fontFamily: fonts.semibold, fontSize: 10.5 },
  columns: { flexDirection: 'row', gap: 12, marginVertical: 10 },
  column: { flex: 1 },
})

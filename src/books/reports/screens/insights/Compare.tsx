/*
 * Sets the shop's main figures for two periods side by side, with the direction and size of each
 * change. Compare loads the answer and decides what the card shows, Figures names the pairs, and
 * Figure words and colours one of them. The periods in the heading come from the answer itself, so
 * they match the figures below.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { isForbidden } from '#/ui/page/failures'
import { Row } from '#/ui/page/Row'
import { useLoad } from '#/ui/page/useLoad'
import { useTheme } from '#/ui/theme/theme'
import { type CompareInsight, getCompare } from '#/books/reports/client'
import { changePct, type Comparison, trend } from '#/books/reports/rules/insightWords'
import { periodText } from './PeriodReport'

/**
 * Values are shown as money unless show says otherwise, so a plain count has to bring its own.
 */
interface FigureProps {
  label: string
  pair: Comparison
  show?: (value: number) => string
  /** Less of it is better. */
  isCost?: boolean
}

function Figure({ label, pair, show = formatPaise, isCost = false }: FigureProps) {
  const t = useTheme()
  const way = trend(pair)
  // A rise is good for sales and bad for a cost; a fall is the reverse. Expenses going up give
  // true !== true, so false and the danger colour. A flat pair gets a value here too, but the
  // colour below tests for flat first.
  const isGood = (way === 'up') !== isCost
  // Null stands for a change that has no percentage and is shown as "new". Otherwise the arrow
  // carries the direction and the sign is dropped, so -12 reads "▼ 12%".
  const pct = changePct(pair)
  const color = way === 'flat' ? t.textTertiary : isGood ? t.success : t.danger
  return (
    <Row>
      <View style={styles.label}>
        <Body>{label}</Body>
      </View>
      <Body strong>{show(pair.current)}</Body>
      <Body style={[styles.change, { color }]}>
        {way === 'flat'
          ? tr('no change')
          : `${way === 'up' ? '▲' : '▼'} ${pct === null ? tr('new') : `${Math.abs(pct)}%`}`}
      </Body>
    </Row>
  )
}

/**
 * Purchases and expenses are costs, so their colours are turned round. New customers are counted,
 * not paid, and would read as rupees without String.
 */
const Figures = ({ answer }: { answer: CompareInsight }) => (
  <>
    <Figure label={tr('Sales')} pair={answer.salesPaise} />
    <Figure label={tr('Collections')} pair={answer.collectionsPaise} />
    <Figure label={tr('Purchases')} pair={answer.purchasesPaise} isCost />
    <Figure label={tr('Expenses')} pair={answer.expensesPaise} isCost />
    <Figure label={tr('New customers')} pair={answer.newCustomers} show={String} />
  </>
)

/** This month so far, beside as many days before it. */
export function Compare() {
  const t = useTheme()
  const { online } = useConnection()
  const { data, error, reload } = useLoad(() => getCompare())

  // The order matters. Loaded figures stay through a lost connection or a failed reload; being
  // offline is told before any error, and loading rows appear only while online with neither data
  // nor error. Of the errors, only one that is not a refusal of access offers another try.
  function body() {
    if (data) return <Figures answer={data} />
    if (!online) {
      return (
        <Body dim>
          {tr('Needs the internet — these figures come from your books on the server.')}
        </Body>
      )
    }
    if (!error) return <LoadingRows rows={2} />
    // Trying again would not help.
    if (isForbidden(error)) {
      return (
        <Body>
          {tr(
            "Your account can bill but not see the shop's figures. Ask the owner for reports access.",
          )}
        </Body>
      )
    }
    return (
      <Pressable role="button" onPress={() => void reload()}>
        <Body style={{ color: t.accent }}>{tr('Could not load. Tap to try again.')}</Body>
      </Pressable>
    )
  }

  return (
    <Card>
      <Body strong>
        {data
          ? trf('{0} compared with {1}', periodText(data.period), periodText(data.prior))
          : tr('Same number of days, side by side')}
      </Body>
      {body()}
    </Card>
  )
}

const styles = StyleSheet.create({
  label: { flex: 1 },
  change: { minWidth: 72, textAlign: 'right' },
})

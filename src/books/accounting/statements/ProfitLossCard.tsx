/*
 * Prints a profit and loss statement in the order it is worked out: income, cost of goods, gross
 * profit, expenses, net profit and margin. The figures come ready in the statement, and the card
 * only chooses words, signs and colours for them. A comparison with another period follows inside
 * the same card when the answer carries one, and UnderProfit gets the same statement below it.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { keepsStock } from '#/trade/rules/keepsStock'
import { useTrade } from '#/trade/useTrade'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { Row } from '#/ui/form/Row'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { ProfitLoss } from '../client'
import { UnderProfit } from '../parts/UnderProfit'
import { dayOf } from '../parts/dayOf'
import { percentOf } from '../rules/percentOf'
import { Lines } from './Lines'

export function ProfitLossCard({ statement }: { statement: ProfitLoss }) {
  const t = useTheme()
  // Changes the wording alone: a trade that keeps stock reads "Cost of goods sold", another reads
  // "Purchases", and both show the same costOfGoodsSold total.
  const hasStock = keepsStock(useTrade())
  // farmerProduce may be absent, and its note is then left out. Where it is present the amount
  // stands as a sentence and not as a row, since it is no part of the income above it.
  const { from, to, income, expenses, costOfGoodsSold, farmerProduce } = statement
  const note = [styles.note, { color: t.textSecondary }]
  return (
    <>
      <Card style={styles.card}>
        <Label>{`${dayOf(from)} – ${dayOf(to)}`}</Label>
        <Lines lines={income.lines} />
        <Row strong label={tr('Income')} value={formatPaise(income.totalPaise)} />
        {farmerProduce && (
          <Text style={note}>
            {trf(
              'Produce sold for farmers: {0}. It is owed to them, not your income.',
              formatPaise(farmerProduce.soldPaise),
            )}
          </Text>
        )}
        <Row
          label={hasStock ? tr('Cost of goods sold') : tr('Purchases')}
          value={formatPaise(costOfGoodsSold.totalPaise)}
        />
        <Row strong label={tr('Gross profit')} value={formatPaise(statement.grossProfitPaise)} />
        <Lines lines={expenses.lines} />
        <Row label={tr('Expenses')} value={formatPaise(expenses.totalPaise)} />
        <Row
          strong
          label={tr('Net profit')}
          value={formatPaise(statement.netProfitPaise)}
          tone={statement.netProfitPaise < 0 ? 'danger' : 'success'}
        />
        <Text style={note}>{trf('Net margin {0}', percentOf(statement.netMarginBps))}</Text>
        <Compared statement={statement} />
      </Card>
      <UnderProfit statement={statement} />
    </>
  )
}

/**
 * Draws nothing unless the statement has a compare period. The rows default to an empty list, so a
 * period that comes without rows still shows its heading.
 */
function Compared({ statement: { compare, compareRows = [] } }: { statement: ProfitLoss }) {
  const t = useTheme()
  if (!compare) return null
  return (
    <View style={styles.compared}>
      <Label>{trf('AGAINST {0} – {1}', dayOf(compare.from), dayOf(compare.to))}</Label>
      {compareRows.map(({ key, label, currentPaise, priorPaise, changePaise, changeBps }) => {
        // A null changeBps means there is no percentage to show, so the brackets go too. Otherwise
        // a plus is put before zero and above: 1250 basis points give " (+", then the text for
        // 12.5%, then ")". The amount follows the same rule, so 100000 paise before and 125000 now
        // puts a plus before the change of 25000.
        const share =
          changeBps === null ? '' : ` (${changeBps >= 0 ? '+' : ''}${percentOf(changeBps)})`
        return (
          <View key={key} style={styles.row}>
            <Text style={[styles.label, { color: t.textPrimary }]}>{label}</Text>
            <Money style={[styles.note, { color: t.textSecondary }]}>
              {trf(
                '{0} now · {1} before · {2}{3}{4}',
                formatPaise(currentPaise),
                formatPaise(priorPaise),
                changePaise >= 0 ? '+' : '',
                formatPaise(changePaise),
                share,
              )}
            </Money>
          </View>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 12 },
  note: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18 },
  compared: { marginTop: 16 },
  row: { paddingVertical: 5 },
  label: { fontFamily: fonts.semibold, fontSize: textSize.label },
})

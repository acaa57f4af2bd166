/*
 * Turns the shop's figures into one large amount with an optional line under it, plus a row for
 * each party when the topic is the top debtors. An unknown amount is shown as a dash, while a
 * record that was not found gives no card. The dash rule and the large style are exported, so that
 * other cards show amounts alike.
 */
import { StyleSheet, View } from 'react-native'
import type { GuideFigures } from '#/assistant/rules/guideReply'
import { money } from '#/assistant/rules/rupees'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Money } from '#/ui/Money'
import { fonts, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'

/** An unknown amount is not nought. */
export const moneyOrDash = (paise: number | null | undefined): string => money(paise) || '—'

export function Large({ children }: { children: string }) {
  const t = useTheme()
  return <Money style={[styles.large, { color: t.textPrimary }]}>{children}</Money>
}

/** The shop's own figures, as the answer to a question. */
export function Figures({ figures }: { figures: GuideFigures }) {
  const [large, under] = told(figures)
  // Only null means not found. A party that was found but has no known balance gives a dash, and
  // the card is still drawn.
  if (large === null) return null
  return (
    <Card gap={4}>
      <Large>{large}</Large>
      {under ? <Words>{under}</Words> : null}
      {figures.topic === 'top_debtors' && (
        <View style={styles.rows}>
          {figures.parties.map(({ contactId, name, balancePaise }) => (
            <KV key={contactId} label={name} value={moneyOrDash(balancePaise)} />
          ))}
        </View>
      )}
    </Card>
  )
}

/** The figure, and what it is; nothing where no such record was found. */
function told(figures: GuideFigures): readonly [large: string | null, under?: string] {
  // Without a default, a new topic fails the strict type check here until it is given a figure.
  switch (figures.topic) {
    case 'sales_today':
      return [moneyOrDash(figures.salesPaise), trf('{0} bills today', figures.bills ?? 0)]
    case 'sales_month':
      return [moneyOrDash(figures.salesPaise), tr('Sold this month')]
    case 'top_debtors':
      return [moneyOrDash(figures.totalPaise), tr('Total to collect')]
    case 'party_balance':
      return [figures.found ? moneyOrDash(figures.balancePaise) : null]
    case 'item_stock': {
      const { found, quantity, item } = figures
      // 12 with unit kg reads '12 kg'. Without a unit trim drops the trailing space, leaving '12',
      // and an unknown quantity reads '— kg'.
      return [found ? `${quantity ?? '—'} ${item?.unit ?? ''}`.trim() : null]
    }
  }
}

const styles = StyleSheet.create({
  large: { fontFamily: fonts.heading, fontSize: 26 },
  rows: { gap: 8, marginTop: 6 },
})

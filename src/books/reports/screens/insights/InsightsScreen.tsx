/*
 * Shows one page with a strip of reports and draws the chosen one below it. The chosen key is
 * looked up in INSIGHT_REPORTS, which gives the title and the key into DRAW. Whether the shop
 * keeps stock decides which reports the strip offers and whether a profit report may be the first
 * one.
 */
import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { keepsStock } from '#/trade/rules/keepsStock'
import { useTemplate } from '#/trade/useTemplate'
import { ChipStrip } from '#/ui/page/ChipStrip'
import { Page } from '#/ui/page/Page'
import {
  INSIGHT_REPORTS,
  type InsightReport,
  insightsFor,
} from '#/books/reports/rules/insightReports'
import { Cash } from './Cash'
import { Compare } from './Compare'
import { Customers } from './Customers'
import { Discounts } from './Discounts'
import { Profit } from './Profit'
import { Top } from './Top'

/** Each grouping of the profit is a report of its own, and starts with its own choices. */
const DRAW: Readonly<Record<InsightReport, () => ReactNode>> = {
  // The four profit entries are one component at one place in the tree. Without differing keys
  // React would carry the state of one, such as its picked period, into the next.
  compare: () => <Compare />,
  'profit-item': () => <Profit key="item" by="item" />,
  'profit-bill': () => <Profit key="bill" by="bill" />,
  'profit-party': () => <Profit key="party" by="party" />,
  'profit-category': () => <Profit key="category" by="category" />,
  discounts: () => <Discounts />,
  top: () => <Top />,
  customers: () => <Customers />,
  cash: () => <Cash />,
}

interface InsightsScreenProps {
  report?: string | undefined
  onBack: () => void
}

export function InsightsScreen({ report = 'profit-item', onBack }: InsightsScreenProps) {
  const { online } = useConnection()
  const hasStock = keepsStock(useTemplate().key)
  // Worked out once, on mount. Without stock 'profit-bill' becomes 'compare', while 'cash' stays
  // as asked.
  const [chosen, setChosen] = useState(() =>
    report.startsWith('profit-') && !hasStock ? 'compare' : report,
  )
  // `report` is plain text, so it may match no entry. The title is then 'Reports' and nothing is
  // drawn below the strip.
  const shown = INSIGHT_REPORTS.find(({ key }) => key === chosen)
  return (
    <Page
      title={shown ? tr(shown.label) : tr('Reports')}
      sub={tr('From your books, not this phone')}
      onBack={onBack}
      online={online}
    >
      <View style={styles.reports}>
        <ChipStrip
          label={tr('Reports')}
          items={insightsFor(hasStock).map(({ key, label }) => ({ key, label: tr(label) }))}
          value={chosen}
          onChange={setChosen}
        />
      </View>
      {shown && DRAW[shown.key]()}
    </Page>
  )
}

const styles = StyleSheet.create({ reports: { marginBottom: 8 } })

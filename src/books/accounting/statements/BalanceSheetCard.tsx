/*
 * Lays out one balance sheet from top to bottom: what is owned, what is owed, the owner's part,
 * and the difference between the two sides. The totals are printed as the answer gives them and
 * are not added up again from the lines, which leave out zero amounts.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { istDate } from '#/ui/dates'
import { Row } from '#/ui/form/Row'
import { useTheme } from '#/ui/theme/theme'
import type { BalanceSheet } from '../client'
import { Lines } from './Lines'

export function BalanceSheetCard({ sheet }: { sheet: BalanceSheet }) {
  const t = useTheme()
  // One flag drives both warnings: when balanced is false the card's border and the difference row
  // turn to the danger colour. The colour follows this flag and not the amount in differencePaise.
  const { asOf, balanced, assets, liabilities, equity } = sheet
  const day = istDate(asOf, { day: 'numeric', month: 'short', year: 'numeric' }).toUpperCase()
  return (
    <Card style={balanced ? undefined : { borderColor: t.danger }}>
      <Label>{trf('AS AT {0}', day)}</Label>
      <Label>{tr('WHAT YOU OWN')}</Label>
      <Lines lines={assets.lines} />
      <Row strong label={tr('Total assets')} value={formatPaise(sheet.totalAssetsPaise)} />
      <Label>{tr('WHAT YOU OWE')}</Label>
      <Lines lines={liabilities.lines} />
      <Row label={tr('Total liabilities')} value={formatPaise(liabilities.totalPaise)} />
      <Label>{tr('OWNER')}</Label>
      <Lines lines={equity.lines} />
      <Row
        label={tr('Profit kept in the business')}
        value={formatPaise(equity.retainedEarningsPaise)}
      />
      <Row
        strong
        label={tr('Liabilities + owner')}
        value={formatPaise(sheet.totalLiabilitiesAndEquityPaise)}
      />
      <Row
        label={tr('Difference')}
        value={formatPaise(sheet.differencePaise)}
        tone={balanced ? undefined : 'danger'}
      />
    </Card>
  )
}

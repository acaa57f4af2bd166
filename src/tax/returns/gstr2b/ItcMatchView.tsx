/*
 * Sets the input credit in the shop's books beside that on the portal for one period, in four
 * groups that come ready-made from getItcMatch. Figures takes the load and a callback that draws a
 * count and an amount for each group, then the two totals, then the bills behind the groups that
 * need attention. MatchList draws those bills and leaves out an empty group; matched bills have a
 * count but no list. No matching is done here.
 */
import { StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Foot } from '#/ui/compact/Foot'
import { Row } from '#/ui/form/Row'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { getItcMatch, type ItcMatchRow } from '../client'
import { Figures } from '../parts/Figures'

/** Where the books and the portal agree on input credit, and where they do not. */
export function ItcMatchView({ period }: { period: string }) {
  const load = useLoad(() => getItcMatch(period), [period])
  // The first three groups show the amount from the books, while missingInBooks shows the
  // portal's, as the books have no entry for those bills. Colour depends on the count and not on
  // the amount, so a single bill is enough to turn a row to its warning tone.
  return (
    <Figures load={load} rows={3}>
      {({ matched, mismatched, missingIn2b, missingInBooks, totals }) => (
        <>
          <Row
            label={trf('Matched ({0})', matched.count)}
            value={formatPaise(matched.bookItcPaise)}
            tone="success"
          />
          <Row
            label={trf('Amounts differ ({0})', mismatched.count)}
            value={formatPaise(mismatched.bookItcPaise)}
            tone={mismatched.count > 0 ? 'warning' : undefined}
          />
          <Row
            label={trf('In your books, not on 2B ({0})', missingIn2b.count)}
            value={formatPaise(missingIn2b.bookItcPaise)}
            tone={missingIn2b.count > 0 ? 'danger' : undefined}
          />
          <Row
            label={trf('On 2B, not in your books ({0})', missingInBooks.count)}
            value={formatPaise(missingInBooks.portalItcPaise)}
            tone={missingInBooks.count > 0 ? 'warning' : undefined}
          />
          <Row
            strong
            label={tr('Credit in your books')}
            value={formatPaise(totals.ledgerItcPaise)}
          />
          <Row
            strong
            label={tr('Credit on the portal')}
            value={formatPaise(totals.portalItcPaise)}
          />
          <Foot>{tr('Each row: your books / the portal.')}</Foot>
          <MatchList title={tr('Amounts differ')} rows={mismatched.rows} tone="warning" />
          <MatchList
            title={tr('Not on 2B — the supplier has not filed it')}
            rows={missingIn2b.rows}
            tone="danger"
          />
          <MatchList
            title={tr('On 2B but not in your purchases')}
            rows={missingInBooks.rows}
            tone="warning"
          />
        </>
      )}
    </Figures>
  )
}

/**
 * Rows drawn in one list. The rest is told as a number: 26 bills give 20 rows and "…and 6 more.",
 * while exactly 20 give no such line.
 */
const MOST_ROWS = 20

interface MatchListProps {
  title: string
  /**
   * The whole group, not a cut of it, since the number of bills left over is counted from its
   * length.
   */
  rows: readonly ItcMatchRow[]
  tone: 'warning' | 'danger'
}

function MatchList({ title, rows, tone }: MatchListProps) {
  const t = useTheme()
  // An empty group leaves no heading behind. This has to come after useTheme, because hooks must
  // run in the same order in each render.
  if (rows.length === 0) return null
  // The label falls back from the supplier's name to the GSTIN and then to a general word, so a
  // null or empty name does not leave it blank. The value has the books first and the portal
  // second, in the order that the line above the lists announces.
  return (
    <>
      <Text role="heading" style={[styles.title, { color: t[tone] }]}>
        {title}
      </Text>
      {rows.slice(0, MOST_ROWS).map((row) => (
        <Row
          key={`${row.supplierGstin} ${row.billNumber}`}
          label={`${row.supplierName || row.supplierGstin || tr('Supplier')} · ${row.billNumber || '—'}`}
          value={`${formatPaise(row.bookItcPaise)} / ${formatPaise(row.portalItcPaise)}`}
        />
      ))}
      {rows.length > MOST_ROWS && <Foot>{trf('…and {0} more.', rows.length - MOST_ROWS)}</Foot>}
    </>
  )
}

const styles = StyleSheet.create({
  title: {
    fontFamily: fonts.semibold,
    fontSize: textSize.small,
    textTransform: 'uppercase',
    marginTop: 12,
  },
})

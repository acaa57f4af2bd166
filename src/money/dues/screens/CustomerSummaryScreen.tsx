/*
 * Shows what customers owe and how quickly they pay as a grid of tiles. The customer count is
 * totalled from the store on the phone, while the money figures come from two separate loads, so
 * one tile can be filled while its neighbour still shows a dash. Tiles without their data share
 * one waiting text, worked out from the connection and the first error found. Nothing on the
 * screen is edited: its only ways out are the callbacks that the caller passes in.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { pluralS } from '#/i18n/pluralS'
import { tr, trf } from '#/i18n/tr'
import { notEq } from '#/store/clauses'
import { customers } from '#/store/database'
import { useArriving } from '#/store/useArriving'
import { useConnection } from '#/store/useConnection'
import { useTotals } from '#/store/useTotals'
import { notDeleted } from '#/store/writes/bills'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { isForbidden, problemText } from '#/ui/page/failures'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { useLoad } from '#/ui/page/useLoad'
import { type CustomerSummary, getCustomerSummary, getDashboardReport } from '../client'
import { collectionNote } from '../rules/collectionNote'
import { Tile } from './Tile'

/** Whoever reads the tile must not take money off the dues that is off them already. */
const advancesNote = ({ advancesTakenOffPaise }: CustomerSummary): string =>
  advancesTakenOffPaise > 0
    ? trf('{0} more is already taken off what they owe', formatPaise(advancesTakenOffPaise))
    : tr('Paid ahead — not taken off receivables')

/**
 * Vendors are stored in the same table as customers, so they are filtered out together with the
 * deleted rows. The function stands outside the component, so `useTotals` gets the same one on
 * each render.
 */
const allCustomers = () => customers.query(notDeleted, notEq('type', 'VENDOR')).total()

interface CustomerSummaryScreenProps {
  onBack: () => void
  /**
   * Without its callback, the matching button at the foot is left out altogether, not shown
   * disabled.
   */
  onOpenDues?: (() => void) | undefined
  onOpenCustomers?: (() => void) | undefined
}

/** Who owes the shop, and how fast customers pay. */
export function CustomerSummaryScreen({
  onBack,
  onOpenDues,
  onOpenCustomers,
}: CustomerSummaryScreenProps) {
  const { online } = useConnection()
  // A new phone has none of them yet.
  const isArriving = useArriving('contacts')
  const counted = useTotals(allCustomers)?.count
  // While contacts are still arriving, the stored rows are only a part of them. The count is held
  // back then, and the tile shows a dash instead of a number that is too low.
  const count = isArriving ? undefined : counted
  const { data: summary, error: noSummary } = useLoad(getCustomerSummary)
  const { data: report, error: noReport } = useLoad(() => getDashboardReport())
  // One note speaks for both loads. When both have failed, the error of the summary is the one
  // explained.
  const failure = noSummary ?? noReport
  // An error while offline does not count as a failure, because the waiting text then asks for a
  // connection instead.
  const hasFailed = online && failure !== undefined
  // The order matters: offline comes first, then a failure, then loading. A failure of either load
  // changes this text for both, so a tile whose own load is still running can say that it could
  // not load.
  const waiting = !online
    ? tr('Needs a connection')
    : hasFailed
      ? tr('Could not load')
      : tr('Loading…')

  // The sum on this tile comes from the report but the number of customers from the summary, and
  // either may arrive first. Without the report there is no sum to describe, so the waiting text
  // stands; with the report alone the note does without a number; with both it says across how
  // many customers the sum is spread.
  function receivableNote(): string {
    if (!report) return waiting
    if (!summary) return tr('Owed to you')
    const { receivableCustomerCount: owing } = summary
    return trf('Across {0} customer{1}', owing, pluralS(owing))
  }

  // Advances show what is left of them: 50000 paise held with 20000 already taken off gives 30000,
  // and the note names the 20000. With nothing held the tile is dropped through `: null`, since a
  // bare 0 from `&&` would be rendered as text outside a `Text`, which React Native does not
  // allow. The count is compared with `undefined`, so a shop with no customers sees 0 and not a
  // dash.
  return (
    <Page
      title={tr('Customer summary')}
      sub={tr('Who owes you, and how fast they pay')}
      onBack={onBack}
      online={online}
    >
      {hasFailed && (
        <Note tone="warning">
          {isForbidden(failure)
            ? problemText(failure, tr('what customers owe'))
            : tr('The server did not answer, so the money cards are blank rather than guessed.')}
        </Note>
      )}
      <View style={styles.grid}>
        <Tile
          label={tr('Total customers')}
          value={count === undefined ? '—' : String(count)}
          note={
            !summary
              ? tr('On this phone')
              : summary.newThisMonthCount > 0
                ? trf('▲ {0} new this month', summary.newThisMonthCount)
                : tr('None added this month')
          }
        />
        <Tile
          accent
          label={tr('Total receivables')}
          value={report ? formatPaise(report.receivablePaise) : '—'}
          note={receivableNote()}
        />
        {summary?.advancesHeldPaise ? (
          <Tile
            label={tr('Advances held')}
            value={formatPaise(summary.advancesHeldPaise - summary.advancesTakenOffPaise)}
            note={advancesNote(summary)}
          />
        ) : null}
        <Tile
          label={tr('Overdue balance')}
          danger={summary && summary.overduePaise > 0}
          value={summary ? formatPaise(summary.overduePaise) : '—'}
          note={
            summary
              ? trf(
                  '{0} customer{1} past due',
                  summary.overdueCustomerCount,
                  pluralS(summary.overdueCustomerCount),
                )
              : waiting
          }
        />
        <Tile
          label={tr('Avg. collection')}
          value={
            summary && summary.avgCollectionDays !== null
              ? trf('{0} days', summary.avgCollectionDays)
              : '—'
          }
          note={summary ? collectionNote(summary) : waiting}
        />
      </View>
      <Card>
        <Body>
          {tr(
            'Overdue counts customers, not bills — one buyer three bills behind is one phone call. The average is whole days from bill to payment, and it only compares with last period when both have at least three payments behind them.',
          )}
        </Body>
      </Card>
      <View style={styles.buttons}>
        {onOpenDues && (
          <View style={styles.button}>
            <Btn ghost label={tr('Who owes you')} onPress={onOpenDues} />
          </View>
        )}
        {onOpenCustomers && (
          <View style={styles.button}>
            <Btn ghost label={tr('All customers')} onPress={onOpenCustomers} />
          </View>
        )}
      </View>
    </Page>
  )
}

/**
 * Each button's wrapper has `flex: 1`, so two buttons share the row equally and a single one fills
 * it.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginBottom: 14 },
  buttons: { flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
})

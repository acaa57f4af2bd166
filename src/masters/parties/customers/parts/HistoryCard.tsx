/*
 * Lists the ledger's entries with the newest on top, under a row for the opening balance. The
 * chosen kind filters the lines, and a growing limit decides how many of them are drawn.
 * `HistoryRow` turns one entry into a label, a date with the balance after it, and a signed
 * amount.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { dateText } from '#/ui/dates'
import type { ContactLedger, LedgerLine } from '#/masters/parties/client'
import { LEDGER_LABEL } from '#/masters/parties/rules/ledgerLabel'
import { HISTORY_KIND, type HistoryChip } from '../rules/historyKind'
import { FactRow } from '#/masters/parties/parts/FactRow'

/** A screenful; a customer of every day has a thousand lines a year. */
const FIRST_LINES = 50

interface HistoryCardProps {
  ledger: ContactLedger
  kind: HistoryChip
}

/** Every bill, note and payment of the last year, the newest first. */
export function HistoryCard({ ledger, kind }: HistoryCardProps) {
  // The limit grows fourfold with each press, from 50 to 200 to 800. It is kept when `kind`
  // changes, so a longer list stays long under another chip.
  const [most, setMost] = useState(FIRST_LINES)
  // `reverse` works in place, and the array that `filter` makes is what keeps it off
  // `ledger.lines`. Without that copy, each render would turn the shared ledger round.
  const lines = ledger.lines
    .filter(({ voucherType }) => kind === 'all' || HISTORY_KIND[voucherType] === kind)
    .reverse()
  const none =
    kind === 'all'
      ? tr('Nothing billed or paid in the last 12 months.')
      : tr('Nothing of this kind yet.')
  // Row keys count from the oldest line: of 120 lines the newest gets 120 and the oldest 1.
  // Showing more, or a new entry on top, leaves the keys of the rows below as they were.
  return (
    <Card flush>
      <FactRow
        label={tr('Opening balance')}
        figure={formatPaise(ledger.openingBalancePaise)}
        isFirst
      />
      {lines.slice(0, most).map((line, at) => (
        // One payment can stand on two days.
        <HistoryRow key={`${line.voucherId} ${lines.length - at}`} line={line} />
      ))}
      {lines.length === 0 && (
        <View style={styles.none}>
          <Words tone="quiet">{none}</Words>
        </View>
      )}
      {lines.length > most && (
        <Btn kind="ghost" label={tr('Show more')} onPress={() => setMost(most * 4)} />
      )}
    </Card>
  )
}

/**
 * A line with any credit is shown as a minus in the success tone, and its debit is not looked at;
 * every other line is a plus. A voucher type without a label falls back on its raw name.
 */
function HistoryRow({ line }: { line: LedgerLine }) {
  const { voucherType, voucherNumber, date, debitPaise, creditPaise } = line
  const label = tr(LEDGER_LABEL[voucherType] ?? voucherType)
  const isCredit = creditPaise > 0
  return (
    <FactRow
      label={[label, voucherNumber].filter(Boolean).join(' ')}
      about={trf(
        '{0} · balance {1}',
        dateText(date, getLang(), { yy: true }),
        formatPaise(line.runningBalancePaise),
      )}
      figure={isCredit ? `−${formatPaise(creditPaise)}` : `+${formatPaise(debitPaise)}`}
      tone={isCredit ? 'success' : undefined}
    />
  )
}

const styles = StyleSheet.create({ none: { padding: 14 } })

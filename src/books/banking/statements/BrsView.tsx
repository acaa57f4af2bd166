/*
 * Asks the server for the reconciliation of one account on a chosen day and shows the balances and
 * the four groups of entries that explain a difference. The typed day is checked first, and only a
 * valid one leads to a request and to a result on the screen. No sums are worked out here:
 * balances, totals and the verdict come ready in the answer. Lines that only the bank has are
 * reshaped by `asEntry`, so that both sides can be drawn by the same `Group` and `EntryRow`.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { isIsoDate, todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { tr, trc } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Screen } from '#/ui/compact/Screen'
import { Field } from '#/ui/form/Field'
import { Row } from '#/ui/form/Row'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { Loaded } from '../accounts/Loaded'
import { type BankAccount, type BookEntry, type Brs, getBrs, type StatementLine } from '../client'
import { EntryRow } from './EntryRow'
import { keyOf } from './LineCard'

interface BrsViewProps {
  account: Pick<BankAccount, 'id' | 'name'>
  onBack: () => void
}

/** Explains why the books and the bank do not say the same. */
export function BrsView({ account: { id, name }, onBack }: BrsViewProps) {
  // `todayIso` is handed over uncalled, so React runs it once for the first render. The state
  // keeps the text just as typed, which lets a half-written date stand in the field.
  const [day, setDay] = useState(todayIso)
  const asOf = day.trim()
  const isDay = isIsoDate(asOf)
  // Without a valid day there is no loader, so half-typed dates are not sent to the server. The
  // last dependency is then false whatever the text is, and changes only when a valid day appears
  // or another one replaces it. Since `asOf` is trimmed, a space typed after the date does not
  // count as a new day.
  const load = useLoadOnline(isDay ? () => getBrs(id, asOf) : null, [id, isDay && asOf])
  const { online } = load
  return (
    <Screen title={tr('Bank reconciliation')} sub={name} onBack={onBack} online={online}>
      <Field
        isDay
        label={tr('AS ON (YYYY-MM-DD)')}
        keyboardType="numbers-and-punctuation"
        maxLength={10}
        value={day}
        onChangeText={setDay}
        error={isDay ? undefined : tr('Write the date as 2026-04-01.')}
      />
      {isDay && <Loaded load={load}>{(brs) => <Explained brs={brs} />}</Loaded>}
      {!online && (
        <Foot>
          {tr('The reconciliation is worked out on the server, so it needs a connection.')}
        </Foot>
      )}
    </Screen>
  )
}

/** What only the bank has, drawn as an entry of the books would be. */
const asEntry = (line: StatementLine): BookEntry => ({
  kind: line.creditPaise > 0 ? 'payment' : 'expense',
  id: line.id,
  date: line.txnDate,
  description: line.narration,
  reference: line.reference,
  attributed: true,
  inPaise: line.creditPaise,
  outPaise: line.debitPaise,
})

function Explained({ brs }: { brs: Brs }) {
  const t = useTheme()
  // Both `bankBalancePaise` and `differencePaise` can be null, and null must not be drawn as zero:
  // the first is then put in words and the second loses its row. A difference of 0 is shown, only
  // without the danger tone. The title and the colour follow `reconciled` and are not derived from
  // the difference.
  const { reconciled, bankBalancePaise, differencePaise, totals } = brs
  const ink = reconciled ? t.success : t.warning
  return (
    <>
      <Card style={[styles.card, { borderColor: ink }]}>
        <Text style={[styles.title, { color: ink }]}>
          {reconciled ? trc('bank', 'Matched') : tr('Does not match yet')}
        </Text>
        <Row label={tr('Your books say')} value={formatPaise(brs.booksBalancePaise)} />
        <Row
          label={tr('What the bank should show')}
          value={formatPaise(brs.adjustedBooksBalancePaise)}
        />
        <Row
          label={tr('Bank says')}
          value={
            bankBalancePaise === null ? tr('Not in the statement') : formatPaise(bankBalancePaise)
          }
        />
        {differencePaise !== null && (
          <Row
            strong
            label={tr('Difference')}
            value={formatPaise(differencePaise)}
            tone={differencePaise === 0 ? undefined : 'danger'}
          />
        )}
      </Card>
      <Group
        title={tr('Money in your books, not yet in the bank')}
        entries={brs.depositsNotCredited}
        totalPaise={totals.depositsNotCreditedPaise}
      />
      <Group
        title={tr('Money out in your books, not yet from the bank')}
        entries={brs.paymentsNotDebited}
        totalPaise={totals.paymentsNotDebitedPaise}
      />
      <Group
        title={tr('Money in at the bank, not in your books')}
        entries={brs.bankCreditsNotInBooks.map(asEntry)}
        totalPaise={totals.bankCreditsNotInBooksPaise}
      />
      <Group
        title={tr('Money out at the bank, not in your books')}
        entries={brs.bankDebitsNotInBooks.map(asEntry)}
        totalPaise={totals.bankDebitsNotInBooksPaise}
      />
      <Foot>
        {tr(
          'Bank charges and money in that is not in your books: open Match with bank statement and use Make entry.',
        )}
      </Foot>
    </>
  )
}

interface GroupProps {
  title: string
  entries: readonly BookEntry[]
  totalPaise: number
}

/**
 * An empty group still shows its title and total, so the reader sees that nothing is open there.
 * `totalPaise` is the server's figure and is not added up from `entries`. Bank lines arrive with
 * `attributed: true`, which keeps `EntryRow` from marking them as having no account yet.
 */
function Group({ title, entries, totalPaise }: GroupProps) {
  return (
    <View>
      <Label>{title}</Label>
      <Card style={styles.card}>
        {entries.map((entry, at) => (
          <EntryRow key={keyOf(entry)} entry={entry} first={at === 0} />
        ))}
        <Row strong label={tr('Total')} value={formatPaise(totalPaise)} />
      </Card>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 14 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body, marginBottom: 6 },
})

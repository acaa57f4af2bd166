/*
 * Draws the card with what the shop owes one supplier, out of two sources: `owed`, taken from the
 * list of all suppliers, and `statement`, which is about this one alone. Until the list is "ok"
 * the card holds a single sentence from INSTEAD. After that the sums come from the statement, with
 * the bills that carry only a name added to them, or from `owed` while there is no statement.
 * Notes at the foot say how far the figures rest on a typed name, and whether the statement failed
 * to load.
 */
import { StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import type { SupplierStatement } from '#/documents/purchases/suppliers/client'
import { tr, trf, trk } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/compact/Card'
import { Money } from '#/ui/Money'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { Owed } from '../rules/payableIndex'
import type { Told } from '../useSupplierMoney'
import { Line } from './Line'

type State = Told<unknown>['is']

interface OweCardProps {
  /** Of what is owed to all suppliers. */
  state: State
  /**
   * Its sums hold linked bills and bills known by name together; `typed` inside it holds the
   * second kind alone.
   */
  owed: Owed
  statement: SupplierStatement | undefined
  /** The statement was asked for and did not come. */
  hasFailed: boolean
  /**
   * Whether the credit line is drawn at all. If it is, unknown days show as a dash, while 0 shows
   * as "0 days".
   */
  showsCredit: boolean
}

/**
 * One sentence for every state but "ok". Because the keys are taken from State, a state added to
 * Told does not compile until it has its sentence here. The table is built once, so the words go
 * through tr only when the card is drawn.
 */
const INSTEAD: Readonly<Record<Exclude<State, 'ok'>, string>> = {
  loading: trk('Checking…'),
  denied: trk(
    'Your account can see this supplier but not the purchase ledger. Ask the owner for access.',
  ),
  failed: trk("That didn't load. Your data is safe — pull back and try again."),
  offline: trk('Bills need a connection.'),
}

/** What the shop owes a supplier now. */
export function OweCard({ state, owed, statement, hasFailed, showsCredit }: OweCardProps) {
  const t = useTheme()
  // Past this point the list has been read. Showing figures any earlier could pass off a list that
  // did not load as a debt of nothing.
  if (state !== 'ok') {
    return (
      <Card>
        <Words>{tr(INSTEAD[state])}</Words>
      </Card>
    )
  }
  // These come from the list even when the statement is there, so for a while the count of bills
  // may not fit the newer sums.
  const { billCount, creditDays, matchedBy, typed } = owed
  // Undefined until there is a statement, and then all three sums below switch to it together. If
  // it says 80000 and `typed` holds 150000, the card shows 230000; without `typed` the bills that
  // carry only the name would vanish as soon as the statement came.
  const totals = statement?.totals
  // The statement is newer than the list, and knows the linked bills alone.
  const payablePaise = totals ? totals.payablePaise + typed.payablePaise : owed.payablePaise
  // The statement may leave owesPaise out, which counts as 0.
  const owesPaise = totals ? (totals.owesPaise ?? 0) + typed.owesPaise : owed.owesPaise
  const latePaise = totals ? totals.overduePayablePaise + typed.overduePaise : owed.overduePaise
  return (
    <Card style={styles.card}>
      <Money style={[styles.total, { color: t.textPrimary }]} paise={payablePaise} />
      {owesPaise > 0 && (
        <Words tone="success">{trf('They owe you {0}', formatPaise(owesPaise))}</Words>
      )}
      <Words>
        {billCount > 0
          ? trf('Across {0} open {1}.', billCount, billCount === 1 ? tr('bill') : tr('bills'))
          : tr('No open bills from them.')}
      </Words>
      {showsCredit && (
        <Words>{creditDays === null ? tr('Credit —') : trf('Credit {0} days', creditDays)}</Words>
      )}
      {latePaise > 0 && (
        <Words tone="danger">{trf('{0} is past its due date.', formatPaise(latePaise))}</Words>
      )}
      {totals && (
        <>
          <Line label={tr('Billed by them')} paise={totals.billedPaise} />
          <Line label={tr('Paid to them')} paise={totals.paidPaise} />
          {totals.debitNotePaise > 0 && (
            <Line label={tr('Returned to them')} paise={totals.debitNotePaise} />
          )}
        </>
      )}
      {matchedBy === 'name' ? (
        <Words tone="quiet">
          {tr(
            'These bills were matched by an exact name, not a link — a bill typed with a different spelling is not counted here. Picking this supplier when you write the bill makes it certain.',
          )}
        </Words>
      ) : (
        typed.payablePaise > 0 && (
          <Words tone="quiet">
            {trf(
              '{0} of this is on bills that carry only the name. Picking this supplier when you write the bill makes it certain.',
              formatPaise(typed.payablePaise),
            )}
          </Words>
        )
      )}
      {hasFailed && (
        <Words tone="quiet">
          {tr('Their bill-by-bill statement didn’t load. The figure above is still the server’s.')}
        </Words>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: 6 },
  total: { fontFamily: fonts.heading, fontSize: 26 },
})

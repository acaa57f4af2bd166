/*
 * Shows what a customer owes. With a ledger, `BalanceCard` hands over to `Owed`, which splits the
 * debt into its parts and warns when they don't add up to the closing balance. Without one, it
 * falls back on the phone's own figure, if that may be told, and a sentence that explains why the
 * ledger is not there.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { useTrade } from '#/trade/useTrade'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/compact/Card'
import { Money } from '#/ui/Money'
import { useWay } from '#/ui/page/ways'
import { fonts, useTheme } from '#/ui/theme/theme'
import { owedNow } from '#/masters/parties/rules/owedNow'
import type { ContactLedger } from '#/masters/parties/client'
import { financerPaiseOf, sharesText } from '../rules/khata'
import type { LedgerState } from '../useLedger'

interface BalanceCardProps {
  state: LedgerState
  ledger: ContactLedger | undefined
  hasSynced: boolean
  /** By the phone's own bills; null for whoever may not see it, and where the phone cannot tell. */
  owedHerePaise: number | null
}

/**
 * The two states left out have no fixed sentence, as their words depend on whether the customer
 * has synced and what the phone knows. The `Record` type makes a newly added state a type error
 * until it gets words here.
 */
const INSTEAD: Readonly<Record<Exclude<LedgerState, 'ok' | 'na'>, string>> = {
  loading: trk('Checking…'),
  denied: trk(
    'Your account can see this customer but not their money. Ask the owner for accounting access.',
  ),
  failed: trk("That didn't load. Your data is safe — pull back and try again."),
}

/** So little is often let go, and would stand here, and be asked for, for ever. */
const SMALL_PAISE = 100_00

/** What the customer owes: the first thing that anybody asks. */
export function BalanceCard({ state, ledger, hasSynced, owedHerePaise }: BalanceCardProps) {
  // A ledger wins over the state: if one is passed, it is drawn whatever `state` says.
  if (ledger) return <Owed ledger={ledger} />
  // Only null hides the phone's figure, so a debt of 0 is still shown. A denied account gets no
  // figure even if one was passed in.
  const isTold = owedHerePaise !== null && state !== 'denied'
  const unsynced = tr('This customer has not synced yet, so there is nothing billed to them.')
  // For a customer who has not synced, 250_00 owed by the phone's bills gives an empty string, so
  // only the amount stands; 0 or null gives the sentence that nothing is billed.
  const instead =
    state === 'ok' || state === 'na'
      ? hasSynced
        ? tr('Balances need a connection.')
        : // Billed without a connection, they owe all the same.
          owedHerePaise
          ? ''
          : unsynced
      : tr(INSTEAD[state])
  return (
    <Card style={styles.card}>
      {isTold && (
        <>
          <Amount paise={owedHerePaise} />
          <Words>{tr('By the bills and payments on this phone.')}</Words>
        </>
      )}
      {instead ? <Words tone="quiet">{instead}</Words> : null}
    </Card>
  )
}

function Owed({ ledger }: { ledger: ContactLedger }) {
  // Parts that the ledger leaves out count as 0, because an undefined one would turn the sum
  // compared with `closing` below into NaN and bring up the warning every time.
  const { closingBalancePaise: closing, toPayOutPaise = 0, insurerPaise = 0 } = ledger
  const { laterPaise: later = 0, toThemPaise: toThem = 0, handedInPaise: handedIn = 0 } = ledger
  const { owedPaise: owed, heldPaise: held } = owedNow(ledger)
  const hasBill = ledger.lines.some(({ voucherType }) => voucherType === 'invoice')
  // In a mandi the farmer would bear it.
  const isShops = useTrade() !== 'mandi'
  // `useWay` is a hook, so it must stay in front of the `&&` conditions; behind `hasBill` it would
  // be skipped on some renders.
  const canLetGo = useWay({ name: 'creditNotes' }) !== undefined && hasBill && isShops
  // `owed` goes in as the closing balance, so that the shares divide the amount printed at the top
  // and not the ledger's own closing figure.
  const shares = {
    closingBalancePaise: owed,
    insurerPaise,
    financerPaise: financerPaiseOf(ledger),
  }
  // The last warning compares the parts with the ledger. With 630_00 owed, 100_00 held and the
  // rest 0, the sum is 530_00: a closing balance of 530_00 stays silent, one of 500_00 brings the
  // warning. `toThem` is subtracted with its sign, so money paid ahead to them, being negative,
  // raises the sum. `toPayOutPaise` is already within the amount owed and has no place in it.
  return (
    <Card style={styles.card}>
      <Amount paise={owed} />
      <Words>{tr('Owed on open bills and opening balance.')}</Words>
      {canLetGo && owed > 0 && owed < SMALL_PAISE && (
        <Words>
          {tr('Letting it go? Make a credit note on one of the bills, with that much money off.')}
        </Words>
      )}
      {sharesText(shares, formatPaise).map((share) => (
        <Words key={share}>{share}</Words>
      ))}
      {held > 0 && (
        <Words tone="success">
          {trf(
            'Advances held {0} — paid ahead, not taken off the amount above.',
            formatPaise(held),
          )}
        </Words>
      )}
      {later > 0 && <Words>{trf('{0} more is due on a later day.', formatPaise(later))}</Words>}
      {toThem > 0 && <Words>{trf('You owe them {0}: see Suppliers.', formatPaise(toThem))}</Words>}
      {toThem < 0 && (
        <Words>{trf('You have paid them {0} ahead: see Suppliers.', formatPaise(-toThem))}</Words>
      )}
      {toPayOutPaise > 0 && (
        <Words tone="warning">
          {trf(
            '{0} of this goes to the customer for old gold or items. Pay it out on the bill.',
            formatPaise(toPayOutPaise),
          )}
        </Words>
      )}
      {owed - held + later + handedIn - toThem !== closing && (
        <Words tone="warning">
          {trf(
            'Their ledger balance over the last year is {0}. The two differ — an opening balance or an older bill usually explains it. Your CA can confirm.',
            formatPaise(closing),
          )}
        </Words>
      )}
    </Card>
  )
}

function Amount({ paise }: { paise: number }) {
  return (
    <View>
      <Money paise={paise} style={[styles.amount, { color: useTheme().textPrimary }]} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: { gap: 6 },
  amount: { fontFamily: fonts.bold, fontSize: 28, lineHeight: 36 },
})

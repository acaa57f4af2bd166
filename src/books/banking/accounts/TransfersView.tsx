/*
 * Lists the money moved between the shop's own accounts and lets somebody record another move. The
 * rows come from listTransfers by way of useLoadOnline, and Loaded gives them to the function that
 * draws either the empty state or one MoneyRow each. The form lies over the list while moving is
 * true; once it is done, its sentence goes into the DoneNote, the parent is told and the list is
 * read again.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { DoneNote } from '#/ui/compact/DoneNote'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Screen } from '#/ui/compact/Screen'
import { shortDate } from '#/ui/dates'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { type BankAccount, listTransfers } from '../client'
import { Loaded } from './Loaded'
import { MoneyRow } from './MoneyRow'
import { TransferSheet } from './TransferForm'

interface TransfersViewProps {
  /**
   * Moving needs two ends, so with fewer than two accounts the button is not shown.
   */
  accounts: readonly BankAccount[]
  onBack: () => void
  /**
   * The accounts belong to the parent, and this view reloads only its own list, so the parent has
   * to hear that a transfer was made.
   */
  onChanged: () => void
}

export function TransfersView({ accounts, onBack, onChanged }: TransfersViewProps) {
  const load = useLoadOnline(async () => (await listTransfers()).transfers, [])
  const { online, reload } = load
  const [moving, setMoving] = useState(false)
  // Empty while there is nothing to tell; a press on the note empties it again.
  const [said, setSaid] = useState('')
  return (
    <Screen
      title={tr('Money moved')}
      sub={tr('Between your own accounts')}
      onBack={onBack}
      online={online}
    >
      <DoneNote text={said} onPress={() => setSaid('')} />
      {online && accounts.length > 1 && (
        <Btn label={tr('Move money')} onPress={() => setMoving(true)} style={styles.add} />
      )}
      <Loaded load={load}>
        {(transfers) =>
          transfers.length === 0 ? (
            <EmptyState
              of="money"
              title={tr('No money moved yet')}
              body={tr(
                'A cash deposit into the bank, or a withdrawal for the counter, shows here once you record it.',
              )}
            />
          ) : (
            <Card flush>
              {transfers.map((one, at) => (
                <MoneyRow
                  key={one.id}
                  first={at === 0}
                  title={`${one.fromAccountName ?? tr('Account')} → ${one.toAccountName ?? tr('Account')}`}
                  note={[shortDate(one.transferredAt), one.reference].filter(Boolean).join(' · ')}
                  amount={formatPaise(one.amountPaise)}
                />
              ))}
            </Card>
          )
        }
      </Loaded>
      {moving && (
        <TransferSheet
          title={tr('Move money between your accounts')}
          accounts={accounts}
          onClose={() => setMoving(false)}
          onDone={(sentence) => {
            // The form goes first, so that the note and the list are in view. The reload is not
            // awaited: the note does not wait for the new rows.
            setMoving(false)
            setSaid(sentence)
            onChanged()
            void reload()
          }}
        />
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({ add: { marginBottom: 14 } })

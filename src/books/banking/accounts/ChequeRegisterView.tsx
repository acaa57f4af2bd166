/*
 * Shows the cheque register: totals by status, a filter, one card for each cheque loaded, and a
 * sheet for recording another. Choosing a filter asks for the list again with that status. A
 * cheque marked on its card and one newly recorded end in the same handler, which closes the
 * sheet, shows the sentence, tells the parent and reloads. That reload is what gives the cards
 * their new status.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trc, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { DoneNote } from '#/ui/compact/DoneNote'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Foot } from '#/ui/compact/Foot'
import { Screen } from '#/ui/compact/Screen'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { type BankAccount, type ChequeStatus, listCheques } from '../client'
import { ChequeCard } from './ChequeCard'
import { ChequeSheet } from './ChequeForm'
import { Loaded } from './Loaded'
import { SumRow } from './SumRow'

/**
 * 'ALL' exists for the chips only and is turned into undefined before the list is asked for.
 */
type Filter = 'ALL' | 'PENDING' | 'CLEARED' | 'BOUNCED'

/**
 * Each label goes through `trc` when the chips are drawn, so the list itself can be built once,
 * outside the component.
 */
const FILTERS: readonly { key: Filter; label: string }[] = [
  { key: 'ALL', label: trk('All') },
  { key: 'PENDING', label: trk('Waiting') },
  { key: 'CLEARED', label: trk('Cleared') },
  { key: 'BOUNCED', label: trk('Bounced') },
]

interface ChequeRegisterViewProps {
  accounts: readonly BankAccount[]
  onBack: () => void
  onChanged: () => void
}

/** Every cheque received and given, until the bank has cleared or bounced it. */
export function ChequeRegisterView({ accounts, onBack, onChanged }: ChequeRegisterViewProps) {
  const [filter, setFilter] = useState<Filter>('ALL')
  // The filter is a dependency, so a tap on another chip loads afresh.
  const load = useLoadOnline(() => listCheques(filter === 'ALL' ? undefined : filter), [filter])
  const { online, data, reload } = load
  // What they come to is the same under every filter.
  const [summary, setSummary] = useState(data?.summary)
  // React allows a component to set its own state while rendering as long as a condition ends it.
  // Here the next render finds both equal and stops; without the comparison it would loop.
  if (data && data.summary !== summary) setSummary(data.summary)
  const [adding, setAdding] = useState(false)
  const [said, setSaid] = useState('')

  // Closing the sheet does no harm when the sentence came from a card, as `adding` is then already
  // false. The reload is not awaited.
  function done(sentence: string): void {
    setAdding(false)
    setSaid(sentence)
    onChanged()
    void reload()
  }
  // A status missing from the summary counts as no cheques and no money, so its row still shows a
  // zero.
  const sumOf = (status: ChequeStatus) => summary?.[status] ?? { count: 0, amountPaise: 0 }
  // `as const` keeps the tones as literal types that SumRow accepts. They apply only above a count
  // of zero, so "Bounced (0)" is not drawn as a danger.
  const rows = [
    [trk('Waiting to clear ({0})'), sumOf('PENDING'), 'warning'],
    [trk('Cleared ({0})'), sumOf('CLEARED'), undefined],
    [trk('Bounced ({0})'), sumOf('BOUNCED'), 'danger'],
  ] as const

  return (
    <Screen
      title={tr('Cheques')}
      sub={tr('Received and given, cleared or not')}
      onBack={onBack}
      online={online}
    >
      <DoneNote text={said} onPress={() => setSaid('')} />
      {summary && (
        <Card style={styles.part}>
          {rows.map(([label, { count, amountPaise }, tone]) => (
            <SumRow
              key={label}
              label={trf(label, count)}
              value={formatPaise(amountPaise)}
              tone={count > 0 ? tone : undefined}
            />
          ))}
        </Card>
      )}
      {online && (
        <Btn label={tr('Record a cheque')} onPress={() => setAdding(true)} style={styles.part} />
      )}
      <Chips
        label={tr('Cheques')}
        items={FILTERS.map(({ key, label }) => ({ key, label: trc('cheque', label) }))}
        value={filter}
        onChange={setFilter}
      />
      <Loaded load={load}>
        {({ cheques, meta }) =>
          cheques.length === 0 ? (
            <EmptyState
              of="money"
              title={filter === 'ALL' ? tr('No cheques recorded') : tr('None here')}
              body={tr(
                'Record a cheque when you receive or give one — post-dated ones too — and mark it cleared or bounced when the bank tells you.',
              )}
            />
          ) : (
            <>
              {cheques.map((cheque) => (
                <ChequeCard key={cheque.id} cheque={cheque} online={online} onChanged={done} />
              ))}
              {meta.total > cheques.length && (
                <Foot>{trf('Showing the {0} latest of {1}.', cheques.length, meta.total)}</Foot>
              )}
            </>
          )
        }
      </Loaded>
      {adding && <ChequeSheet accounts={accounts} onClose={() => setAdding(false)} onDone={done} />}
    </Screen>
  )
}

const styles = StyleSheet.create({ part: { marginBottom: 14 } })

/*
 * Records whether and how the customer pays when the bill is made, split over up to three ways. A
 * switch turns payment on, a chip sums up the ways and opens a sheet, and in the sheet each way
 * has its source and amount. The entries live in the draft and are changed through change; just
 * the open state of the sheet is kept here. Which amounts are wrong, what is taken and what is
 * owed are worked out elsewhere and come in as props.
 */
import { memo, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { canDo } from '#/settings/team/rules/canDo'
import { isModeTaken } from '#/trade/rules/isModeTaken'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/doc/Btn'
import { KV } from '#/ui/doc/KV'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { Sheet } from '#/ui/surfaces/Sheet'
import { control, fonts, useTheme } from '#/ui/theme/theme'
import type { PaidEntry, PaymentSource } from '../draft/BillDraft'
import { Chip } from '#/ui/doc/Chip'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { NumberBox } from '../line/NumberBox'
import { sameValues } from '#/billing/sameValues'
import type { SectionProps } from './SectionProps'

/**
 * The order here is the order of the choices in the sheet. The words go through tr when they are
 * drawn, so they follow the language in use then.
 */
const SOURCES: readonly (readonly [PaymentSource, string])[] = [
  ['CASH', trk('Cash')],
  ['UPI', trk('UPI')],
  ['CARD', trk('Card')],
  ['BANK', trk('Bank')],
]
const MOST_ENTRIES = 3
/** As customers split a bill, the most usual way first. */
const NEXT_WAYS: readonly PaymentSource[] = ['UPI', 'CASH', 'CARD', 'BANK']

/**
 * Falls back to the bank label for a source that is not in the table.
 */
const sourceLabel = (source: PaymentSource): string =>
  tr(SOURCES.find(([one]) => one === source)?.[1] ?? 'Bank')

interface PaidNowProps extends Pick<SectionProps, 'change'> {
  isPaidNow: boolean
  /** The bill is of an earlier day, and so is the money. */
  isOfEarlierDay?: boolean
  /**
   * Matched to wrongPaid by position, so the two lists must keep the same order.
   */
  paid: readonly PaidEntry[]
  /** By the entries. */
  wrongPaid: readonly boolean[]
  /** What is taken in money, where that is not all of the total. */
  takenPaise?: number | undefined
  /** What is left to pay, and by whom. */
  owed?: { paise: number; by: string } | undefined
}

/**
 * Whoever may not take payments does not see the switch, unless payment is already on: then it
 * stays, so that it can be turned off. A takenPaise of 0 is still shown, as the check is for
 * undefined, while a debt of 0 is not.
 */
function Paid(props: PaidNowProps) {
  const { isPaidNow, isOfEarlierDay, paid, wrongPaid, takenPaise, owed, change } = props
  const t = useTheme()
  // The sheet needs this and isPaidNow together, so turning payment off hides it as well.
  const [isOpen, setOpen] = useState(false)
  // The server books no money from others: the customer would have paid, and still owe it.
  const mayTake = canDo(useMyBoxes(), 'payments.write')
  // One wrong entry colours the whole chip, so a mistake can be seen while the sheet is closed.
  const isWrong = wrongPaid.includes(true)
  const title = isOfEarlierDay ? tr('Paid that day') : tr('Paid now')
  const { prefOn } = useTradeView()
  // Picks the first way that the shop takes and that no entry uses yet. With cash alone on the
  // bill this is UPI; with cash and UPI it is card, or bank if the shop takes no cards. If nothing
  // is left it is UPI again, and the user can change it.
  const nextWay = (entries: readonly PaidEntry[]): PaymentSource =>
    NEXT_WAYS.find(
      (way) => isModeTaken(way, prefOn) && !entries.some(({ source }) => source === way),
    ) ?? 'UPI'
  // Reads the entries from the draft handed in as now, so the new way is chosen against the latest
  // entries and not those last drawn.
  const setPaid = (next: (entries: readonly PaidEntry[]) => readonly PaidEntry[]) =>
    change({ do: 'set', values: (now) => ({ paid: next(now.paid) }) })
  return (
    <>
      {(mayTake || isPaidNow) && (
        <ToggleLine
          value={isPaidNow}
          onChange={(isOn) => change({ do: 'set', values: { isPaidNow: isOn } })}
        >
          <Text style={[styles.label, { color: t.textPrimary }]}>{title}</Text>
        </ToggleLine>
      )}
      {isPaidNow && (
        <Pressable
          role="button"
          onPress={() => setOpen(true)}
          style={[styles.chip, { borderColor: isWrong ? t.danger : t.accent }]}
        >
          <Text style={[styles.label, { color: isWrong ? t.danger : t.accentInk }]}>
            {`${paid.map(({ source }) => sourceLabel(source)).join(' + ')} ▾`}
          </Text>
        </Pressable>
      )}
      {isPaidNow && takenPaise !== undefined && (
        <KV strong label={tr('Customer pays now')} value={formatPaise(takenPaise)} />
      )}
      {owed && owed.paise > 0 && (
        <Words>{trf('On credit: {0} will owe {1}.', owed.by, formatPaise(owed.paise))}</Words>
      )}
      <Sheet visible={isPaidNow && isOpen} title={title} onClose={() => setOpen(false)}>
        {paid.map((entry, at) => (
          <Entry
            key={at}
            entry={entry}
            count={paid.length}
            isWrong={wrongPaid[at] ?? false}
            onChange={(values) =>
              setPaid((now) => now.map((one, i) => (i === at ? { ...one, ...values } : one)))
            }
            onRemove={() => setPaid((now) => now.filter((_, i) => i !== at))}
          />
        ))}
        {paid.length < MOST_ENTRIES && (
          <Link
            label={tr('+ Add payment type')}
            onPress={() => setPaid((now) => [...now, { source: nextWay(now), amount: '' }])}
          />
        )}
        <View style={styles.done}>
          <Btn label={tr('Done')} onPress={() => setOpen(false)} />
        </View>
      </Sheet>
    </>
  )
}

/** What the customer pays when the bill is made. */
export const PaidNow = memo(Paid, sameValues)

/**
 * Entries have no id and are keyed by position, so after a removal the next one moves into the
 * same component. Keying the "×" by count mounts it afresh at that moment.
 */
interface EntryProps {
  entry: PaidEntry
  /** How many ways there are: pressed twice, "×" takes one. */
  count: number
  /**
   * Set by the caller; the amount is not checked here.
   */
  isWrong: boolean
  onChange: (values: Partial<PaidEntry>) => void
  onRemove: () => void
}

/**
 * A single entry hints that an empty amount means the whole sum, and it has no "×", so the sheet
 * cannot remove the last way. From two entries on, the hint is 0 and each can be removed.
 */
function Entry({ entry, count, isWrong, onChange, onRemove }: EntryProps) {
  const t = useTheme()
  const { prefOn } = useTradeView()
  // The entry's own source stays on offer even if the shop has stopped taking it; otherwise no
  // choice would appear as selected.
  const offered = SOURCES.filter(
    ([source]) => source === entry.source || isModeTaken(source, prefOn),
  )
  return (
    <View style={styles.entry}>
      <View style={styles.sources} role="radiogroup">
        {offered.map(([source, label]) => (
          <Chip
            key={source}
            role="radio"
            label={tr(label)}
            isOn={entry.source === source}
            onPress={() => onChange({ source })}
          />
        ))}
      </View>
      <View style={styles.amount}>
        <NumberBox
          label={`${sourceLabel(entry.source)} ₹`}
          before="₹"
          value={entry.amount}
          placeholder={count === 1 ? tr('All of it') : '0'}
          state={isWrong ? 'danger' : 'plain'}
          onChange={(amount) => onChange({ amount })}
        />
        {count > 1 && (
          <Pressable
            key={count}
            role="button"
            aria-label={tr('Remove')}
            hitSlop={12}
            onPress={onRemove}
          >
            <Text style={[styles.cross, { color: t.textTertiary }]}>×</Text>
          </Pressable>
        )}
      </View>
    </View>
  )
}

/**
 * The radius of the chip is half its least height, which makes its ends round; change both through
 * control.chip.
 */
const styles = StyleSheet.create({
  label: { fontFamily: fonts.semibold, fontSize: 13.5 },
  chip: {
    alignSelf: 'flex-start',
    justifyContent: 'center',
    minHeight: control.chip,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: control.chip / 2,
  },
  entry: { gap: 9, marginBottom: 16 },
  sources: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  amount: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  cross: { fontSize: 22 },
  done: { marginTop: 14 },
})

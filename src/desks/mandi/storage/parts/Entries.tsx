/*
 * Shows the entries of a lot as cards, a first part at once and the rest through what useFirst
 * gives. A voided entry is not taken off the list: it stays, faded, with its reason. Voiding is
 * offered only on an open lot and on entries that are not voided yet, and it always asks for a
 * reason.
 */
import { View } from 'react-native'
import { useFirst } from '#/books/reports/parts/useFirst'
import { formatPaise } from '#/billing/units'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { tr, trc, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import { bagCount } from '#/desks/mandi/rules/counts'
import { paySourceWord } from '#/desks/mandi/rules/paySources'
import { voidWarehouseEntry } from '../client'
import { ENTRY_KINDS, type StorageEntry } from '../rules/lot'

interface EntriesProps {
  /**
   * Drawn in the order they come in; nothing is sorted here.
   */
  entries: readonly StorageEntry[]
  /** A closed lot stays as it is. */
  isOpen: boolean
}

export function Entries({ entries, isOpen }: EntriesProps) {
  const { first, more } = useFirst(entries)
  return (
    <>
      {first.map((entry) => (
        <Entry key={entry.id} entry={entry} isOpen={isOpen} />
      ))}
      {more}
    </>
  )
}

function Entry({ entry, isOpen }: { entry: StorageEntry; isOpen: boolean }) {
  // An entry of bags may carry no money, so both amounts fall back to 0 and can be added up below.
  const { id, kind, bags, amountPaise = 0, interestPaise = 0, voidedAt, voidReason } = entry
  // A kind that ENTRY_KINDS does not list is shown by its code, so the card still has a heading.
  const word = ENTRY_KINDS.find(([one]) => one === kind)?.[1] ?? kind
  // Without bags the card shows the money with its interest: ₹20,000 paid back with ₹500 of
  // interest reads ₹20,500.00, and the 500 is named again below. Money without a source is shown
  // as CASH. Only a repayment passes lowers, the sum that a manager is asked about when a cashier
  // voids it.
  return (
    <View style={voidedAt ? { opacity: 0.5 } : undefined}>
      <Card gap={4}>
        <KV
          strong
          label={dotted([fmtDay(entry.onDate), tr(word)])}
          value={bags ? bagCount(bags) : formatPaise(amountPaise + interestPaise)}
        />
        {interestPaise > 0 && (
          <Words tone="quiet">
            {`${tr('Interest paid with it')}: ${formatPaise(interestPaise)}`}
          </Words>
        )}
        <Words tone="quiet">
          {dotted([
            !bags && tr(paySourceWord(entry.source ?? 'CASH')),
            entry.vehicleNo,
            entry.note,
            voidedAt && trf('voided: {0}', voidReason ?? ''),
          ])}
        </Words>
        {isOpen && !voidedAt && (
          <CancelWithReason
            label={trc('entry', 'Void')}
            question={tr('Why is this entry wrong?')}
            least={3}
            most={120}
            sends={`POST /warehouse/entries/${id}/void`}
            doing={tr('keep entries')}
            lowers={kind === 'REPAY' ? formatPaise(amountPaise + interestPaise) : undefined}
            send={(reason, keyed) => voidWarehouseEntry(id, reason, keyed)}
            onSaved={() => undefined}
          />
        )}
      </Card>
    </View>
  )
}

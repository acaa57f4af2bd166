/*
 * Offers each credit note that still owes the customer money for keeping as store credit. A press
 * asks for confirmation first, and only the yes runs `keep`, which posts through `book` and then
 * calls `onKept`. The rows share one `busy`, so while one note is being booked the buttons of the
 * others are off as well. For a walk-in the buttons stay disabled and a line says to pay the money
 * back.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { syncNow } from '#/store/sync/syncNow'
import { Btn } from '#/ui/doc/Btn'
import { confirm } from '#/ui/doc/confirm'
import { useBooking } from '#/ui/page/useBooking'
import { Words } from '#/ui/Words'
import { keepStoreCredit, type StoreCreditSummary } from '../client'

interface KeepCreditProps {
  credit: Pick<StoreCreditSummary, 'name' | 'isWalkIn' | 'keepable'>
  /** Also where another phone has kept it, or paid it back. */
  onKept: () => Promise<void>
}

/** The credit notes that owe a customer money: each can be kept for the next bills. */
export function KeepCredit({ credit, onKept }: KeepCreditProps) {
  const { name, isWalkIn, keepable } = credit
  const { busy, problem, book } = useBooking<unknown>({
    form: `keep credit of ${name}`,
    doing: tr('keep this as store credit'),
    tell: () => tr('Store credit'),
  })
  async function keep(creditNoteId: string): Promise<void> {
    // The answer of the post is of unknown shape and may be empty, so the callback returns true
    // itself: `kept` then tells whether the booking went through.
    const kept = await book(async (keyed) => {
      // No amount is passed, so the request has an empty body and the whole of what the note owes
      // is kept.
      await keepStoreCredit(creditNoteId, keyed)
      return true
    })
    // Not awaited: the card need not wait for the sync, which has a reason to run only when
    // something was kept.
    if (kept) void syncNow()
    // Outside the `if` on purpose: after a failed booking the list may be out of date too.
    await onKept()
  }
  return (
    <>
      {keepable.map(({ creditNoteId, creditNoteNumber, owedPaise }) => (
        <View key={creditNoteId} style={styles.note}>
          <Words>
            {trf(
              'Credit note {0} owes {1}',
              creditNoteNumber ?? tr('(draft)'),
              formatPaise(owedPaise),
            )}
          </Words>
          <Btn
            kind="ghost"
            label={tr('Keep as store credit')}
            disabled={busy || isWalkIn}
            onPress={() =>
              confirm(
                tr('Keep as store credit'),
                trf(
                  'Keep {0} as store credit for {1}? No cash moves.',
                  formatPaise(owedPaise),
                  name,
                ),
                tr('Yes, keep it'),
                () => void keep(creditNoteId),
              )
            }
          />
        </View>
      ))}
      {isWalkIn && keepable.length > 0 && (
        <Words tone="quiet">
          {tr('Store credit is kept for a customer with a name. Pay this one back.')}
        </Words>
      )}
      {problem !== '' && (
        <Words tone="danger" alert>
          {problem}
        </Words>
      )}
    </>
  )
}

const styles = StyleSheet.create({ note: { gap: 6 } })

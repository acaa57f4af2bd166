/*
 * Lets the shop write down that a supplier credits less for returned goods than the debit note
 * says. It goes through three states: a sentence once a shortfall is on the note, a button while
 * typed is null, and a small form after that. The saved note goes back through onDone, and it is
 * the parent's new note prop that brings up the first state.
 */
import { useState } from 'react'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { allowLess, type PurchaseDebitNote } from '#/documents/sales/notes/client'
import { Btn } from '#/ui/doc/Btn'
import { Input } from '#/ui/doc/Input'
import { useBooking } from '#/ui/page/useBooking'
import { Words } from '#/ui/Words'

interface AllowedLessProps {
  note: PurchaseDebitNote
  disabled: boolean
  onDone: (note: PurchaseDebitNote) => void
}

/** Asks what a supplier allows for goods that went back, where that is less than they were worth. */
export function AllowedLess({ note, disabled, onDone }: AllowedLessProps) {
  const { id, totalPaise, notAllowedPaise = 0 } = note
  const [typed, setTyped] = useState<string | null>(null)
  const { busy, problem, book } = useBooking<PurchaseDebitNote>({
    form: `allowed for ${id}`,
    doing: tr('note what they allowed'),
    // What was allowed is not a field of its own: a note of 50000 paise with 12000 not allowed
    // reads as ₹380.
    tell: (known) => formatPaise(known.totalPaise - (known.notAllowedPaise ?? 0)),
    onFound: onDone,
  })
  if (notAllowedPaise > 0) {
    return (
      <Words>
        {trf('{0} of it is not allowed: you owe that again.', formatPaise(notAllowedPaise))}
      </Words>
    )
  }
  if (typed === null) {
    return (
      <Btn
        kind="ghost"
        label={tr('They allowed less')}
        disabled={disabled}
        onPress={() => setTyped('')}
      />
    )
  }
  // Nothing at all may be allowed.
  const amountPaise = /^0+(\.0+)?$/.test(typed.trim()) ? 0 : rupeesToPaise(typed)
  // Strictly less: on a note of 50000 paise, 499 can be saved but 500 cannot, as nothing would
  // then be owed again. A typed 0 or 0.00 counts as 0 and passes.
  const isLess = amountPaise !== null && amountPaise < totalPaise
  const save = async () => {
    if (amountPaise === null) return
    const known = await book((keyed) => allowLess(id, amountPaise, keyed))
    if (known) onDone(known)
  }
  return (
    <>
      <Words>
        {trf(
          'How much of the {0} do they allow? You owe them the rest again.',
          formatPaise(totalPaise),
        )}
      </Words>
      <Input
        placeholder={tr('Allowed ₹')}
        keyboardType="decimal-pad"
        value={typed}
        editable={!busy}
        onChangeText={setTyped}
      />
      {problem !== '' && (
        <Words tone="danger" alert>
          {problem}
        </Words>
      )}
      <Btn label={tr('Save')} disabled={disabled || busy || !isLess} onPress={() => void save()} />
    </>
  )
}

/*
 * Lets the user say what the money was for, by a chip or by typing, and shows advice that depends
 * on the answer. Chips and box write to the same category in the form's draft, so the later of the
 * two wins. For some categories of a new expense it offers to carry category and amount over into
 * a supplier bill; for income that looks like a supplier's discount it tells where else it may
 * belong.
 */
import { tr } from '#/i18n/tr'
import { ChipWrap } from '#/masters/items/parts/ChipWrap'
import { Words } from '#/ui/Words'
import { useTemplate } from '#/trade/useTemplate'
import { Btn } from '#/ui/doc/Btn'
import { Chip } from '#/ui/doc/Chip'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import type { PurchaseStart } from '#/documents/purchases/rules/purchaseStart'
import {
  offersServicePurchase,
  servicePurchaseKeyOf,
  servicePurchaseStart,
} from '#/documents/purchases/rules/servicePurchases'
import { isFromSupplier } from '../rules/fromSupplier'
import type { Side } from '../rules/sideTexts'
import { useCategoryChips, useCategoryName, useCategoryText } from '../useCategoryChips'
import type { EntryFormState } from '../useEntryForm'

interface CategoryPartProps {
  form: EntryFormState
  side: Side
  used: readonly string[]
  /**
   * Without this callback the offer of a supplier bill stays hidden, whatever the category is.
   */
  onServiceBill?: ((start: PurchaseStart) => void) | undefined
}

/** What it was for. */
export function CategoryPart({ form, side, used, onServiceBill }: CategoryPartProps) {
  const { draft, change, isCorrection } = form
  const { category, amount } = draft
  const nameOf = useCategoryName()
  const typing = useCategoryText(category, (typed) => change({ category: typed }))
  const offered = useCategoryChips(side, used)
  const hasServiceBills = offersServicePurchase(useTemplate().key)
  // Null hides the offer below. A correction never gets it, because its money is already booked as
  // an expense, and neither does income or a trade whose template has no such bills.
  const service =
    side === 'out' && !isCorrection && hasServiceBills ? servicePurchaseKeyOf(category) : null
  // A chip is on when its text equals the category exactly. Pressing the one that is on empties
  // the category again, so a choice can be taken back without the text box.
  return (
    <>
      <Section>{tr('WHAT FOR')}</Section>
      <ChipWrap label={tr('WHAT FOR')}>
        {offered.map((one) => (
          <Chip
            key={one}
            role="switch"
            label={nameOf(one)}
            isOn={one === category}
            onPress={() => change({ category: one === category ? '' : one })}
          />
        ))}
      </ChipWrap>
      <Input
        placeholder={tr('Or type a category')}
        autoCapitalize="sentences"
        maxLength={80}
        {...typing}
      />
      {service && onServiceBill && (
        <>
          <Note>
            {tr(
              'Got a bill from the supplier? Record it as a supplier bill: you can part-pay it and cut TDS when you pay.',
            )}
          </Note>
          <Btn
            kind="ghost"
            label={tr('Record it as a supplier bill')}
            onPress={() => onServiceBill(servicePurchaseStart(service, category, amount))}
          />
        </>
      )}
      {side === 'in' && isFromSupplier(category) && (
        <>
          <Words>
            {tr(
              'Does the supplier take it off what you owe? Then open the bill under Purchases and choose “Supplier’s credit note” in its menu.',
            )}
          </Words>
          <Words>
            {tr(
              "Money from a supplier's scheme or a later discount: ask your CA how to record it. Orvanta does not reverse input credit for it.",
            )}
          </Words>
        </>
      )}
    </>
  )
}

/*
 * Offers a jeweller the choice between a credit note and an exchange, and prepares the exchange.
 * ValuationChips only reports the choice to its parent. ExchangeCard works out from the typed
 * quantities and the bill's lines what metal comes back; if that succeeds, the button hands the
 * customer, the old gold and a note to onExchange, and if not, the card says why.
 */
import { tr, trf, trk } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import type { CreditLineRow } from '#/documents/rules/creditLine'
import { Section } from '#/ui/doc/Section'
import type { BillToReturn } from '#/documents/sales/notes/client'
import {
  exchangeNote,
  exchangeOldGold,
  metalWord,
  type NoMetal,
  returnedMetal,
} from '../rules/oldGold'
import type { Exchange } from './CreditForm'

/**
 * SOLD stands for a credit note at the bill's value, RATE for old gold on a new bill.
 */
export type Valuation = 'SOLD' | 'RATE'

interface ValuationChipsProps {
  value: Valuation
  onChange: (value: Valuation) => void
}

/** A jeweller takes ornaments back at their price, or as old gold for a new one. */
export function ValuationChips({ value, onChange }: ValuationChipsProps) {
  return (
    <>
      <Section>{tr('HOW IS THE RETURN VALUED?')}</Section>
      <Chips
        options={[
          ['SOLD', tr('At the price it was sold')],
          ['RATE', tr("As old gold at today's rate")],
        ]}
        value={value}
        onChange={onChange}
      />
      <Words>
        {value === 'SOLD'
          ? tr("A credit note for the bill's own value and GST. Stock goes back on the shelf.")
          : tr(
              'An exchange: no credit note, and the new bill opens with this old gold already filled in.',
            )}
      </Words>
    </>
  )
}

/**
 * Keyed by each reason returnedMetal can give, so a new reason does not compile until it has words
 * here. The texts are marked with trk and translated when shown.
 */
const WHY_NOT: Readonly<Record<NoMetal['why'], string>> = {
  none: trk('Type how many of each ornament are coming back.'),
  mixed: trk(
    'Gold of different purities, or different metals, cannot go in one old-gold entry. Take them back one purity at a time.',
  ),
  noWeight: trk(
    'An ornament with no metal, purity and net weight cannot be taken back as old gold. Use a credit note for it.',
  ),
}

interface ExchangeCardProps {
  bill: BillToReturn
  /**
   * In the order of bill.lines, because the two are joined by position.
   */
  rows: readonly CreditLineRow[]
  disabled: boolean
  onExchange: (exchange: Exchange) => void
}

/** What comes back becomes old gold on a new bill; nothing is saved here. */
export function ExchangeCard({ bill, rows, disabled, onExchange }: ExchangeCardProps) {
  const { contactId, invoiceNumber } = bill
  const metal = returnedMetal(
    rows.map(({ qty }, at) => {
      // A row beyond the bill's lines yields undefined, and its unit and trade fields are then
      // passed on as undefined.
      const line = bill.lines[at]
      return { qty, unit: line?.unit, tradeFields: line?.tradeFields }
    }),
  )
  return (
    <>
      <Note>
        {metal.ok
          ? trf(
              "Taken back as old gold: {0} {1}, {2} g. Its value is the rate board's, less the melting deduction you type on the new bill.",
              tr(metalWord(metal.metal)),
              metal.purity,
              metal.wt,
            )
          : tr(WHY_NOT[metal.why])}
      </Note>
      <BtnRow>
        <Btn
          flex={1}
          label={tr('Make the new bill')}
          disabled={disabled || !metal.ok || !contactId}
          onPress={() => {
            // Repeats the button's disabled test, as the compiler needs it here: below it metal is
            // known to be the successful case and contactId to be present.
            if (!metal.ok || !contactId) return
            onExchange({
              contactId,
              oldGold: exchangeOldGold(metal),
              note: exchangeNote(invoiceNumber, metal),
            })
          }}
        />
      </BtnRow>
    </>
  )
}

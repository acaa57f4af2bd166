/*
 * Shows three chips for the party's type and a hint on the chosen one. A tap goes through
 * `withType`, which may also rewrite the opening balance, so the type must not be set on its own.
 */
import { tr, trk } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { tradeWordsOf } from '#/trade/rules/tradeWordsFor'
import { useTrade } from '#/trade/useTrade'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import { withType } from '../partyDraft'
import type { PartyFormState } from '../usePartyForm'

const HINTS = {
  CUSTOMER: trk('You sell to them.'),
  VENDOR: trk('You buy from them — they show under Suppliers.'),
  BOTH: trk('You buy from and sell to them — they show under both lists.'),
}

/** Whether the shop sells to the party, buys from it, or both. */
export function TypeSection({ form }: { form: PartyFormState }) {
  const { draft, change, editing } = form
  const words = tradeWordsOf(useTrade())
  // On a saved party, going from CUSTOMER to VENDOR turns an opening 500 into -500; between
  // CUSTOMER and BOTH it stays. A new party's amount is left as typed.
  return (
    <>
      <Section>{tr('THIS PARTY IS A')}</Section>
      <Chips
        options={[
          ['CUSTOMER', tr(words.partyOne)],
          ['VENDOR', tr('Supplier')],
          ['BOTH', tr('Both')],
        ]}
        value={draft.type}
        onChange={(type) => change((before) => withType(before, type, Boolean(editing)))}
      />
      <Words tone="quiet">{tr(HINTS[draft.type])}</Words>
    </>
  )
}

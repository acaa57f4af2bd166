/*
 * Draws the ID chips and the last-four box of a room check-in, keeping both values in the work
 * object it is given. A chip press does nothing unless canType holds, and the text box stays
 * locked until a proof is chosen. Each change is stripped to plain letters and digits before it is
 * stored, which is the set missingOf accepts.
 */
import { ID_PROOF_TYPES } from '#/desks/rooms/rules/stay'
import { ID_PROOF_WORDS } from '#/desks/rooms/rules/words'
import { tr } from '#/i18n/tr'
import { Input } from '#/ui/doc/Input'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Labelled } from '../parts/Labelled'
import type { TradeWork } from './useTradeWork'

/** A guest shows a paper; nobody reads its number out to a phone. */
export function CheckInBoxes({ work }: { work: TradeWork }) {
  const { proof, setProof, last4, setLast4, canType } = work
  return (
    <Labelled label={tr('ID proof')}>
      <Chips>
        {ID_PROOF_TYPES.map((type) => (
          <Chip
            key={type}
            label={tr(ID_PROOF_WORDS[type])}
            active={type === proof}
            onPress={() => canType && setProof(type)}
          />
        ))}
      </Chips>
      <Input
        name=""
        placeholder={tr('Last 4')}
        aria-label={tr('Last 4 characters')}
        maxLength={4}
        autoCapitalize="characters"
        editable={canType && proof !== null}
        value={last4}
        onChangeText={(text) => setLast4(text.replace(/[^0-9a-z]/gi, ''))}
      />
    </Labelled>
  )
}

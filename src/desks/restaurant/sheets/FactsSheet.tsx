/*
 * One text field serves two facts: the order type decides its label, its keyboard, its first value
 * and which setter gets the text.
 */
import { tr } from '#/i18n/tr'
import type { RestOrder } from '#/store/records/restaurant'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { DraftSheet } from '#/ui/page/DraftSheet'
import { setDeliveryPerson, setGuests } from '../orders/orderFacts'
import { useStep } from './useStep'

export interface FactsSheetProps {
  visible: boolean
  order: RestOrder
  person: string
  onClose: () => void
}

/**
 * Also holds for pasted text: "12a345" loses its letter and is cut to "123", so a count is at most
 * 999.
 */
const digits = (text: string): string => text.replace(/\D/g, '').slice(0, 3)

/** How many eat here, or who carries the delivery. */
export function FactsSheet({ visible, order, person, onClose }: FactsSheetProps) {
  const { busy, run } = useStep()
  // Leaving out the DraftSheet while hidden drops its state, so the next opening begins with a new
  // draft.
  if (!visible) return null
  const isDelivery = order.orderType === 'DELIVERY'
  const label = isDelivery ? tr('Delivery person') : tr('Covers')
  const save = async (text: string) => {
    // An empty field and "0" both save null as the number of guests: Number('') is 0, and 0 ||
    // null is null.
    const isSaved = await run(tr('Could not save'), () =>
      isDelivery ? setDeliveryPerson(order, text) : setGuests(order, Number(text) || null),
    )
    if (isSaved) onClose()
  }
  return (
    <DraftSheet
      title={label}
      start={() => ({ text: isDelivery ? person : String(order.guests ?? '') })}
      onClose={onClose}
    >
      {({ draft, set }) => (
        <>
          <Field
            label={label}
            keyboardType={isDelivery ? 'default' : 'number-pad'}
            value={draft.text}
            onChangeText={(text) => set({ text: isDelivery ? text : digits(text) })}
          />
          <Btn label={tr('Save')} busy={busy} onPress={() => void save(draft.text)} />
        </>
      )}
    </DraftSheet>
  )
}

/*
 * Edits the quantity and the kitchen note of one dish in a draft, or takes the dish off the order.
 * Saving and removing share one run and so one busy state, but they end differently: saving calls
 * onClose and removing calls onVoided, each only when run answers truthy. Removing asks
 * mayAtTheTill first.
 */
import { tr } from '#/i18n/tr'
import { mayAtTheTill } from '#/sell/till/staff/atTheTill'
import type { RestItem } from '#/store/records/restaurant'
import { dotted } from '#/ui/dotted'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { DraftSheet } from '#/ui/page/DraftSheet'
import { changeDish, voidDish } from '../orders/dishes'
import { useStep } from './useStep'

export interface EditDishSheetProps {
  /** One that has not gone to the kitchen; null hides it. */
  item: RestItem | null
  onClose: () => void
  onVoided: () => void
}

/** Changes a dish while the kitchen has not got it. */
export function EditDishSheet({ item, onClose, onVoided }: EditDishSheetProps) {
  const { busy, run } = useStep()
  // useStep stands above this return because React needs the same hooks on each render, with a
  // dish or without.
  if (!item) return null
  const save = async (qty: string, note: string) => {
    if (await run(tr('Could not save'), () => changeDish(item, qty, note))) onClose()
  }
  const remove = async () => {
    const about = [tr('Delete a line'), `${item.qty} × ${item.name}`]
    // Asked before run begins, so a refusal leaves the dish as it is and the sheet open. For 2 of
    // "Naan" the second part reads "2 × Naan".
    if (!(await mayAtTheTill('deleteLine', dotted(about)))) return
    const reason = tr('Removed before sending')
    if (await run(tr('Could not save'), () => voidDish(item, reason))) onVoided()
  }
  return (
    <DraftSheet
      key={item.id}
      title={item.name}
      start={() => ({ qty: item.qty, note: item.note ?? '' })}
      onClose={onClose}
    >
      {({ draft, set }) => (
        <>
          <Field
            label={tr('Quantity')}
            keyboardType="decimal-pad"
            value={draft.qty}
            onChangeText={(qty) => set({ qty })}
          />
          <Field
            label={tr('Note for the kitchen')}
            value={draft.note}
            onChangeText={(note) => set({ note })}
          />
          <Btn
            label={tr('Save')}
            busy={busy}
            onPress={() => void save(draft.qty.trim(), draft.note)}
          />
          <Btn
            ghost
            danger
            label={tr('Remove (not sent yet)')}
            disabled={busy}
            onPress={() => void remove()}
          />
        </>
      )}
    </DraftSheet>
  )
}

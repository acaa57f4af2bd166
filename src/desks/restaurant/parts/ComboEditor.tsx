/*
 * Shows and changes which dishes a combo holds. ComboEditor loads the stored parts and chooses
 * between nothing, a small button and a card; in the card, ComboForm keeps the rows in a desk
 * form. On saving, problemOf judges the rows, and they are then turned back into the server's
 * parts. Saving no rows at all is allowed: that is how a dish stops being a combo.
 */
import { useState } from 'react'
import { Answer } from '#/desks/kit/Answer'
import { FormFoot } from '#/desks/kit/FormFoot'
import { other } from '#/desks/kit/rules/fields'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trk } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { getCombo, saveCombo } from '../client'
import type { ComboParts } from '../types/stock'
import { type ItemRow, ItemRows, isReady } from './ItemRows'
import { useKnownItems } from './useItems'
import { useSavedNote } from './useSavedNote'

const COMBO = { parts: other<readonly ItemRow[]>(trk('Combo: the dishes it holds')) }
/**
 * ItemRows disables its add button once there are this many rows.
 */
const MOST_PARTS = 20

interface ComboEditorProps {
  dishId: string
  online: boolean
  onSaved: () => void
}

/** The dishes that a combo or a thali holds. */
export function ComboEditor({ dishId, online, onSaved }: ComboEditorProps) {
  const load = useLoadOnline(() => getCombo(dishId), [dishId])
  const [isOpen, setOpen] = useState(false)
  // Offline the editor is hidden only if nothing was loaded. With data it stays, so rows being
  // typed survive a lost signal.
  if (!online && !load.data) return null
  // While loading, the length is undefined and not 0, so the card with its waiting state appears
  // and not this button.
  if (load.data?.parts.length === 0 && !isOpen) {
    return <Btn small ghost label={tr('This is a combo or thali')} onPress={() => setOpen(true)} />
  }
  return (
    <Card gap={6}>
      <Body strong>{tr('Combo: the dishes it holds')}</Body>
      <Body>
        {tr(
          'Each dish needs its own recipe. The combo’s recipe is worked out from them when you save; change a dish’s recipe later and save the combo again.',
        )}
      </Body>
      <Answer load={load} rows={1}>
        {(combo) => (
          <ComboForm key={dishId} dishId={dishId} combo={combo} isNew={isOpen} onSaved={onSaved} />
        )}
      </Answer>
    </Card>
  )
}

interface ComboFormProps extends Omit<ComboEditorProps, 'online'> {
  combo: ComboParts
  /** Somebody has just said that it is one: he is asked for its first dish. */
  isNew: boolean
}

/**
 * An empty productId marks a row without a dish, which problemOf refuses.
 */
const NO_DISH: ItemRow = { productId: '', name: '', quantity: '1' }

/**
 * The order matters: isReady also fails without a dish, so the missing dish is named first. Two
 * rows of one dish give one id for two rows, and 1 < 2 reports it. No rows pass every check and
 * give null.
 */
function problemOf(parts: readonly ItemRow[]): string | null {
  if (parts.some(({ productId }) => !productId)) return tr('Pick a dish on every row.')
  if (!parts.every(isReady)) return tr('Type how many of each dish the combo holds.')
  const ids = new Set(parts.map(({ productId }) => productId))
  return ids.size < parts.length ? tr('A dish is on two rows.') : null
}

function ComboForm({ dishId, combo, isNew, onSaved }: ComboFormProps) {
  // The dish itself is left out, so that a combo cannot be picked as its own part.
  const dishes = useKnownItems().filter(
    ({ serverId, notForSale }) => serverId !== dishId && !notForSale,
  )
  const { note, tell } = useSavedNote(
    tr('Combo saved. Its recipe now holds the ingredients of those dishes.'),
  )
  const form = useDeskForm({
    sends: `PUT /restaurant/combos/${dishId}`,
    fields: COMBO,
    start: {
      parts: isNew
        ? [NO_DISH]
        : combo.parts.map(({ dishProductId: productId, ...part }) => ({ ...part, productId })),
    },
    doing: tr('change recipes'),
    check: ({ parts }) => problemOf(parts ?? []),
    // Turns productId back into dishProductId, the reverse of what start does, and leaves the name
    // out. The quantity is trimmed because isReady judged it trimmed, so " 2 " passes and is sent
    // as "2".
    send: ({ parts }, keyed) =>
      saveCombo(
        dishId,
        (parts ?? []).map(({ productId, quantity }) => ({
          dishProductId: productId,
          quantity: quantity.trim(),
        })),
        keyed,
      ),
    onSaved: () => {
      onSaved()
      tell()
    },
  })
  const { value, onChange } = form.of('parts')
  const rows = value ?? []
  return (
    <>
      <ItemRows
        rows={rows}
        onChange={onChange}
        products={dishes}
        most={MOST_PARTS}
        usual="1"
        picksFirst={isNew}
        words={{
          pick: tr('Pick a dish'),
          title: tr('Pick a dish'),
          quantity: tr('How many in the combo'),
          add: tr('+ Add a dish'),
        }}
      />
      {note}
      <FormFoot
        form={form}
        label={rows.length === 0 ? tr('Stop being a combo') : tr('Save combo')}
      />
    </>
  )
}

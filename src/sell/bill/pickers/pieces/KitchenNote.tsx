/*
 * Offers a dish's preset remarks as chips, a free text box and buttons for its add-ons. The note
 * is one string owned by the caller: noteParts splits it to tell which chips are active, and a tap
 * hands back the whole string as toggleNote rewrites it, so chips and typing work on the same
 * text. Add-ons go another way: they leave the note alone and are passed out as products through
 * onAdd.
 */
import { useSendsTickets } from '#/desks/restaurant/orders/useSendsTickets'
import { tr, trf } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { Input } from '#/ui/doc/Input'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { addOnsOf, notePresetsOf, noteParts, toggleNote } from '#/sell/bill/rules/lineExtras'

/**
 * The box limits typing to it and the slice cuts whatever longer text still arrives, so 130
 * characters reach onNote as the first 120.
 */
const LONGEST_NOTE = 120

interface KitchenNoteProps {
  item: Product
  note: string
  /** Among which the add-ons are looked up. */
  all: readonly Product[]
  onNote: (note: string) => void
  onAdd: (item: Product) => void
}

/** What the kitchen is told about a dish, and what goes with it. */
export function KitchenNote({ item, note, all, onNote, onAdd }: KitchenNoteProps) {
  const sendsTickets = useSendsTickets()
  // Already translated, so a chip is matched with the note by the words of the language in use.
  const usual = [tr('Less spicy'), tr('Extra spicy'), tr('No onion'), tr('Less oil')]
  const parts = noteParts(note)
  const addOns = addOnsOf(item, all)
  return (
    <>
      <Chips>
        {notePresetsOf(item, usual).map((preset) => (
          <Chip
            key={preset}
            label={preset}
            active={parts.includes(preset)}
            onPress={() => onNote(toggleNote(note, preset))}
          />
        ))}
      </Chips>
      <Input
        // Where no tickets are sent, the guest's bill alone says it.
        placeholder={sendsTickets ? tr('Note for the kitchen') : tr('Note on the bill')}
        value={note}
        onChangeText={(text) => onNote(text.slice(0, LONGEST_NOTE))}
        maxLength={LONGEST_NOTE}
      />
      {addOns.length > 0 && (
        <Chips>
          {addOns.map((addOn) => (
            <Btn
              key={addOn.id}
              small
              ghost
              label={trf('+ {0}', addOn.name)}
              onPress={() => onAdd(addOn)}
            />
          ))}
        </Chips>
      )}
    </>
  )
}

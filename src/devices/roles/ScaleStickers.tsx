/*
 * Lets the shop choose how to read the barcodes that its weighing scale prints: what the sticker
 * carries, its first two digits and the length of the item code. Each press goes through one
 * change function, which merges it into the current layout and saves the whole. The chips show the
 * layout from the hook and not a local copy, so there is no unsaved draft to keep in step. Changes
 * need a connection and a role that runs the business.
 */
import { tr } from '#/i18n/tr'
import { useScaleLayout } from '#/sell/bill/scaleLayout'
import { saveBillingPrefs } from '#/settings/business/billingPrefs'
import { runsBusiness } from '#/settings/business/rules/roles'
import { useBusiness } from '#/settings/business/useBusiness'
import { useConnection } from '#/store/useConnection'
import { errorText } from '#/ui/form/failures'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { useBooking } from '#/ui/page/useBooking'
import { DEFAULT_SCALE_LAYOUT, type ScaleLayout } from '../scan/rules/scaleBarcode'

/**
 * Gives 20 to 29, the two-digit starts offered beside the choice of any, which is stored as null.
 */
const PREFIXES = Array.from({ length: 10 }, (_, at) => 20 + at)
/**
 * These must stay within the item code lengths that the layout type allows; the const assertion
 * lets the compiler check it.
 */
const LENGTHS = [4, 5, 6] as const

/** How the shop's scale prints its stickers: the next scan reads them so, on every phone and till. */
export function ScaleStickers() {
  const layout = useScaleLayout()
  const { online } = useConnection()
  // Someone without this right still sees the current layout, with a line that says who can change
  // it.
  const canEdit = runsBusiness(useBusiness())
  // Tracks the save: busy holds back a second one, and problem holds the text for the warning
  // under the card.
  const { busy, problem, book } = useBooking({
    why: (error) => errorText(error, tr('Could not save. Try again.')),
  })
  // Takes only the fields that differ. With any prefix, 5 digits and weight in force, pressing 4
  // sends any prefix, 4 digits and weight. The button for the usual layout passes all fields, so
  // it replaces everything.
  const change = (changes: Partial<ScaleLayout>) => {
    // The chips are not disabled, so this check is what makes a press do nothing while offline,
    // without the right, or during a save. That last case matters because a second change would be
    // merged into a layout that may not hold the first one yet.
    if (!online || !canEdit || busy) return
    void book(() => saveBillingPrefs({ scaleSticker: { ...layout, ...changes } }))
  }
  return (
    <>
      <Section>{tr('Barcode sticker from a weighing scale')}</Section>
      <Card>
        <Body>
          {tr(
            'A scale that prints a barcode starting with 2 carries the item code and the weight or price. Scanning it on a bill fills the quantity or the price. The item needs that code as its barcode or SKU.',
          )}
        </Body>
        <Body strong style={{ marginTop: 12 }}>
          {tr('The sticker carries')}
        </Body>
        <Chips>
          <Chip
            label={tr('Weight in grams')}
            active={layout.kind === 'weight'}
            onPress={() => change({ kind: 'weight' })}
          />
          <Chip
            label={tr('Price in paise')}
            active={layout.kind === 'price'}
            onPress={() => change({ kind: 'price' })}
          />
        </Chips>
        <Body strong style={{ marginTop: 12 }}>
          {tr('Starts with')}
        </Body>
        <Chips>
          <Chip
            label={tr('Any of 20 to 29')}
            active={layout.prefix === null}
            onPress={() => change({ prefix: null })}
          />
          {PREFIXES.map((prefix) => (
            <Chip
              key={prefix}
              label={String(prefix)}
              active={layout.prefix === prefix}
              onPress={() => change({ prefix })}
            />
          ))}
        </Chips>
        <Body strong style={{ marginTop: 12 }}>
          {tr('Digits in the item code')}
        </Body>
        <Chips>
          {LENGTHS.map((itemLen) => (
            <Chip
              key={itemLen}
              label={String(itemLen)}
              active={layout.itemLen === itemLen}
              onPress={() => change({ itemLen })}
            />
          ))}
        </Chips>
        <Btn
          ghost
          label={tr('Use the usual layout')}
          disabled={!online || !canEdit || busy}
          onPress={() => change(DEFAULT_SCALE_LAYOUT)}
        />
        {!canEdit && (
          <Body dim style={{ marginTop: 12 }}>
            {tr('Only the owner or an admin can change these.')}
          </Body>
        )}
      </Card>
      {!online && (
        <Note>
          {tr('This is a setting for your whole shop, so changing it needs a connection.')}
        </Note>
      )}
      {problem ? <Note tone="warning">{problem}</Note> : null}
    </>
  )
}

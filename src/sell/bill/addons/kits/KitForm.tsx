/*
 * Edits a kit in local state and sends it to the server as one body, either as a new kit or as a
 * change to the given one. Products come from a picker that takes the sheet's place while it is
 * open. Saving and removing both go through one `useBooking`, which supplies the busy state and
 * the problem text. The parent hears through `onDone` only when the booking gives a result.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { rs } from '#/billing/moneySymbol'
import { paiseToInput, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { Btn } from '#/ui/page/Btn'
import { problemText } from '#/ui/page/failures'
import { Field } from '#/ui/page/Field'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { useBooking } from '#/ui/page/useBooking'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { Link } from '#/ui/Link'
import { ProductPicker } from '#/sell/bill/parts/ProductPicker'
import type { SchoolKit, SchoolKitLine } from '#/sell/bill/rules/kitDiscounts'
import { isBookQuantity } from './bookQuantity'
import { createSchoolKit, deleteSchoolKit, type KitBody, updateSchoolKit } from './client'
import { sentLines } from './sentLines'

interface KitFormProps {
  /** Null for a new one. */
  kit: SchoolKit | null
  onClose: () => void
  onDone: () => void
}

/** Makes a book list, or changes one. */
export function KitForm({ kit, onClose, onDone }: KitFormProps) {
  // The props are read once, at the first render. For another kit the form has to be mounted anew,
  // or it keeps the former texts.
  const [name, setName] = useState(kit?.name ?? '')
  const [classLabel, setClassLabel] = useState(kit?.classLabel ?? '')
  // A price of 0 opens as a blank box, the same as no price.
  const [price, setPrice] = useState(kit?.kitPricePaise ? paiseToInput(kit.kitPricePaise) : '')
  const [lines, setLines] = useState<readonly SchoolKitLine[]>(kit?.lines ?? [])
  const [isPicking, setPicking] = useState(false)
  const {
    busy: isBusy,
    problem,
    book,
  } = useBooking({
    form: `school kit ${kit?.id ?? 'new'}`,
    why: (error) => problemText(error, tr('the kit')),
  })

  // Three outcomes: blank is 0 and may be saved, a readable price is its paise, and null is text
  // that is no price, which marks the box and stops the save.
  const pricePaise = price.trim() === '' ? 0 : rupeesToPaise(price)
  const hasQuantities = lines.every(({ quantity }) => isBookQuantity(quantity))
  // `every` is true for an empty list, so the number of lines needs its own check.
  const canSave = name.trim() !== '' && lines.length > 0 && hasQuantities && pricePaise !== null

  const pick = (item: Product) => {
    // The server's id goes first; a product without one is known by its local id, and the lines
    // pass through `sentLines` before they are sent.
    const productId = item.serverId ?? item.id
    setPicking(false)
    // A product already in the kit keeps its line and its quantity. A second line would share its
    // id, which is also the React key of the row. A new line starts at '1', so it does not block
    // the save.
    setLines((known) =>
      known.some((line) => line.productId === productId)
        ? known
        : [...known, { productId, name: item.name, quantity: '1' }],
    )
  }
  // The step sets this booking apart from a save under the same form name.
  const remove = async (id: string) => {
    if (await book((keyed) => deleteSchoolKit(id, keyed), { step: 'remove' })) onDone()
  }
  const save = async () => {
    const saved = await book(async (keyed) => {
      // The body is built inside the booking, so a failure in `sentLines` belongs to the booking
      // too. A blank class and a price of 0 are left out and not sent as empty values.
      const body: KitBody = {
        name: name.trim(),
        ...(classLabel.trim() && { classLabel: classLabel.trim() }),
        ...(pricePaise && { kitPricePaise: pricePaise }),
        lines: await sentLines(lines),
      }
      // Only the making of a new kit is given `keyed`; a change names its kit by id.
      return kit ? updateSchoolKit(kit.id, body) : createSchoolKit(body, keyed)
    })
    // Without a result the sheet stays open with all that was typed, and the problem stands under
    // the lines.
    if (saved) onDone()
  }
  // The sheet is hidden while picking, but its state lives in this component, so the texts are
  // still there afterwards. A line is changed or removed by identity: the edited one is replaced
  // by a copy and the others stay the same objects.
  return (
    <>
      <Sheet
        visible={!isPicking}
        title={kit ? tr('Change school kit') : tr('New school kit')}
        onClose={onClose}
      >
        <SheetScroll>
          <Field
            label={tr('Kit name')}
            placeholder={tr('e.g. Class 5 - CBSE')}
            maxLength={120}
            value={name}
            onChangeText={setName}
          />
          <Field
            label={tr('Class')}
            maxLength={40}
            value={classLabel}
            onChangeText={setClassLabel}
          />
          <Field
            label={trf('Kit price ({0}, GST included)', rs())}
            hint={tr('Blank = items at their own prices')}
            danger={pricePaise === null}
            keyboardType="decimal-pad"
            value={price}
            onChangeText={setPrice}
          />
          <View style={styles.heading}>
            <Section>{tr('Books and items in the kit')}</Section>
          </View>
          {lines.map((line) => (
            <View key={line.productId}>
              <Field
                label={trf('Quantity of {0}', line.name ?? '?')}
                danger={!isBookQuantity(line.quantity)}
                keyboardType="decimal-pad"
                value={line.quantity}
                onChangeText={(quantity) =>
                  setLines(lines.map((one) => (one === line ? { ...line, quantity } : one)))
                }
              />
              <Link
                label={tr('Remove')}
                onPress={() => setLines(lines.filter((one) => one !== line))}
              />
            </View>
          ))}
          <Btn ghost label={tr('Search a book or item to add')} onPress={() => setPicking(true)} />
          {!hasQuantities && (
            <Note tone="warning">{tr('Each item needs a quantity above zero.')}</Note>
          )}
          {problem !== '' && <Note tone="warning">{problem}</Note>}
          {kit && (
            <Btn
              ghost
              danger
              disabled={isBusy}
              label={tr('Remove kit')}
              onPress={() => void remove(kit.id)}
            />
          )}
        </SheetScroll>
        <Btn
          label={isBusy ? tr('Saving…') : tr('Save kit')}
          disabled={!canSave || isBusy}
          onPress={() => void save()}
        />
      </Sheet>
      <ProductPicker visible={isPicking} onClose={() => setPicking(false)} onPick={pick} />
    </>
  )
}

const styles = StyleSheet.create({ heading: { marginTop: 14 } })

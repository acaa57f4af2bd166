/*
 * Gathers the less used facts of a bill in one card: its day, when payment is due, delivery,
 * notes, terms and reverse charge. Fields write to the draft through `change`, and what is shown
 * for the due date is worked out anew from the draft on each render. `Delivery` handles the
 * separate address, and appears when `bill.sections.shipTo` is set.
 */
import { StyleSheet } from 'react-native'
import { placeOfSupplyFor } from '#/billing/placeOfSupply'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { DatePick } from '#/ui/form/DatePick'
import { StatePick } from '#/ui/form/StatePick'
import { EMPTY_SHIP_TO } from '../draft/shipTo'
import type { ShipToForm } from '../draft/BillDraft'
import { agreedDaysOf, dueDayOf, shipComplete } from '../estimate/billInput'
import { billTimeOf } from '../estimate/billModes'
import { Words } from '#/ui/Words'
import { BillDay } from './BillDay'
import { Boxes } from './Boxes'
import type { SectionProps } from './SectionProps'
import { TextChips } from './TextChips'
import { Tick } from './Tick'

/**
 * The periods that have a chip of their own below. Keep both lists alike: a period missing here is
 * not lit when it comes from the agreed days.
 */
const DAYS = [7, 15, 30, 45]

/** When the bill was made and is due, where the goods go, notes, terms and reverse charge. */
export function DetailsPanel(section: SectionProps) {
  const { draft, shop, bill, change } = section
  const { dueDays, notes, terms, reverseCharge } = draft
  const time = billTimeOf(draft, shop)
  const agreed = agreedDaysOf(draft, time)
  // The user's own choice wins, also when it is 0, as `??` passes over just null and undefined.
  // Otherwise the agreed days count if they have a chip: 15 gives 15, while 20 is not in the list
  // and gives 0.
  const days = dueDays ?? (DAYS.find((one) => one === agreed) || 0)
  // Looked up just when no period applies. If a day is found, the date box shows it and no chip is
  // lit; if not, 'On receipt' is lit. Pressing a chip empties the stored day, picking a day sets
  // `dueDays` to null, and clearing the day sets it to 0, so the last choice replaces the other.
  const dueDay = days === 0 ? dueDayOf(draft, time) : ''
  return (
    <Card gap={10}>
      <BillDay {...section} />
      <Section>{tr('PAYMENT DUE')}</Section>
      <TextChips
        options={[
          [0, tr('On receipt')],
          [7, tr('7 days')],
          [15, tr('15 days')],
          [30, tr('30 days')],
          [45, tr('45 days')],
        ]}
        value={dueDay ? undefined : days}
        onChange={(chosen) => change({ do: 'set', values: { dueDays: chosen, dueDay: '' } })}
      />
      <DatePick
        style={styles.pick}
        label={tr('Due date')}
        hint={tr('Or pick the due date')}
        min={bill.day}
        value={dueDay}
        onChange={(day) => change({ do: 'set', values: { dueDay: day, dueDays: day ? null : 0 } })}
      />
      {bill.sections.shipTo && <Delivery {...section} />}
      <Section>{tr('NOTES')}</Section>
      <Input
        placeholder={tr('Anything the customer should read')}
        multiline
        value={notes}
        onChangeText={(text) => change({ do: 'set', values: { notes: text } })}
      />
      <Input
        placeholder={tr('Terms — payment, warranty, jurisdiction')}
        multiline
        value={terms}
        onChangeText={(text) => change({ do: 'set', values: { terms: text } })}
      />
      {bill.sections.reverseCharge && draft.customer?.gstin ? (
        <Tick
          label={tr('Tax on this bill is payable by the customer (reverse charge)')}
          value={reverseCharge}
          onChange={(isOn) => change({ do: 'set', values: { reverseCharge: isOn } })}
        />
      ) : null}
    </Card>
  )
}

/**
 * A null `shipTo` means the customer's own address, and any object, even one with empty fields,
 * means a separate one. Ticking the box therefore drops the typed address, and unticking starts
 * from an empty form.
 */
function Delivery({ draft, shop, change }: SectionProps) {
  const { shipTo, customer, options } = draft
  const set = (next: ShipToForm | null) => change({ do: 'set', values: { shipTo: next } })
  // Merges one field into the address. The PIN code is cleaned on the way in: '411 0012' loses its
  // space and is cut to '411001'.
  const type = (values: Partial<ShipToForm>) =>
    change({
      do: 'set',
      // Works on the draft as it is when the change is applied, so edits in quick succession keep
      // each other's fields. If the address has been dropped meanwhile, it stays null and is not
      // brought back.
      values: (now) => ({ shipTo: now.shipTo && { ...now.shipTo, ...values } }),
    })
  const place = placeOfSupplyFor(customer?.gstin, shop.seller?.stateCode ?? '', customer?.stateCode)
  // Compares the delivery state with the place of supply worked out from the customer and the
  // shop. With '27' as the place, a delivery to '29' is elsewhere; with no state chosen yet, or a
  // supply type set in the options, there is no warning. It only informs and changes no tax.
  const isElsewhere =
    Boolean(shipTo?.stateCode) && !options.supplyType && shipTo?.stateCode !== place
  return (
    <>
      <Section>{tr('DELIVERY')}</Section>
      <Tick
        label={tr("Delivering to the customer's own address")}
        value={shipTo === null}
        onChange={(isOwn) => set(isOwn ? null : EMPTY_SHIP_TO)}
      />
      {shipTo && (
        <>
          <Boxes>
            <Input
              placeholder={tr('Deliver to (name, if not the customer)')}
              value={shipTo.name}
              onChangeText={(name) => type({ name })}
            />
            <Input
              placeholder={tr('Delivery address')}
              value={shipTo.line1}
              onChangeText={(line1) => type({ line1 })}
            />
            <Input
              placeholder={tr('Address line 2 (optional)')}
              value={shipTo.line2}
              onChangeText={(line2) => type({ line2 })}
            />
            <Input
              placeholder={tr('City')}
              value={shipTo.city}
              onChangeText={(city) => type({ city })}
            />
            <Input
              placeholder={tr('PIN code')}
              keyboardType="number-pad"
              value={shipTo.pincode}
              onChangeText={(text) => type({ pincode: text.replace(/\D/g, '').slice(0, 6) })}
            />
            <StatePick
              style={styles.pick}
              label={tr('Delivery state')}
              hint={tr('State')}
              value={shipTo.stateCode}
              onChange={(stateCode) => type({ stateCode })}
            />
          </Boxes>
          <Words tone="quiet">
            {shipComplete(shipTo)
              ? tr('Printed on the bill as the delivery address. It does not change the tax.')
              : tr('Needs an address line, a city and a state before it can go on the bill.')}
          </Words>
          {isElsewhere && (
            <Words tone="warning" alert>
              {tr(
                'Delivery is to another state. GST follows the bill-to state here; check with your CA.',
              )}
            </Words>
          )}
        </>
      )}
    </>
  )
}

// The box keeps room below itself, which a column with gaps has already.
const styles = StyleSheet.create({ pick: { marginBottom: 0 } })

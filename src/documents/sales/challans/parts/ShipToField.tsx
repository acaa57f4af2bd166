/*
 * Lets the user add a delivery address that differs from the customer's own. Null means no such
 * address, and the button switches between null and a blank one, so closing the fields also
 * discards what was typed in them. The parent holds the address; the button and the hint below the
 * fields use the same isComplete check that challanBody applies before sending.
 */
import { StyleSheet } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { StatePick } from '#/ui/form/StatePick'
import { EMPTY_ADDRESS, isComplete, needsAddress, type ShipToTexts } from '../rules/challanForm'

interface ShipToFieldProps {
  value: ShipToTexts | null
  onChange: (address: ShipToTexts | null) => void
  disabled: boolean
}

function buttonText(address: ShipToTexts | null): string {
  // Null and a blank address read differently: the first offers to add one, the second says that
  // it is not filled yet.
  if (!address) return tr('Ship to a different address')
  return isComplete(address)
    ? trf('Ship to: {0}', [address.line1, address.city].join(', '))
    : tr('Ship to — not filled yet')
}

/** Where the goods go, unless to the customer's own address. */
export function ShipToField({ value, onChange, disabled }: ShipToFieldProps) {
  // Gives the props that the text inputs share. The PIN input sets its own onChangeText after the
  // spread, which replaces the one from here and keeps six digits at most: "38 00-015" becomes
  // "380001".
  const box = (field: keyof ShipToTexts, placeholder: string) => ({
    placeholder,
    value: value?.[field] ?? '',
    editable: !disabled,
    // The order counts: blanks first, then what was there, then the new text, so that no field is
    // missing even when value is null.
    onChangeText: (text: string) => onChange({ ...EMPTY_ADDRESS, ...value, [field]: text }),
  })
  return (
    <>
      <Section>{tr('SHIP TO')}</Section>
      <Card gap={8}>
        <Btn
          kind="ghost"
          label={buttonText(value)}
          disabled={disabled}
          onPress={() => onChange(value ? null : EMPTY_ADDRESS)}
        />
        {value && (
          <>
            <Input {...box('name', tr('Deliver to (name, if not the customer)'))} />
            <Input {...box('line1', tr('Delivery address'))} />
            <Input {...box('line2', tr('Address line 2 (optional)'))} />
            <Input {...box('city', tr('City'))} />
            <Input
              {...box('pincode', tr('PIN code'))}
              keyboardType="number-pad"
              onChangeText={(text) =>
                onChange({ ...value, pincode: text.replace(/\D/g, '').slice(0, 6) })
              }
            />
            <StatePick
              value={value.stateCode}
              onChange={(stateCode) => onChange({ ...value, stateCode })}
              hint={tr('Delivery state')}
              label={tr('Delivery state')}
              style={styles.pick}
            />
            <Words tone="quiet">
              {isComplete(value)
                ? tr('Printed on the challan as the delivery address.')
                : needsAddress()}
            </Words>
          </>
        )}
      </Card>
    </>
  )
}

const styles = StyleSheet.create({ pick: { marginBottom: 0 } })

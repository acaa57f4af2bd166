/*
 * Asks who sent the goods and keeps the answer in the bill's form. Typing a name looks for known
 * suppliers; a press on one attaches its record through withSupplier, and typing another name
 * afterwards drops it through withVendorName. A new supplier is made in a sheet, whose result
 * comes back into the same form. Only whether that sheet is open is kept here.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { ChipWrap } from '#/masters/items/parts/ChipWrap'
import { Words } from '#/ui/Words'
import { PartySheet } from '#/sell/issued/fix/PartySheet'
import { Chip } from '#/ui/doc/Chip'
import { Input } from '#/ui/doc/Input'
import { useSuppliers } from '#/documents/purchases/suppliers/useSuppliers'
import { type BillForm, withSupplier, withVendorName } from '../rules/billForm'

interface SupplierPartProps {
  form: BillForm
  /**
   * A change is a function of the form, so that it builds on the form it is given and not on the
   * one this drawing closed over. That matters most for the sheet, which answers long after it was
   * opened.
   */
  update: (change: (form: BillForm) => BillForm) => void
}

/** Who sent the goods: one of the shop's suppliers, a new one, or just a name. */
export function SupplierPart({ form, update }: SupplierPartProps) {
  const { vendorName, vendorGstin, supplier } = form
  const [isAdding, setAdding] = useState(false)
  const { found, isLooking, isNew } = useSuppliers(vendorName, supplier !== null)
  // Trimmed for deciding on the chips and for the sheet's first name, while the box keeps the
  // spaces: they are needed in the middle of typing "Ram Stores".
  const typed = vendorName.trim()
  return (
    <View style={styles.column}>
      <Input
        placeholder={tr('Supplier *')}
        autoCapitalize="words"
        value={vendorName}
        onChangeText={(name) => update((now) => withVendorName(now, name))}
      />
      {!supplier && typed !== '' && (
        <ChipWrap label={tr('Suppliers')}>
          {found.map((one) => (
            <Chip
              key={one.id}
              label={one.displayName}
              onPress={() => update((now) => withSupplier(now, one))}
            />
          ))}
          {!isLooking && <Chip label={tr('+ New supplier')} onPress={() => setAdding(true)} />}
        </ChipWrap>
      )}
      {found.length > 0 && (
        <Words tone="quiet">
          {tr('Choose one of your suppliers, so that this bill stands on their page.')}
        </Words>
      )}
      {isLooking && found.length === 0 && <Words tone="quiet">{tr('Looking…')}</Words>}
      {isNew && (
        <Words tone="quiet">
          {tr('Press “+ New supplier”, so that this bill stands on a page of their own.')}
        </Words>
      )}
      {supplier?.foundBy && (
        <Words tone="quiet">
          {supplier.foundBy === 'gstin'
            ? tr('Found by GSTIN')
            : tr('Found by name: check the GSTIN')}
        </Words>
      )}
      <Input
        placeholder={tr('Supplier’s GSTIN (optional)')}
        autoCapitalize="characters"
        maxLength={15}
        value={vendorGstin}
        onChangeText={(gstin) => update((now) => ({ ...now, vendorGstin: gstin }))}
      />
      {isAdding && (
        <PartySheet
          visible
          initialType="VENDOR"
          initialName={typed}
          initialGstin={vendorGstin.trim()}
          onClose={() => setAdding(false)}
          onSaved={({ name, gstin }, serverId) => {
            setAdding(false)
            // With a server id the new record is attached as if it had been picked, and a valid
            // GSTIN on a scanned paper still goes before the record's own. Without one only the
            // name and GSTIN are filled in, no supplier is attached, and a GSTIN typed earlier
            // stays if the sheet gave none.
            update((now) =>
              serverId
                ? withSupplier(now, { id: serverId, displayName: name, gstin })
                : { ...now, vendorName: name, vendorGstin: gstin ?? now.vendorGstin },
            )
          }}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ column: { gap: 8 } })

/*
 * Offers a chip that adds a stitching service to the bill as a new row. `alterationPick` decides
 * from the shop's services what a press does: with a single fitting service the row is added at
 * once, otherwise a sheet opens to choose from. Both ways end in `add`.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ServiceItem } from '#/billing/serviceItem'
import { tr } from '#/i18n/tr'
import { alterationPick, showsAlterationButton } from '#/masters/items/rules/alterationPick'
import { AlterationSheet } from '../addons/services/AlterationSheet'
import { newServiceRow } from '../draft/billRow'
import { Chip } from '#/ui/doc/Chip'
import type { SectionProps } from './SectionProps'

/** Adds the stitching that goes with a garment. */
export function AlterationSection({ draft, shop, change }: SectionProps) {
  const [isOpen, setOpen] = useState(false)
  const { services, template, prefs, online } = shop
  // An undefined `services` means there is no list to pick from, so the chip stays away instead of
  // opening an empty sheet.
  if (!showsAlterationButton(template.key) || services === undefined) return null
  const pick = alterationPick(services)
  // A draft that carries a bill gets no chip when the pick is of the kind 'open'.
  if (pick.kind === 'open' && draft.bill) return null

  const add = (service: ServiceItem) => {
    // Without prefs, or without this one, the row starts as not including tax.
    const inclusive = prefs?.priceIncludesTaxDefault ?? false
    change({ do: 'add', rows: [newServiceRow(service, '1', inclusive)] })
    // Changes nothing when the chip added the row directly, as the sheet was not open then.
    setOpen(false)
  }
  return (
    <View style={styles.row}>
      <Chip
        label={tr('+ Alteration')}
        onPress={() => (pick.kind === 'one' ? add(pick.service) : setOpen(true))}
      />
      {isOpen && (
        <AlterationSheet
          services={services}
          online={online}
          onPick={add}
          onClose={() => setOpen(false)}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', marginTop: 8 } })

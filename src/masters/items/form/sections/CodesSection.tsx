/*
 * Shows the fields for an item's SKU and barcode, and the ways to fill the barcode without typing.
 * A code from the camera button or from a connected reader goes through itemCodeIn before it
 * reaches the draft, while a typed one is only trimmed. All of them write through the form's
 * change, so this section has no state of its own. Below the fields stand a note for items saved
 * with a code and a naming hint for shops that sell wire.
 */
import { StyleSheet, View } from 'react-native'
import { ScanButton } from '#/devices/scan/ScanButton'
import { useCanScan } from '#/devices/scan/useCanScan'
import { itemCodeIn } from '#/devices/scan/rules/gs1'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { useSections } from '#/trade/useSections'
import { Input } from '#/ui/doc/Input'
import { GenerateBarcode } from '#/masters/items/catalogue/parts/GenerateBarcode'
import { useReaderCodes } from '#/ui/reader/useReaderCodes'
import type { ItemFormState } from '../useItemForm'

interface CodesSectionProps {
  form: ItemFormState
  /** What the form was opened with, which is seldom the whole name. */
  initialName: string | undefined
}

/** Sections of shops that sell goods by their gauge. */
const WITH_WIRE: readonly string[] = ['electricals', 'building']

/** The codes by which a scanner and the shop's own lists find the item. */
export function CodesSection({ form, initialName }: CodesSectionProps) {
  // The draft holds what is typed now, while editing is the saved item, undefined for a new one.
  // The note on removing codes goes by the saved item, so typing a first code does not bring it
  // up.
  const { draft, change, editing, plan, view } = form
  // Without scanning, the row of buttons is there only while the barcode is empty, because a
  // barcode can then still be generated.
  const canScan = useCanScan()
  // The sections may not be there yet; the hint on names then stays away.
  const sellsWire = useSections()?.some((section) => WITH_WIRE.includes(section)) ?? false
  // Waits for the shop's profile, so that the field does not appear and vanish again. A barcode
  // that the draft already has shows its field whatever the plan says, or it could be neither seen
  // nor changed. The same flag is passed to the reader hook below.
  const hasBarcode = (view.ready && plan.barcode) || draft.barcode !== ''
  // Scanned while a name is typed, a code is no part of the name.
  useReaderCodes((code) => change({ barcode: itemCodeIn(code) }), hasBarcode)
  return (
    <>
      <View style={styles.row}>
        <Input
          placeholder={tr('Item code / SKU')}
          autoCapitalize="characters"
          maxLength={50}
          value={draft.sku}
          onChangeText={(sku) => change({ sku })}
          style={styles.wide}
        />
        {hasBarcode && (
          <Input
            placeholder={tr('Barcode on the pack')}
            keyboardType="number-pad"
            maxLength={64}
            value={draft.barcode}
            onChangeText={(code) => change({ barcode: code.trim() })}
            style={styles.widest}
          />
        )}
      </View>
      {hasBarcode && (canScan || !draft.barcode) && (
        <View style={styles.row}>
          <ScanButton
            compact
            onCode={(code) => {
              // The draft and the button get the same converted code, not the raw scan.
              const barcode = itemCodeIn(code)
              change({ barcode })
              return barcode
            }}
          />
          {!draft.barcode && <GenerateBarcode onCode={(barcode) => change({ barcode })} />}
        </View>
      )}
      {Boolean(editing?.sku ?? editing?.barcode) && (
        <Words tone="quiet">{tr('A code can be changed but not removed once saved.')}</Words>
      )}
      {initialName && sellsWire ? (
        <Words tone="quiet">
          {trf(
            'Add the type or size if it matters — "{0} 1.5mm copper" bills more clearly than "{1}", and you will find it faster next time.',
            initialName,
            initialName,
          )}
        </Words>
      ) : null}
    </>
  )
}

/**
 * The SKU and barcode share a row from a width of 134 + 8 + 168 = 310; on a narrower one the
 * barcode wraps below, and each grows to fill its line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  wide: { flexGrow: 1, flexBasis: 134 },
  widest: { flexGrow: 1, flexBasis: 168 },
})

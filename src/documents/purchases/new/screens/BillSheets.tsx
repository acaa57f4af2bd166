/*
 * Puts over the bill form the one sheet that the table's `sheet` value asks for: its `is` chooses
 * the kind and its `key` the row it works on. Closing sets that value to null. Picked items and
 * variants go back through the table's take functions, a saved unit or serial numbers through
 * `setLine`, and the facts of the pieces through `change` into the form. The item picker goes once
 * the bill is saved, while the serial numbers do not depend on that.
 */
import { rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { ItemForm } from '#/masters/items/parts/ItemForm'
import { ProductPicker } from '#/sell/bill/parts/ProductPicker'
import { SerialPicker } from '#/sell/bill/pickers/serials/SerialPicker'
import { VariantMatrix } from '#/sell/bill/pickers/variants/VariantMatrix'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { typedPack } from '../rules/purchaseRow'
import { piecesOf } from '../rules/serialsToTake'
import type { useNewBill } from './useNewBill'

/** What lies over the form: items, a new item, sizes and colours, serial numbers. */
export function BillSheets({ bill }: { bill: ReturnType<typeof useNewBill> }) {
  const { table, rows, form, change, desk, saved } = bill
  const { sheet, setSheet } = table
  const close = () => setSheet(null)
  // Looked up by key at every render, so an open sheet shows the row as it now stands. With no
  // sheet, a null key or a row that has gone, nothing is found, and the sheets that need a row
  // stay away.
  const priced = rows.find(({ row }) => sheet !== null && row.key === sheet.key)
  const row = priced?.row
  // BOX with 12 typed beside it gives the unit BOX with factor 12, ready to be offered to the
  // item's form. Null means that the row names no usable pack.
  const pack = row && typedPack(row)
  const isForItem = sheet?.is === 'newItem' || sheet?.is === 'unit'
  return (
    <>
      {!saved && (
        <ProductPicker
          visible={sheet?.is === 'items'}
          forSale={false}
          isMaterial
          onClose={close}
          onPick={(item) => void table.take(sheet?.is === 'items' ? sheet.key : null, item)}
          onScanned={table.scanned}
          onUnknownCode={() => setSheet({ is: 'items', key: null })}
        />
      )}
      {isForItem && row && (
        <Sheet
          visible
          title={sheet.is === 'unit' ? trf('Edit {0}', row.product?.name ?? '') : tr('New item')}
          onClose={close}
        >
          <SheetScroll>
            {sheet.is === 'unit' && row.product ? (
              <ItemForm
                editing={row.product}
                addUnit={pack ?? undefined}
                submitLabel={tr('Save changes')}
                onSaved={(product) => {
                  // Only the product is handed to the row: its units are worked out from the item,
                  // so the row needs the saved one to know the new unit.
                  close()
                  table.setLine(row.key, { product })
                }}
              />
            ) : (
              <ItemForm
                initialName={row.item.trim() || undefined}
                initialHsn={row.hsn.trim() || undefined}
                // The price of a box is not the price of a piece.
                initialPurchasePaise={pack ? undefined : (rupeesToPaise(row.rate) ?? undefined)}
                initialUnitRates={pack ? [pack] : undefined}
                isMaterial
                onSaved={(item) => void table.take(row.key, item)}
              />
            )}
          </SheetScroll>
        </Sheet>
      )}
      <VariantMatrix
        parent={sheet?.is === 'variants' ? sheet.parent : null}
        onClose={close}
        onDone={(lines) => table.takeVariants(lines, sheet?.key ?? null)}
      />
      {sheet?.is === 'serials' && priced && (
        <SerialPicker
          visible
          mode="receive"
          onClose={close}
          productServerId={priced.row.product?.serverId ?? null}
          productName={priced.row.product?.name ?? priced.row.item}
          need={piecesOf(priced)}
          value={priced.row.serials}
          onChange={(serials) => table.setLine(priced.row.key, { serials })}
          chassis={desk.hasChassis}
          facts={form.facts}
          onFacts={(facts) => change({ facts })}
        />
      )}
    </>
  )
}

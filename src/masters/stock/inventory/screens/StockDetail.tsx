/*
 * Shows one item's stock and lets it be corrected, working on its own copy of the listed row.
 * Saved levels and posted adjustments go through one function that updates the copy and tells the
 * parent to refresh its lists. Batches and movements are read separately by product and are read
 * again after an adjustment. What may be changed depends on the user's rights, on whether the item
 * has serial numbers, and on whether this phone has the item at all.
 */
import { qtyText } from '#/billing/units'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { ItemSheet } from '#/sell/issued/fix/ItemSheet'
import { canDo } from '#/settings/team/rules/canDo'
import type { Product } from '#/store/records/Product'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useTrade } from '#/trade/useTrade'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, useTheme } from '#/ui/theme/theme'
import { useToday } from '#/ui/useToday'
import { batchesForProduct, listMovements, type StockRow } from '#/masters/stock/client'
import { ItemOnBill } from '#/masters/stock/parts/ItemOnBill'
import { AdjustStock } from '../parts/AdjustStock'
import { BatchRow } from '../parts/BatchRow'
import { Movements } from '../parts/Movements'
import { ReorderLevel } from '../parts/ReorderLevel'
import { isShort, leftWords, unitSuffix } from '../rules/stockText'

interface StockDetailProps {
  /**
   * Gives the first state of the page and is not followed afterwards. To show another row, the
   * parent must mount this anew with another key.
   */
  listed: StockRow
  /** As this phone knows it. */
  item: Product | undefined
  online: boolean
  onBack: () => void
  onOpenBill: ((id: string) => void) | undefined
  onChanged: () => void
}

/** One item's stock: how much there is, how it got there, and what corrects it. */
export function StockDetail(props: StockDetailProps) {
  const { listed, item, online, onBack, onOpenBill, onChanged } = props
  // Kept here so that a saved level or a new balance shows at once, without waiting for the lists
  // to be read again.
  const [row, setRow] = useState(listed)
  // Set by AdjustStock while something is typed there; useAskedBack takes it to decide whether
  // going back needs a question.
  const [isTyped, setTyped] = useState(false)
  const [isEditing, setEditing] = useState(false)
  const back = useAskedBack(isTyped, onBack)
  // Without this right both level fields and AdjustStock are left out, while batches, movements
  // and the edit button stay. With it, an item that has serial numbers still gets a note in place
  // of AdjustStock, because its stock cannot be corrected by a bare quantity.
  const mayChange = canDo(useMyBoxes(), 'inventory.write')
  const isAutomobile = useTrade() === 'automobile'
  const today = indiaDay(useToday())
  const { productId, product } = row
  // Undefined when this phone does not have the item; the stock itself is still shown, as it comes
  // from the server's row.
  const unit = item?.unit
  // Read again by itself only when the product changes. A new balance in row does not set it off,
  // so onPosted has to ask for it.
  const batches = useLoad(async () => (await batchesForProduct(productId)).items, [productId])
  const moves = useLoad(async () => (await listMovements(productId)).items, [productId])
  // Also empty while the batches are still being read. That is why mustPickBatch looks at the
  // item's tracksBatches as well: an item known to have batches asks for one from the start.
  const known = batches.data ?? []

  // Merges into the latest row, not the one of this render, so two changes in a row both stay: a
  // level of 20.5 saved first is still there when a balance of 10.5 follows. The parent is told
  // each time, since its lists hold the old figures.
  const changed = (changes: Partial<StockRow>) => {
    setRow((now) => ({ ...now, ...changes }))
    onChanged()
  }
  // The sheet edits the phone's own record of the item, so without one there is nothing to open
  // and an alert says so.
  const edit = () =>
    item
      ? setEditing(true)
      : alert(
          tr('Not on this phone yet'),
          tr(
            'This item has not reached this phone yet — it can be changed here after the next sync.',
          ),
        )
  return (
    <Screen
      title={product.name}
      sub={product.sku ?? undefined}
      onBack={back}
      online={online}
      right={
        // A deleted one is brought back first.
        product.isActive !== false && <Btn kind="ghost" label={tr('Edit item')} onPress={edit} />
      }
    >
      <OnTheShelf row={row} unit={unit} />
      {mayChange && (
        <>
          <ReorderLevel
            row={row}
            unit={unit}
            online={online}
            onSaved={(reorderLevel) => changed({ reorderLevel })}
          />
          <ReorderLevel
            kind="overstock"
            row={row}
            unit={unit}
            online={online}
            onSaved={(overstockLevel) => changed({ overstockLevel })}
          />
          {item?.tracksSerials ? (
            <View style={styles.part}>
              <Note>
                {trf(
                  '"{0}" has serial numbers. Correct its stock under Stock in / out, which asks for them.',
                  product.name,
                )}
              </Note>
            </View>
          ) : (
            <AdjustStock
              row={row}
              unit={unit}
              online={online}
              batches={known}
              addNote={<ItemOnBill productId={productId} unit={unit} onOpenBill={onOpenBill} />}
              mustPickBatch={item?.tracksBatches === true || known.length > 0}
              onTyped={setTyped}
              onPosted={({ balanceAfter }) => {
                // The balance comes from the answer to the posting and is not worked out here, so
                // movements made elsewhere meanwhile are not lost from the figure.
                changed({ quantityOnHand: balanceAfter })
                // The adjustment added a movement and may have changed a batch, and neither list
                // follows the row.
                void batches.reload()
                void moves.reload()
              }}
            />
          )}
        </>
      )}
      {known.length > 0 && (
        <View style={styles.part}>
          <Label>{tr('BATCHES, SOONEST TO EXPIRE FIRST')}</Label>
          <Card>
            {known.map((batch, at) => (
              <BatchRow
                key={batch.batchId}
                batch={batch}
                today={today}
                isAutomobile={isAutomobile}
                isFirst={at === 0}
              />
            ))}
          </Card>
        </View>
      )}
      <View style={styles.part}>
        <Label>{tr('HOW IT GOT HERE')}</Label>
        <Movements load={moves} />
      </View>
      <Foot>
        {tr(
          'Last 20 movements. This is an append-only record — nothing here can be edited, only corrected by a new entry.',
        )}
      </Foot>
      <ItemSheet
        item={item}
        visible={isEditing}
        onClose={() => setEditing(false)}
        onSaved={() => {
          setEditing(false)
          onChanged()
        }}
      />
    </Screen>
  )
}

/**
 * Draws the figure and the words under it from the page's own copy of the row, so both change as
 * soon as something is saved. A missing reorder level gets its own sentence, because such an item
 * is never listed as running low.
 */
function OnTheShelf({ row, unit }: { row: StockRow; unit: string | undefined }) {
  const t = useTheme()
  const { quantityOnHand, reorderLevel } = row
  // Decides both the colour of the figure and the explanation under the card's text, so the two
  // cannot disagree.
  const short = isShort(quantityOnHand)
  return (
    <Card style={styles.shelf}>
      <Label>{tr('ON THE SHELF')}</Label>
      <Text style={[styles.left, { color: short ? t.danger : t.textPrimary }]}>
        {leftWords(quantityOnHand, unit)}
      </Text>
      <Words>
        {reorderLevel
          ? trf('You asked to be warned below {0}{1}.', qtyText(reorderLevel), unitSuffix(unit))
          : tr(
              'No reorder level set, so this item can never show up under Running low. Set one below.',
            )}
      </Words>
      {short && (
        <Words tone="danger">
          {tr(
            'More has been billed out than was ever recorded in. Usually a purchase or opening stock that was never entered.',
          )}
        </Words>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  shelf: { gap: 4 },
  left: { fontFamily: fonts.heading, fontSize: 24 },
  part: { marginTop: 18 },
})

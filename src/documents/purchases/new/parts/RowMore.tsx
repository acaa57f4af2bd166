/*
 * Draws the less used boxes of a purchase row and writes each edit straight back through the desk.
 * desk.knowsTrade opens the trade's boxes, and the trade itself then decides on PTR, PTS, scheme
 * and tyre age. The boxes show the texts as typed, while the GST chips and the margin note take
 * the figures worked out in the priced row. Nothing is kept here, so a box shows its new text only
 * once the changed row comes back.
 */
import { StyleSheet, View } from 'react-native'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import { tr } from '#/i18n/tr'
import { Input } from '#/ui/doc/Input'
import { DatePick } from '#/ui/form/DatePick'
import { TermsMemory } from '#/documents/purchases/parts/TermsMemory'
import type { PricedPurchaseRow } from '../rules/priceRow'
import type { RowChange } from '../rules/purchaseRow'
import { GoodsFields } from './GoodsFields'
import { GstChips } from './GstChips'
import { MarginNote } from './MarginNote'
import type { RowDesk } from './RowDesk'
import { TyreAge } from './TyreAge'

/** The boxes of a row that few bills need. */
export function RowMore({ priced, desk }: { priced: PricedPurchaseRow; desk: RowDesk }) {
  // The chips show the priced rate, but a press sets gstBps on the row itself; the priced row is
  // never written to.
  const { row, needsBatch, gstBps } = priced
  const change = (changes: RowChange) => desk.change(row.key, changes)
  // Shared by the amounts and the free quantity. Without "as const" the keyboard type would widen
  // to a plain string, which Input's narrower type may not take.
  const money = { keyboardType: 'decimal-pad', style: styles.box } as const
  // Also guards the remembered terms, which need both a supplier id and the item's server id.
  // Their key joins the two, so another supplier or item mounts them afresh instead of keeping
  // state from the last pair.
  const isPharmacy = desk.trade === 'pharmacy'
  // The same two trades for which tradeLine in billBody sends ptrPaise. The two conditions have to
  // change together, or a typed PTR would stay behind in the form.
  const hasPtr = isPharmacy || desk.trade === 'automobile'
  return (
    <View style={styles.column}>
      <GstChips
        slabsBps={desk.gstSlabsBps}
        value={gstBps}
        onChange={(bps) => change({ gstBps: bps })}
      />
      <View style={styles.boxes}>
        <Input
          placeholder={tr('HSN / SAC')}
          keyboardType="number-pad"
          maxLength={8}
          value={row.hsn}
          onChangeText={(hsn) => change({ hsn })}
          style={styles.box}
        />
        {desk.knowsTrade && (
          <>
            <Input
              placeholder={tr('Discount ₹')}
              value={row.discountRs}
              onChangeText={(discountRs) => change({ discountRs })}
              {...money}
            />
            {desk.countsFree && (
              <Input
                placeholder={tr('Free quantity')}
                value={row.free}
                onChangeText={(free) => change({ free })}
                {...money}
              />
            )}
            <Input
              placeholder={tr('MRP ₹')}
              value={row.mrp}
              onChangeText={(mrp) => change({ mrp })}
              {...money}
            />
            {hasPtr && (
              <Input
                placeholder="PTR ₹"
                value={row.ptr}
                onChangeText={(ptr) => change({ ptr })}
                {...money}
              />
            )}
            {isPharmacy && (
              <>
                <Input
                  placeholder="PTS ₹"
                  value={row.pts}
                  onChangeText={(pts) => change({ pts })}
                  {...money}
                />
                <Input
                  placeholder={tr('Scheme, such as 10+1')}
                  value={row.scheme}
                  onChangeText={(scheme) => change({ scheme })}
                  style={styles.box}
                />
              </>
            )}
          </>
        )}
      </View>
      {isPharmacy && desk.knowsTrade && desk.supplierId && row.product?.serverId && (
        <TermsMemory
          key={`${desk.supplierId} ${row.product.serverId}`}
          contactId={desk.supplierId}
          productId={row.product.serverId}
          onUse={(terms) => desk.takeTerms(row.key, terms)}
        />
      )}
      {hasPtr && <MarginNote mrp={priced.mrp} ptr={priced.ptr} />}
      {desk.knowsTrade && needsBatch && (
        <>
          <DatePick
            label={tr('Made on')}
            hint={tr('Made on')}
            value={row.mfg}
            onChange={(mfg) => change({ mfg })}
          />
          {desk.trade === 'automobile' && <TyreAge madeOn={row.mfg} />}
        </>
      )}
      {desk.knowsTrade && !isJewelItem(row.product?.tradeFields) && (
        <GoodsFields row={row} desk={desk} />
      )}
    </View>
  )
}

/**
 * Read only when the component draws, so it may stand below it. The boxes start at 130 wide, grow
 * to fill their line and wrap on a narrow screen.
 */
const styles = StyleSheet.create({
  column: { gap: 8 },
  boxes: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  box: { flexGrow: 1, flexBasis: 130, minWidth: 0 },
})

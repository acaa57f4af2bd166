/*
 * Lists earlier prices of one item for one customer in a sheet, and lets a press copy one into the
 * bill's row. localPriceHistory supplies the entries, read again when customer or product changes.
 * A press goes through take, which sends a single row change and closes the sheet. The sheet keeps
 * no state of its own beyond what useLoad holds.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { formatPaise, paiseToInput } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useLang } from '#/i18n/useLang'
import type { Customer } from '#/store/records/Customer'
import type { Product } from '#/store/records/Product'
import { dateText } from '#/ui/dates'
import { problemText } from '#/ui/page/failures'
import { useLoad } from '#/ui/page/useLoad'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { BillRow } from '../draft/BillDraft'
import { unitOf } from '../draft/billRow'
import type { ChangeBill } from '../draft/changeBill'
import { hasGstInside, localPriceHistory, type PastPrice } from '../localFinders'
import { Words } from '#/ui/Words'

interface LastPricesProps {
  customer: Customer
  product: Product
  row: BillRow
  change: ChangeBill
  onClose: () => void
}

/** What the customer paid for the item before; a press takes the price over. */
export function LastPrices({ customer, product, row, change, onClose }: LastPricesProps) {
  const t = useTheme()
  const lang = useLang()
  // While there are no prices, error tells a failed read from one still under way. An empty list
  // is a finished read and gets words of its own.
  const { data: prices, error } = useLoad(
    () => localPriceHistory(customer, product),
    [customer, product],
  )

  const take = (past: PastPrice) => {
    // A price holds for the unit it was billed in: ₹210 for a BOX must not become the price of one
    // PCS. With another unit the press only closes the sheet.
    if (past.unit === unitOf(row)) {
      // Price and tax switch go in one change, so that the new price is not reckoned with the old
      // switch in between. The price is put in as the text of its box: 9070 paise become "90.70".
      const values = { price: paiseToInput(past.ratePaise), inclusive: hasGstInside(past, row) }
      change({ do: 'row', rowId: row.rowId, values })
    }
    onClose()
  }
  return (
    <Sheet visible title={tr('Last 5 prices to this party')} onClose={onClose}>
      {!prices && <Words>{error ? problemText(error) : tr('Reading…')}</Words>}
      {prices?.length === 0 && <Words>{tr('Not billed to this party before.')}</Words>}
      <SheetScroll>
        {prices?.map((past, at) => (
          <Pressable
            key={at}
            role="button"
            onPress={() => take(past)}
            style={[styles.row, { borderBottomColor: t.divider }]}
          >
            <Text style={[styles.rate, { color: t.textPrimary }]}>
              {`${formatPaise(past.ratePaise)}${past.priceIncludesTax ? ` ${tr('incl. GST')}` : ''} / ${past.unit}`}
            </Text>
            <Words>{detailOf(past, lang)}</Words>
          </Pressable>
        ))}
      </SheetScroll>
    </Sheet>
  )
}

/**
 * discountBps counts hundredths of a percent, so 250 reads as 2.5% off. A discount of zero yields
 * false, which the filter drops before joining, so no stray dot is left.
 */
const detailOf = (past: PastPrice, lang: string): string =>
  [
    trf('{0} · {1} · qty {2}', dateText(past.invoiceDate, lang), past.number, past.qty),
    past.discountBps > 0 && trf('{0}% off', past.discountBps / 100),
    past.discountPaise > 0 && trf('{0} off', formatPaise(past.discountPaise)),
  ]
    .filter(Boolean)
    .join(' · ')

const styles = StyleSheet.create({
  row: { paddingVertical: 11, gap: 3, borderBottomWidth: StyleSheet.hairlineWidth },
  rate: { fontFamily: fonts.semibold, fontSize: 14 },
})

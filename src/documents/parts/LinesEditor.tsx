/*
 * Shows the rows of a document and adds items, services or variants to them through pickers. It
 * owns no rows: the functions of useItemPick get the present ones together with onChange. A picked
 * item goes from ProductPicker to pickItem, and from there either straight to addItem or to
 * VariantMatrix, whose lines return through addVariants. Both ways use startOf, so a plain item
 * and a chosen size begin by the same rules.
 */
import { useMemo, useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { missingGstRate } from '#/billing/noGstRate'
import { serviceKey, type ServiceItem } from '#/billing/serviceItem'
import { useServices } from '#/billing/services'
import { useNoGst } from '#/billing/useSeller'
import { isGstInPrice } from '#/trade/rules/jewels/isGstInPrice'
import { tr } from '#/i18n/tr'
import { ProductPicker } from '#/sell/bill/parts/ProductPicker'
import { VariantMatrix } from '#/sell/bill/pickers/variants/VariantMatrix'
import { hasVariants } from '#/sell/bill/pickers/variants/variantQuery'
import { billTradePlan } from '#/sell/bill/rules/billTradePlan'
import { lineDefaults, onlyFields } from '#/sell/bill/rules/lineDefaults'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'
import type { Product } from '#/store/records/Product'
import type { DocKind } from '#/trade/rules/tradeProfile'
import { useTradeView } from '#/trade/useTradeView'
import { AddButton } from '#/ui/doc/AddButton'
import { Card } from '#/ui/doc/Card'
import { LineRow } from './LineRow'
import { type DocLineRow, rowKeyOf } from '../rules/docLine'
import { useItemPick } from './useItemPick'
import { useJewelLimits } from './useJewelLimits'

interface LinesEditorProps {
  rows: readonly DocLineRow[]
  /** Given all rows after every change. */
  onChange: (rows: readonly DocLineRow[]) => void
  /** The document takes prices. */
  rate?: boolean | undefined
  /** For reading only. */
  disabled?: boolean | undefined
  /** Services stand beside the items. */
  services?: boolean | undefined
  /** Asks what the shop's trade asks on the lines of such a document. */
  doc?: DocKind | undefined
  /** From which a warranty runs; today when left out. */
  billDay?: string | undefined
}

/** The lines of a document that is being written. */
export function LinesEditor({
  rows,
  onChange,
  rate = false,
  disabled = false,
  services = false,
  doc,
  billDay = todayIso(),
}: LinesEditorProps) {
  const [picking, setPicking] = useState(false)
  /** The article whose sizes and colours are being chosen. */
  const [article, setArticle] = useState<Product | null>(null)
  const trade = useTradeView()
  // Empty until the trade is ready, and where no kind of document is given. The memo keeps the
  // list the same between renders; a new one each time would defeat the memo of LineRow.
  const fields = useMemo(
    () => (doc && trade.ready ? billTradePlan(trade, null, doc).line : []),
    [doc, trade],
  )
  const known = useServices(services)
  const limits = useJewelLimits(trade)
  const { settings, docs } = trade.profile
  // A hotel's guest pays for an extra bed, which is no dish for the tables.
  const makesServices =
    trade.ready && (settings.includes('serviceItems') || docs.includes('roomStay'))
  // Until the preferences are there, prices count as without GST.
  const inclusive = useBillingPrefs()?.priceIncludesTaxDefault ?? false
  // A shop that charges no GST is asked for no rates.
  const hasGst = !useNoGst()

  const { add, addItem, addVariants, edit } = useItemPick(rows, onChange)
  // Writes onto the new row whether its price includes GST, so it does not hang on the shop's
  // habit later. A service passes null, having no Product; a document without prices gets no such
  // mark.
  const priced = (item: Product | null) =>
    rate ? { inclusive: isGstInPrice(item, inclusive) } : {}
  // Parts that do not apply are left out, as spreading false adds nothing. The product goes onto
  // the row only where trade fields are asked, and noRate only where the shop charges GST.
  const startOf = (item: Product) => ({
    ...priced(item),
    ...(hasGst && missingGstRate(item) && ({ noRate: true } as const)),
    ...(fields.length > 0 && {
      product: item,
      tradeFields: onlyFields(lineDefaults(trade, item, billDay, null), fields) ?? undefined,
    }),
  })

  // The picker closes before the wait, so it does not stand open during the lookup. hasVariants is
  // asked only if the picker did not say: a plain false adds the item at once.
  const pickItem = async (item: Product, hasSizes?: boolean) => {
    setPicking(false)
    if (hasSizes ?? (await hasVariants(item))) setArticle(item)
    else await addItem(item, startOf(item))
  }
  // Built by hand, since startOf wants a Product. The quantity starts at 1, and the rate is left
  // empty to be typed in.
  const pickService = (service: ServiceItem) => {
    setPicking(false)
    // Only null means that no rate is set: a service at 0 is billable, and so is an exempt one
    // without a rate. Otherwise the row is marked noRate, and LineRow shows the warning.
    const billable = !hasGst || service.defaultGstRateBps !== null || service.isGstExempt
    add({
      productId: serviceKey(service.id),
      name: service.name,
      unit: service.unit ?? '',
      qty: '1',
      rate: '',
      ...priced(null),
      ...(!billable && { noRate: true }),
    })
  }
  return (
    <>
      {rows.length > 0 && (
        <Card>
          {rows.map((row, at) => (
            <LineRow
              key={rowKeyOf(row)}
              row={row}
              first={at === 0}
              rate={rate}
              hasGst={hasGst}
              usuallyInclusive={inclusive}
              disabled={disabled}
              trade={trade}
              fields={fields}
              limits={limits}
              billDay={billDay}
              onEdit={edit}
            />
          ))}
        </Card>
      )}
      {!disabled && <AddButton label={tr('Add item')} onPress={() => setPicking(true)} />}
      <ProductPicker
        visible={picking}
        onClose={() => setPicking(false)}
        onPick={(item, hasSizes) => void pickItem(item, hasSizes)}
        {...(services && { services: known, onPickService: pickService })}
        {...(services && makesServices && { onNewService: pickService })}
      />
      <VariantMatrix
        parent={article}
        onClose={() => setArticle(null)}
        onDone={(lines) => {
          // Clearing the article first lets the matrix go without waiting for its lines to be
          // added.
          setArticle(null)
          void addVariants(lines, startOf)
        }}
      />
    </>
  )
}

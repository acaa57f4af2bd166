/*
 * Offers the batches of one item as chips, after a first chip that leaves the choice to the
 * server. The batches are read by product and passed through batchChoices, and the tapped id goes
 * to the caller, which holds the choice.
 */
import { qtyText } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { formatExpiry } from '#/sell/bill/rules/batchExpiry'
import type { StockBatch } from '#/sell/bill/rules/fefoPick'
import { batchChoices } from '#/sell/till/rules/batches'
import { Chips } from '#/ui/doc/Chips'
import { useLoad } from '#/ui/page/useLoad'
import { batchesForProduct } from '../client'

interface BatchChipsProps {
  productServerId: string
  /** Empty leaves the choice to the server. */
  value: string
  onChange: (batchId: string) => void
  /** The goods leave because they expired. */
  expiredWriteOff?: boolean
}

/**
 * Without an expiry date the batch is called a lot and the date is left out, as in "Lot B7 · 5 in
 * stock".
 */
function captionOf({ batchNo, quantityInStock, expDate }: StockBatch): string {
  const expiry = formatExpiry(expDate ? Date.parse(expDate) : null)
  const stock = qtyText(quantityInStock)
  return expiry === null
    ? trf('Lot {0} · {1} in stock', batchNo, stock)
    : trf('Batch {0} · {1} in stock · exp {2}', batchNo, stock, expiry)
}

/** Which batch of an item goes out, of those that are in stock. */
export function BatchChips({
  productServerId,
  value,
  onChange,
  expiredWriteOff = false,
}: BatchChipsProps) {
  // Until the batches are read, the automatic chip stands alone.
  const { data } = useLoad(() => batchesForProduct(productServerId), [productServerId])
  // Changes the words alone; the caller must tell the server about the write-off itself.
  const automatic = expiredWriteOff
    ? tr('Expired batch first (automatic)')
    : tr('Earliest expiry first (automatic)')
  return (
    <Chips
      options={[
        ['', automatic] as const,
        ...batchChoices(data?.items ?? []).map(
          (batch) => [batch.batchId, captionOf(batch)] as const,
        ),
      ]}
      value={value}
      onChange={onChange}
    />
  )
}

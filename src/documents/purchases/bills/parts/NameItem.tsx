/*
 * Ties a row that was saved as words to one of the shop's items. Picking an item without batches
 * saves at once; one with batches first asks for a batch number and, unless it is sold by lot
 * only, an expiry. The save needs the item's server id, so serverIdOf waits for a new item to be
 * passed on before the bill is touched. When the server has accepted it, onNamed tells the parent.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { findLocalProduct } from '#/sell/bill/localFinders'
import { ProductPicker } from '#/sell/bill/parts/ProductPicker'
import { parseExpiry } from '#/sell/bill/rules/batchExpiry'
import type { Product } from '#/store/records/Product'
import { saidByServer } from '#/net/errors'
import { humanBillError } from '#/store/sync/refusalWords'
import { passInTime } from '#/store/sync/passInTime'
import { Btn } from '#/ui/doc/Btn'
import { Input } from '#/ui/doc/Input'
import { errorText } from '#/ui/form/failures'
import { Link } from '#/ui/Link'
import { useBooking } from '#/ui/page/useBooking'
import { Words } from '#/ui/Words'
import { namePurchaseItem, type PurchaseBillLine } from '#/documents/purchases/client'

export interface NameItemProps {
  billId: string
  line: PurchaseBillLine
  onNamed: () => void
}

/** The server has to have a new item before a bill can name it. */
async function serverIdOf({ id, serverId }: Product): Promise<string> {
  if (serverId) return serverId
  await passInTime()
  // Read afresh from the phone's store, because the product handed in is a copy from before the
  // sync and would still lack its id.
  const known = (await findLocalProduct(id))?.serverId
  if (known) return known
  // Thrown inside the callback given to book, so it stops the request before it is sent.
  throw new Error(tr('This new item is still on its way to the server. It takes a moment.'))
}

/** For a row that was saved with words alone: which item it is, so that its goods can be taken in. */
export function NameItem({ billId, line, onNamed }: NameItemProps) {
  const [isPicking, setPicking] = useState(false)
  const [item, setItem] = useState<Product | null>(null)
  const [batchNo, setBatchNo] = useState('')
  const [expiry, setExpiry] = useState('')
  const { busy, problem, book } = useBooking({
    form: `item of purchased row ${line.id}`,
    why: (failure) => humanBillError(errorText(failure), saidByServer(failure)),
  })
  const expiresAt = parseExpiry(expiry)
  const lotOnly = item?.tradeFields['lotOnly'] === true
  // Counts only for items that track batches. A lot-only item needs just its batch number; the
  // others need an expiry that can be read too.
  const isReady = batchNo.trim() !== '' && (lotOnly || expiresAt !== null)

  // Takes the item as an argument because the picker saves in the same tick as setItem, when the
  // item state still holds the old value.
  async function save(picked: Product): Promise<void> {
    const done = await book(async (keyed) =>
      namePurchaseItem(
        billId,
        {
          lineId: line.id,
          productId: await serverIdOf(picked),
          ...(picked.tracksBatches && {
            batchNo: batchNo.trim(),
            ...(expiresAt !== null && { batchExpDate: new Date(expiresAt).toISOString() }),
          }),
        },
        keyed,
      ),
    )
    if (done) onNamed()
  }
  // The Save button shows for batch items, and for the others only after a failure, as their way
  // to try again.
  return (
    <>
      <Link
        label={busy ? tr('Saving…') : (item?.name ?? tr('Which of your items is this?'))}
        onPress={() => setPicking(true)}
      />
      {item?.tracksBatches && (
        <>
          <Input placeholder={tr('Batch no.')} value={batchNo} onChangeText={setBatchNo} />
          {!lotOnly && (
            <Input placeholder={tr('Expiry (MM/YYYY)')} value={expiry} onChangeText={setExpiry} />
          )}
        </>
      )}
      {problem !== '' && (
        <Words tone="danger" alert>
          {problem}
        </Words>
      )}
      {item && (item.tracksBatches || problem !== '') && (
        <Btn
          label={tr('Save')}
          disabled={busy || (item.tracksBatches && !isReady)}
          onPress={() => void save(item)}
        />
      )}
      {isPicking && (
        <ProductPicker
          visible
          forSale={false}
          isMaterial
          onClose={() => setPicking(false)}
          onPick={(picked) => {
            setPicking(false)
            setItem(picked)
            // Nothing more has to be asked for such an item, so the pick itself is the save.
            if (!picked.tracksBatches) void save(picked)
          }}
        />
      )}
    </>
  )
}

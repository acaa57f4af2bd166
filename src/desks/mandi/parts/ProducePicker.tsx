/*
 * Lets the user choose a shop item and hands the caller only farm produce that has a server id.
 * The picker closes first; then produceOf checks the HSN code and looks for the id, and either
 * step can end in an alert instead of a call to onPick.
 */
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { ProductPicker } from '#/sell/bill/parts/ProductPicker'
import { pushed } from '#/sell/issued/pushed'
import type { Product } from '#/store/records/Product'
import { isProduceHsn } from '../rules/produce'

/** An item that farmers bring, as the server knows it. */
export interface Produce {
  id: string
  name: string
  unit: string
}

interface ProducePickerProps {
  visible: boolean
  onClose: () => void
  onPick: (produce: Produce) => void
}

async function produceOf({ id, serverId, name, hsnCode, unit }: Product): Promise<Produce | null> {
  if (!isProduceHsn(hsnCode)) {
    alert(
      tr('Produce'),
      trf(
        '{0} (HSN {1}) is not farm produce: pick the produce the farmer brought.',
        name,
        hsnCode ?? '',
      ),
    )
    return null
  }
  // The HSN check has already passed here, so a refused item never waits on pushed, which is asked
  // only when the product carries no serverId.
  const known = serverId ?? (await pushed('item', id))
  if (known) return { id: known, name, unit: unit.trim() }
  alert(
    tr('Not synced yet'),
    trf('{0} has not reached the server yet. Try again once it has synced.', name),
  )
  return null
}

/** The shop's items, of which only farm produce is taken. */
export function ProducePicker({ visible, onClose, onPick }: ProducePickerProps) {
  const pick = async (item: Product) => {
    onClose()
    const produce = await produceOf(item)
    if (produce) onPick(produce)
  }
  return <ProductPicker visible={visible} onClose={onClose} onPick={(item) => void pick(item)} />
}

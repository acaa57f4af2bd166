import { formatPaise, paiseToInput } from '#/billing/units'
import { listOldItems } from '#/desks/vehicles/oldItems/client'
import { trf } from '#/i18n/tr'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Link } from '#/ui/Link'
import { useLoad } from '#/ui/page/useLoad'

interface TakenForProps {
  /** The IMEI or serial number on the line. */
  serial: string
  online: boolean
  onUse: (rupees: string) => void
}

const plain = (text: string | null | undefined): string =>
  (text ?? '').replace(/\s/g, '').toUpperCase()

/**
 * Offers GST on the margin alone for a piece that the shop took from a customer: the box for what it had cost is out of
 * sight. The GST then comes on top of the price, which the buyer has to be told.
 */
export function TakenFor({ serial, online, onUse }: TakenForProps) {
  const maySee = canDo(useMyBoxes(), 'purchases.read')
  const { data } = useLoad(online && maySee ? () => listOldItems({ status: 'HELD' }) : null)
  const item = data?.items.find(({ identifier }) => plain(identifier) === plain(serial))
  if (!item || item.valuePaise <= 0) return null
  return (
    <Link
      label={trf(
        'Taken for {0}: GST on the margin alone, on top of the price',
        formatPaise(item.valuePaise),
      )}
      onPress={() => onUse(paiseToInput(item.valuePaise))}
    />
  )
}

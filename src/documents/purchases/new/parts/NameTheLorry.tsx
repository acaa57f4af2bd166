import { listFleetVehicles } from '#/desks/transport/fleet/client'
import { offersServicePurchase } from '#/documents/purchases/rules/servicePurchases'
import { tr } from '#/i18n/tr'
import { useTemplate } from '#/trade/useTemplate'
import { Words } from '#/ui/Words'
import { useLoad } from '#/ui/page/useLoad'

/** A pump bills the diesel of all lorries at once: without their numbers, each would seem to earn it. */
export function NameTheLorry() {
  const mayHaveLorries = offersServicePurchase(useTemplate().key)
  const lorries = useLoad(mayHaveLorries ? listFleetVehicles : null, [mayHaveLorries]).data?.items
  if (!lorries?.length) return null
  return (
    <Words>
      {tr(
        'Name the lorry in the row, like “Diesel GJ 23 AT 4410”: then it counts among its costs.',
      )}
    </Words>
  )
}

/*
 * Matches the make and model typed among the draft's trade fields against the vehicle list, and
 * both memos spare that work while neither the entries nor the two texts change.
 */
import { useMemo } from 'react'
import { type BillVehicle, billVehicle } from '#/desks/vehicles/rules/billVehicle'
import { vehiclesWith } from '#/desks/vehicles/rules/vehicleList'
import { useVehicleList } from '#/desks/vehicles/useVehicleList'
import type { BillDraft } from '../draft/BillDraft'

/** The vehicle that is typed on the bill, for which parts are looked for. */
export function useBillVehicle({ options }: BillDraft): BillVehicle | null {
  const typed = (key: string): string => {
    const value = options.tradeFields?.[key]
    return typeof value === 'string' ? value.trim() : ''
  }
  const [make, model] = [typed('vehicleMake'), typed('vehicleModel')]
  // The flag stays false until a make or model is typed; blanks alone are trimmed to '' and do not
  // count.
  const { entries } = useVehicleList(make !== '' || model !== '')
  const all = useMemo(() => vehiclesWith(entries), [entries])
  return useMemo(() => billVehicle(all, make, model), [all, make, model])
}

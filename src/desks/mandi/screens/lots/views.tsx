/*
 * Ties each lot mode to its screen. The key on the detail and edit screens remounts them for
 * another id, so no state passes between lots.
 */
import type { DeskViews } from '../desk'
import { SettingsCard } from '../settings/SettingsCard'
import { LotDetail } from './LotDetail'
import { LotEdit } from './LotEdit'
import { LotForm } from './LotForm'

export const lotViews: DeskViews<'newLot' | 'lot' | 'editLot' | 'settings'> = {
  newLot: { draw: (desk) => <LotForm desk={desk} /> },
  lot: { draw: (desk, { id }) => <LotDetail key={id} id={id} desk={desk} /> },
  editLot: { draw: (desk, { id }) => <LotEdit key={id} id={id} desk={desk} /> },
  settings: { draw: (desk) => <SettingsCard onBack={desk.back} /> },
}

import type { DeskViews } from '../desk'
import { SettingsCard } from '../settings/SettingsCard'
import { LotDetail } from './LotDetail'
import { LotEdit } from './LotEdit'
import { LotForm } from './LotForm'
import { LotList } from './LotList'

export const lotViews: DeskViews<'lots' | 'newLot' | 'lot' | 'editLot' | 'settings'> = {
  lots: { draw: (desk) => <LotList desk={desk} /> },
  newLot: { draw: (desk) => <LotForm desk={desk} /> },
  lot: { draw: (desk, { id }) => <LotDetail key={id} id={id} desk={desk} /> },
  editLot: { draw: (desk, { id }) => <LotEdit key={id} id={id} desk={desk} /> },
  settings: { draw: (desk) => <SettingsCard onBack={desk.back} /> },
}

import type { DeskViews } from '../desk'

export const lotViews: DeskViews<'lots' | 'newLot' | 'lot' | 'editLot' | 'settings'> = {
  lots: null,
  newLot: null,
  lot: null,
  editLot: null,
  settings: null,
}

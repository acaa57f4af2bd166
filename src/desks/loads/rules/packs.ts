import { trk } from '#/i18n/tr'
import type { LoadKind, PackKind } from '../client'

/** What goods travel in; the first is the usual one. */
export const PACKS: Readonly<Record<LoadKind, readonly (readonly [PackKind, string])[]>> = {
  TILES: [
    ['CARTON', trk('Cartons')],
    ['PALLET', trk('Pallets')],
  ],
  CHEMICALS: [
    ['DRUM', trk('Drums')],
    ['BAG', trk('Bags')],
    ['BOX', trk('Boxes')],
  ],
}

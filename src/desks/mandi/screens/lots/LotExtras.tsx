/*
 * Puts the slips of a lot above its photos, with the same lot handed to both.
 */
import type { MandiLot } from '#/desks/mandi/types/lots'
import { LotPhotos } from './LotPhotos'
import { LotSlips } from './LotSlips'

interface LotExtrasProps {
  lot: MandiLot
  onChanged: () => Promise<void>
}

/** A lot's slips and its pictures. */
export const LotExtras = ({ lot, onChanged }: LotExtrasProps) => (
  <>
    <LotSlips lot={lot} />
    <LotPhotos lot={lot} onChanged={onChanged} />
  </>
)

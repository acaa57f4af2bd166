import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'

/** Pictures as data URLs, apart from the receipt: a list of hundreds must not carry them. */
interface Proof {
  photo: string | null
  signature: string | null
}

export const proofs = (shop: Shop): Records<Proof> => shop.records<Proof>('lrProof')

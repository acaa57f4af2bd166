/*
 * Gives typed access to the godown records of a shop, where code, address and kind may be absent.
 */
import type { Records } from '../frame/records'
import type { Shop } from '../frame/shop'

export interface Godown {
  name: string
  code?: string | null
  address?: string | null
  kind?: 'GODOWN' | 'SHOWROOM'
  isDefault: boolean
  isActive: boolean
}

export const godowns = (shop: Shop): Records<Godown> => shop.records<Godown>('godown', 'Godown')

import type { Shop } from '../../frame/shop'
import { registrationsOf } from '../business/registrations'

/**
 * The government's portal for returns is not asked from here: what stands in this folder answers in its
 * place, for a shop that has been let in.
 */
export const portalIsOpen = (shop: Shop): boolean => registrationsOf(shop).gstfiling

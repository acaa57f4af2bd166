import { sumOf } from '#/billing/sumOf'
import type { Shop } from '#server/frame/shop'
import { labourDueTo } from '../../jewellery/labourDue'
import { jobWorkDueTo, works } from './jobWork'

/** What a karigar or a tailor outside is owed for his labour, of which there is no bill. */
export const labourOwedTo = (shop: Shop, contactId: string): number =>
  sumOf(
    [...labourDueTo(shop, contactId), ...jobWorkDueTo(shop, contactId)],
    ({ duePaise }) => duePaise,
  )

/** Who is owed nothing yet, but has work of the shop, is paid ahead of it. */
export const worksOutside = (shop: Shop, contactId: string): boolean =>
  labourOwedTo(shop, contactId) > 0 ||
  works(shop.whole).first({ contactId, status: 'OPEN' }) !== null

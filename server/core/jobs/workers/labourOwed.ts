import { sumOf } from '#/billing/sumOf'
import type { Shop } from '../../../frame/shop'
import { labourDueTo } from '../../jewellery/labourDue'
import { jobWorkDueTo } from './jobWork'

/** What a karigar or a tailor outside is owed for his labour, of which there is no bill. */
export const labourOwedTo = (shop: Shop, contactId: string): number =>
  sumOf(
    [...labourDueTo(shop, contactId), ...jobWorkDueTo(shop, contactId)],
    ({ duePaise }) => duePaise,
  )

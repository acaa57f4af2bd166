import { tr } from '#/i18n/tr'
import type { LorryReceipt } from '../rules/lorryReceipt'

/** The name of the party whose bill the freight is. */
export const billToName = ({
  billTo,
  consignorName,
  consigneeName,
}: Pick<LorryReceipt, 'billTo' | 'consignorName' | 'consigneeName'>): string =>
  (billTo === 'CONSIGNOR' ? consignorName : consigneeName) || tr('Customer')

import { useRoundOff } from '#/billing/roundOff'
import { formatPaise, roundOffPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { freightGstPaise, paysGstItself } from '../rules/freightGst'
import type { LorryReceiptBody } from '../rules/lorryReceipt'
import { useShopFacts } from '../useShopFacts'

interface FreightWithGstProps extends Pick<LorryReceiptBody, 'gstPaidBy' | 'billTo'> {
  /** The parties' ids, as far as they are chosen. */
  consignorId: string | null | undefined
  consigneeId: string | null | undefined
  /** The freight, and each charge. */
  amounts: readonly number[]
}

const hasGstin = async (id: string | null | undefined): Promise<boolean> =>
  Boolean(id && (await findLocalCustomer(id))?.gstin)

/** What the bill comes to where it carries the GST: whoever pays before it is made has to pay that, too. */
export function FreightWithGst(props: FreightWithGstProps) {
  const { consignorId, consigneeId, amounts, ...terms } = props
  const rateBps = useShopFacts()?.freightGstBps ?? 0
  const roundsOff = useRoundOff() ?? true
  const { data: registered } = useLoad(
    async () => ({
      CONSIGNOR: await hasGstin(consignorId),
      CONSIGNEE: await hasGstin(consigneeId),
    }),
    [consignorId, consigneeId],
  )
  if (!registered || paysGstItself(terms, (party) => registered[party])) return null
  const gstPaise = freightGstPaise(amounts, rateBps)
  if (gstPaise === 0) return null
  const paise = amounts.reduce((sum, one) => sum + one, gstPaise)
  const roundedPaise = paise + (roundsOff ? roundOffPaise(paise) : 0)
  return (
    <Words tone="accent">
      {trf('With {0} GST: {1}', formatPaise(gstPaise), formatPaise(roundedPaise))}
    </Words>
  )
}

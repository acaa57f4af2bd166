import { formatPaise } from '#/billing/units'
import { refuse } from '../../frame/refusal'
import type { PaidElsewhere } from '../expenses/paidElsewhere'
import { isCalled, saysNothing } from '../expenses/saysNothing'
import { type UnpaidHire, unpaidHires } from './unpaidHires'

/** Of the owner of a hired lorry all this is what he is owed for. */
const HIRE =
  'hire lorry truck freight transport भाड़ा किराया गाड़ी लॉरी ट्रक ढुलाई ભાડું ભાડા ગાડી લૉરી લોરી ટ્રક'

/** The owner of a hired lorry is paid on its hire bill, in the two parts that this has. */
export const paidAsHire: PaidElsewhere = (shop, spent) => {
  const { partyName, totalPaise, gstRateBps, contractProjectId } = spent
  if (!partyName || gstRateBps > 0 || contractProjectId) return
  if (!saysNothing(spent, HIRE)) return
  const bills = unpaidHires(shop).filter(({ ownerName }) => isCalled(ownerName, partyName))
  const isPart = ({ parts, owedPaise }: UnpaidHire): boolean =>
    totalPaise >= owedPaise || parts.includes(totalPaise)
  const bill = bills.find(isPart) ?? bills[0]
  if (!bill) return
  const { ownerName, number, advancePaid } = bill
  const owed = formatPaise(bill.owedPaise)
  refuse(
    409,
    'PAID_ELSEWHERE',
    isPart(bill)
      ? `${ownerName} is owed ${owed}. Pay it on hire bill ${number}. If this was for something else, type what for.`
      : advancePaid
        ? `${ownerName} is owed ${owed}. Pay it on hire bill ${number}. For a part of it, cancel its advance under Expenses, then that bill, and make it again with all that he got as the advance. If this was for something else, type what for.`
        : `${ownerName} is owed ${owed}. Pay it on hire bill ${number}. For a part of it, cancel that bill and make it again with this advance. If this was for something else, type what for.`,
  )
}

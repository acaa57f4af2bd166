import { indiaDay } from '#/billing/indiaDay'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { timeOf } from '../banking/debt'
import { type Income, saysWhatFor } from '../expenses/entries'
import { NameBook, soundsIn } from '../guide/names/NameBook'
import { posStaff } from '../team/posStaff'

const WEEK_MS = 7 * 86_400_000

/** "एडवांस जमा" says what was paid in: whoever works here may give back an advance, or pay his rent. */
const TAKINGS =
  /collect|takings|day.?s (cash|sales?)|कलेक्शन|कलेक्सन|वसूली|उगाही|(^|कैश |नकद |आज का |दिन का )जमा|गल्ला|आज की बिक्री|કલેક્શન|વસૂલી|ઉઘરાણી|(^|કેશ |રોકડ |આજના |દિવસના )જમા|ગલ્લો|વકરો/i

/** Who took how much cash for the shop since a week before: its people by their own phones, and its tills with theirs. */
function takersOf({ whole: shop }: Shop, day: string): { name: string; paise: number }[] {
  const since = new Date(Date.parse(timeOf(shop, day)) - WEEK_MS).toISOString()
  const cash = `FROM records WHERE business_id = :business AND kind = 'payment' AND created_at > :since
    AND json_extract(data, '$.source') = 'CASH' AND json_extract(data, '$.status') <> 'CANCELLED'`
  const people = shop.rows<{ name: string; paise: number }>(
    `SELECT name, paise FROM
       (SELECT made_by, sum(json_extract(data, '$.amountPaise')) AS paise ${cash} GROUP BY made_by)
     JOIN users ON users.id = made_by JOIN members ON members.user_id = made_by
     WHERE members.business_id = :business AND role <> 'owner'`,
    { since },
  )
  const tills = shop.rows<{ name: string; paise: number }>(
    `SELECT json_extract(shift.data, '$.stationName') AS name, sum(taken.paise) AS paise FROM
       (SELECT json_extract(data, '$.counterSessionId') AS id, json_extract(data, '$.amountPaise') AS paise ${cash}) taken
     JOIN records shift ON shift.business_id = :business AND shift.kind = 'counterShift' AND shift.id = taken.id
     GROUP BY name`,
    { since },
  )
  const paise = tills.reduce((sum, till) => sum + till.paise, 0)
  return [
    ...people,
    ...tills,
    ...posStaff(shop)
      .list({ where: { isActive: true } })
      .map(({ name }) => ({ name, paise })),
  ]
}

/**
 * A delivery boy or a collection point hands in what customers paid there. Typed once more, as a payment or as other income,
 * the shop would have that cash twice, or earn it twice.
 * @param canChoose the form offers customers: many a cashier is called like one of them
 */
export function checkNotHandedIn(
  shop: Shop,
  came: Pick<Income, 'category' | 'partyName' | 'totalPaise'> & { day?: string },
  canChoose = false,
): void {
  const { category, partyName, totalPaise, day = indiaDay(shop.madeAt()) } = came
  if (!partyName || (saysWhatFor(category) && !TAKINGS.test(category ?? ''))) return
  const takers = takersOf(shop, day)
    // Who sees only their own would learn from the sums that are refused what a colleague took.
    .filter(({ paise }) => shop.isLimited || paise >= totalPaise)
    .map(({ name }, at) => ({ id: String(at), names: [name] }))
  const [taker] = new NameBook(takers, { areParties: true }).find(soundsIn(partyName))
  if (!taker) return
  refuse(
    409,
    'PAID_ELSEWHERE',
    canChoose
      ? `What customers paid to ${taker.names[0]} is in your books already. If a customer pays now, choose them below the name; if this was for something else, type what for.`
      : `What customers paid to ${taker.names[0]} is in your books already, and would count twice. If this was for something else, type what for.`,
  )
}

import { rupeeDigits } from '#/assistant/rules/rupees'
import { sumOf } from '#/billing/sumOf'
import { profileFor } from '#/trade/rules/profileFor'
import { businessOf } from '../../business/business'
import { owedInAllBy } from '../../figures/owedInAll'
import { worksOutside } from '../../jobs/workers/labourOwed'
import { seesParty } from '../../parties/parties'
import { paidBills } from '../../purchases/answers'
import { appBehind } from '../../restaurant/paidOut'
import { type Asked, partyRef, propose, say, type Work } from '../Asked'
import { AHEAD, amountIn } from '../read/amounts'
import { isForTheirSake } from '../read/deal'
import { isDriverOut } from '../read/drivers'
import { monthIn } from '../read/days'
import { heard } from '../read/heard'
import { mentionsIn } from '../read/mentions'
import { paidByIn } from '../read/paidBy'
import { partyOf, spokenOf, theParty, whoIn } from '../read/party'
import { runsOf, textOf } from '../read/runs'
import { costsIn } from '../read/costs'
import { siteIn } from '../read/sites'
import { type Said, saysAny } from '../words/said'
import { soundOf, wordSet } from '../words/sound'
import { wayTo } from '../ways'
import { openParty } from '../read/byName'

const amountSaid = ({ said, names }: Asked): number | null =>
  amountIn(said, mentionsIn(said, names, 'party'))

const SIDES = {
  payment: { side: 'customer', other: 'VENDOR', boxes: ['payments.write'], told: 'received' },
  pay_supplier: { side: 'supplier', other: 'CUSTOMER', boxes: ['purchases.write'], told: 'paid' },
} as const

const OF_LOANS = 'scheme skim kist hapto hapta girvi girve byaj vyaj sood interest loan'
/** Schemes, pledges and cash on delivery have accounts of their own, where such money is missed. */
const OWN_ACCOUNT = new Map([
  ['jewellery', { desk: 'metalRates', words: wordSet(OF_LOANS) }],
  ['transport', { desk: 'courier', words: wordSet('cod') }],
])

/**
 * Whether it pays a worker or a karigar for his labour, or ahead of it: that is a cost, which asks what is paid by it,
 * while money for a supplier goes on his bills alone.
 */
function paysLabour({ shop, can }: Asked, contactId: string, amountPaise: number | null): boolean {
  if (!can('finance.write') || !worksOutside(shop, contactId)) return false
  const billedPaise = sumOf(paidBills(shop, contactId), ({ payablePaise }) => payablePaise)
  return billedPaise === 0 || (amountPaise ?? 0) > billedPaise
}

/** Money from a customer, or to a supplier. */
const paid = (action: keyof typeof SIDES): Work => {
  const { side, other, boxes, told } = SIDES[action]
  return {
    action,
    boxes,
    prepare: (asked) => {
      const own = side === 'customer' && OWN_ACCOUNT.get(businessOf(asked.shop).industryType)
      if (own && saysAny(asked.said, own.words)) return wayTo(asked, own.desk)
      const who = whoIn(asked, side)
      if (side === 'supplier' && isDriverOut(asked.shop, asked.said, who.spoken ?? '')) {
        return wayTo(asked, 'lorryReceipts')
      }
      const party = theParty({ ...who, found: who.found.filter((one) => one.party.type !== other) })
      // Its payout is written down with the commission that it has kept.
      if (action === 'payment' && party && appBehind(asked.shop, party.id)) {
        return wayTo(asked, 'restaurantSetup')
      }
      const amountPaise = amountSaid(asked)
      const isOwed = action === 'payment' && party && asked.can('payments.read')
      const isTold = isOwed && seesParty(asked.shop)(party.id)
      const balancePaise = isTold ? owedInAllBy(asked.shop, party.id) : null
      const name = party?.party.displayName ?? ''
      const text = !party
        ? (openParty(asked, who) ?? say(asked, 'sayWho'))
        : amountPaise === null
          ? say(asked, 'sayAmount')
          : `${say(asked, told, name, rupeeDigits(amountPaise))} ${say(asked, 'check')}`
      const paidBy = paidByIn(asked.said) ?? null
      if (action === 'pay_supplier' && party && paysLabour(asked, party.id, amountPaise)) {
        const cost = { what: spentOn(asked) ?? '', amountPaise, paidBy, vehicleNo: null }
        const whose = { party: { name }, spokenParty: null, siteId: siteIn(asked).siteId }
        return propose(asked, text, { action: 'expense', expense: { ...cost, ...whose } })
      }
      return propose(asked, text, {
        action,
        party: partyRef(party),
        spokenParty: spokenOf(who),
        amountPaise,
        ...(action === 'payment' ? { balancePaise } : { isAdvance: saysAny(asked.said, AHEAD) }),
        paidBy,
      })
    },
  }
}

export const payment = paid('payment')
export const paySupplier = paid('pay_supplier')

/** What a driver pays on the road he settles with his trip. */
const ON_THE_ROAD = wordSet('khana lunch pani toll parking')

/** What a cost is for, as the shop's own list calls it; null where the words know no such cost. */
export function spentOn({ shop, appLang, said, names }: Asked): string | null {
  // Sagar Tea Stall is no tea.
  const { found, spoken } = partyOf(said, names)
  const party = new Set(found.length > 0 ? spoken?.split(' ').map(soundOf) : [])
  const sounds = new Set(said.words.map(({ sound }) => sound).filter((one) => !party.has(one)))
  const labels = costsIn(sounds)
  if (labels.length === 0) return null
  const { industryType, tradeSections } = businessOf(shop)
  const { expenseCategories } = profileFor(industryType, tradeSections)
  // Toll has a category of its own at a transporter's alone.
  const inList = (label: string) => expenseCategories.find(([english]) => english === label)
  const listed = inList(labels.find(inList) ?? '')
  return listed?.[appLang === 'hi' ? 1 : appLang === 'gu' ? 2 : 0] ?? labels[0]!
}

/** "GST bhara 5400", "paid GST 5400"; "500 gst ke saath diye" is a cost with its tax. */
export const paysGst = heard('gst( #)? G|G gst')

/** Of "ghar kharch" and "GST bhara" no word is a name: neither what the owner takes home nor tax is a cost. */
const notNamed = (said: Said): string =>
  said.has('ownUse') ? 'Personal' : paysGst(said) ? 'GST payment' : ''

export const expense: Work = {
  action: 'expense',
  boxes: ['finance.write'],
  prepare: (asked) => {
    const { names } = asked
    const { siteId, said } = siteIn(asked)
    const isTax = paysGst(said)
    // The month that a tax is for is nobody's name.
    const runs = runsOf(said).filter(
      ({ words }) => !isTax || !words.every((word) => monthIn(word) !== undefined),
    )
    const whom = runs.filter(({ part }) => part === 'to')
    const who = partyOf(said, names, 'any', whom)
    // Whoever it was spent for got none of it.
    const isPaid = !isForTheirSake(said)
    const party = isPaid ? theParty(who) : null
    const named = runs.map(({ words }) => textOf(words)).filter((text) => text !== who.spoken)
    const amountPaise = amountSaid({ ...asked, said })
    const what = spentOn({ ...asked, said })
    // A driver on the road settles what he was given with his trip.
    const mayBeForTrip = !what || saysAny(said, ON_THE_ROAD)
    const isForTrip = mayBeForTrip && isDriverOut(asked.shop, said, who.spoken ?? named.join(' '))
    if (isForTrip) return wayTo(asked, 'lorryReceipts')
    return propose(asked, say(asked, amountPaise === null ? 'sayAmount' : 'check'), {
      action: 'expense',
      expense: {
        amountPaise,
        what: what ?? (named.join(' ') || notNamed(said)),
        party: party && { name: party.party.displayName },
        spokenParty: party || !isPaid ? null : who.spoken,
        paidBy: paidByIn(said) ?? null,
        vehicleNo: said.facts.vehicle,
        siteId,
      },
    })
  },
}

import { rupeeDigits } from '#/assistant/rules/rupees'
import type { PreparedOf } from '#/assistant/rules/preparedAction'
import { profileFor } from '#/trade/rules/profileFor'
import { businessOf } from '../../business'
import { owedInAllBy } from '../../figures/owedInAll'
import { type Asked, drafting, partyRef, propose, say, type Work } from '../Asked'
import { moneyCheck } from '../checks'
import { soundsIn } from '../names/NameBook'
import { amountIn } from '../read/amounts'
import { paiseIn, textIn } from '../read/openFields'
import { partyOf, type SaidParty, spokenOf, theParty } from '../read/party'
import { type Run, runsOf, textOf } from '../read/runs'
import { soundOf } from '../words/sound'
import { openParty } from './openParty'
import { goodsIn } from './trading'

/**
 * Whether money went out. "Gita ne diye" gave it, "Gita ko diye" got it; "paid Gita" says the same in English, where
 * the verb stands in front. Where nothing tells, a supplier is paid and a customer pays.
 */
function isPaidOut(
  { said }: Asked,
  { part, found, rest }: SaidParty,
  runs: readonly Run[],
): boolean {
  if (part === 'agent' || part === 'from') return false
  const isTaken = said.words.some(
    ({ means, isName }) => !isName && means.has('received') && !means.has('gave'),
  )
  if (isTaken) return false
  if (part === 'to') return true
  const who = runs.find((run) => !rest.includes(run))
  const verb = said.words.findIndex(({ text }) => /^(pay|paid|give|gave)$/i.test(text))
  if (who && verb >= 0) return verb < who.at
  return found.length > 0 && found.every(({ party }) => party.type === 'VENDOR')
}

const hasMoney = (asked: Asked): boolean =>
  amountIn(asked.said) !== null && goodsIn(asked).length === 0

function moneyMoved(asked: Asked): { who: SaidParty; isOut: boolean } {
  const runs = runsOf(asked.said)
  const anybody = partyOf(asked.said, asked.names, 'any', runs)
  const isOut = isPaidOut(asked, anybody, runs)
  return { who: partyOf(asked.said, asked.names, isOut ? 'supplier' : 'customer', runs), isOut }
}

const isMoneyMove = (asked: Asked): boolean =>
  asked.said.has('payment', 'received', 'gave', 'pay') &&
  (hasMoney(asked) || moneyMoved(asked).who.found.length > 0) &&
  goodsIn(asked).length === 0

export const payment: Work = {
  action: 'payment',
  boxes: ['payments.write'],
  fits: (asked) => isMoneyMove(asked) && !moneyMoved(asked).isOut,
  prepare: (asked) => {
    const { who } = moneyMoved(asked)
    const party = theParty(who)
    const amountPaise = amountIn(asked.said)
    const balancePaise =
      party && asked.can('payments.read') ? owedInAllBy(asked.shop, party.id) : null
    const prepared: PreparedOf<'payment'> = {
      action: 'payment',
      need: [],
      checks: moneyCheck(
        'amount',
        party?.party.displayName ?? '',
        amountPaise,
        balancePaise,
      ).filter(
        // A part of what is owed is as usual as all of it.
        ({ value, typical }) => Number(value) > Number(typical),
      ),
      party: partyRef(party),
      spokenParty: spokenOf(who),
      amountPaise,
      balancePaise,
    }
    return propose(asked, prepared, toldOf(asked, who, amountPaise, 'received'))
  },
}

export const paySupplier: Work = drafting<{
  party: string | undefined
  amountPaise: number | undefined
}>({
  action: 'pay_supplier',
  boxes: ['purchases.write'],
  fits: (asked) => isMoneyMove(asked) && moneyMoved(asked).isOut,
  read: (asked) => ({
    party: moneyMoved(asked).who.spoken ?? undefined,
    amountPaise: amountIn(asked.said) ?? undefined,
  }),
  opened: (fields) => ({ party: textIn(fields, 'party'), amountPaise: paiseIn(fields, 'amount') }),
  about: ({ party }) => party,
  build: (asked, { party: spoken = null, amountPaise = null }) => {
    const all = spoken ? asked.names.parties.find(soundsIn(spoken)) : []
    const suppliers = all.filter(({ party }) => party.type !== 'CUSTOMER')
    // Whoever only buys here has no bills to be paid.
    const who = { found: suppliers, spoken, part: null, rest: [] }
    const prepared: PreparedOf<'pay_supplier'> = {
      action: 'pay_supplier',
      need: [],
      checks: [],
      party: partyRef(theParty(who)),
      spokenParty: spokenOf(who),
      amountPaise,
    }
    const [buyer] = suppliers.length === 0 ? all : []
    const told = buyer
      ? say(asked, 'notSupplier', buyer.party.displayName)
      : toldOf(asked, who, amountPaise, 'paid')
    return propose(asked, prepared, told)
  },
})

function toldOf(
  asked: Asked,
  who: SaidParty,
  paise: number | null,
  key: 'received' | 'paid',
): string {
  const party = theParty(who)
  if (!party) return openParty(asked, who) ?? say(asked, 'sayWho')
  return paise === null
    ? say(asked, 'sayAmount')
    : say(asked, key, party.party.displayName, rupeeDigits(paise))
}

/** What people say for what a shop spends on; the label that its own list has for it comes first. */
const SPENT_ON: Readonly<Record<string, string>> = {
  Rent: 'rent kiraya bhadu bhada kiraye',
  Electricity: 'electricity bijli vijli light lait',
  Salaries: 'salary salaries tankhwah tankha pagar vetan pagaar wages',
  Transport: 'transport tempo rickshaw auto gaadi bhaada',
  Packaging: 'packaging packing',
  Repairs: 'repair repairs marammat riper',
  'Tea & snacks': 'tea chai cha nashta nasto snacks',
  'Phone & internet': 'internet recharge wifi broadband',
  'Loading / labour': 'labour majdoori majuri hamali loading',
  'Diesel / petrol': 'diesel petrol dijhal',
}

function spentOn({ shop, appLang, said, names }: Asked): string | null {
  // Sagar Tea Stall is no tea.
  const { found, spoken } = partyOf(said, names)
  const party = new Set(found.length > 0 ? spoken?.split(' ').map(soundOf) : [])
  const sounds = new Set(said.words.map(({ sound }) => sound).filter((one) => !party.has(one)))
  const label = Object.keys(SPENT_ON).find((name) =>
    SPENT_ON[name]?.split(' ').some((word) => sounds.has(soundOf(word))),
  )
  if (!label) return null
  const { industryType, tradeSections } = businessOf(shop)
  const listed = profileFor(industryType, tradeSections).expenseCategories.find(
    ([english]) => english === label,
  )
  return listed?.[appLang === 'hi' ? 1 : appLang === 'gu' ? 2 : 0] ?? label
}

export const expense: Work = {
  action: 'expense',
  boxes: ['finance.write'],
  fits: (asked) => {
    const { said } = asked
    if (said.has('expense')) return true
    if (spentOn(asked) === null || amountIn(said) === null) return false
    // "Diesel 500" says it all; "chai 500" may be sold here.
    const isAlone = runsOf(said).length <= 1 && goodsIn(asked).length === 0
    const isSpent = said.has('gave', 'payment', 'bill') || isAlone
    return isSpent && !said.words.some(({ unit }) => unit)
  },
  prepare: (asked) => {
    const { said, names } = asked
    const runs = runsOf(said)
    const whom = runs.filter(({ part }) => part === 'to')
    const who = partyOf(said, names, 'any', whom)
    const party = theParty(who)
    const what = spentOn(asked)
    const named = runs.filter(({ words }) => textOf(words) !== who.spoken)
    const amountPaise = amountIn(said)
    const prepared: PreparedOf<'expense'> = {
      action: 'expense',
      need: [],
      checks: [],
      expense: {
        amountPaise,
        what: what ?? named.map(({ words }) => textOf(words)).join(' '),
        party: party && { name: party.party.displayName },
        spokenParty: party ? null : who.spoken,
      },
    }
    return propose(asked, prepared, say(asked, amountPaise === null ? 'sayAmount' : 'check'))
  },
}

import { rupeeDigits } from '#/assistant/rules/rupees'
import type { PreparedOf } from '#/assistant/rules/preparedAction'
import { profileFor } from '#/trade/rules/profileFor'
import { businessOf } from '../../business'
import { owedInAllBy } from '../../figures/owedInAll'
import { type Asked, drafting, partyRef, propose, say, type Work } from '../Asked'
import { moneyCheck } from '../checks'
import { soundsIn } from '../names/NameBook'
import { amountIn } from '../read/amounts'
import { isErrand } from '../read/errand'
import { mentionsIn } from '../read/mentions'
import { paiseIn, textIn } from '../read/openFields'
import { paidByIn, WAYS_PAID } from '../read/paidBy'
import { nameOf, partyOf, type SaidParty, spokenOf, theParty } from '../read/party'
import { runsOf, textOf } from '../read/runs'
import { soundOf } from '../words/sound'
import { openParty } from './openParty'

const amountSaid = ({ said, names }: Asked): number | null =>
  amountIn(said, mentionsIn(said, names, 'party'))

export const payment: Work = {
  action: 'payment',
  boxes: ['payments.write'],
  prepare: (asked) => {
    const who = partyOf(asked.said, asked.names, 'customer', undefined, true)
    const party = theParty(who)
    const amountPaise = amountSaid(asked)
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
      paidBy: paidByIn(asked.said) ?? null,
    }
    return propose(asked, prepared, toldOf(asked, who, amountPaise, 'received'))
  },
}

export const paySupplier: Work = drafting<{
  party: string | undefined
  amountPaise: number | undefined
  paidBy: string | undefined
}>({
  action: 'pay_supplier',
  boxes: ['purchases.write'],
  read: (asked) => ({
    party: nameOf(partyOf(asked.said, asked.names, 'supplier', undefined, true)),
    amountPaise: amountSaid(asked) ?? undefined,
    paidBy: paidByIn(asked.said),
  }),
  opened: (fields) => ({
    party: textIn(fields, 'party'),
    amountPaise: paiseIn(fields, 'amount'),
    paidBy: textIn(fields, 'paidBy'),
  }),
  about: ({ party }) => party,
  build: (asked, { party: spoken = null, amountPaise = null, paidBy }) => {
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
      paidBy: WAYS_PAID.find((way) => way === paidBy) ?? null,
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
  prepare: (asked) => {
    const { said, names } = asked
    const runs = runsOf(said)
    const whom = runs.filter(({ part }) => part === 'to')
    const who = partyOf(said, names, 'any', whom)
    // Whoever it was spent for got none of it.
    const isPaid = !isErrand(said, who)
    const party = isPaid ? theParty(who) : null
    const what = spentOn(asked)
    const named = runs.filter(({ words }) => textOf(words) !== who.spoken)
    const amountPaise = amountSaid(asked)
    const prepared: PreparedOf<'expense'> = {
      action: 'expense',
      need: [],
      checks: [],
      expense: {
        amountPaise,
        what: what ?? named.map(({ words }) => textOf(words)).join(' '),
        party: party && { name: party.party.displayName },
        spokenParty: party || !isPaid ? null : who.spoken,
        paidBy: paidByIn(said) ?? null,
      },
    }
    return propose(asked, prepared, say(asked, amountPaise === null ? 'sayAmount' : 'check'))
  },
}

import type { GuideFigures, GuideReply } from '#/assistant/rules/guideReply'
import { rupeeDigits } from '#/assistant/rules/rupees'
import { bills } from '../bills/bills'
import { figuresOf } from '../figures/figures'
import { owedInAll, owedInAllBy } from '../figures/owedInAll'
import { monthOf } from '../figures/periods'
import { contacts } from '../parties'
import { payablesBySupplier } from '../purchases/payables'
import { onHandOf, signedQuantity } from '../stock'
import { answer, type Asked, cannot, say } from './Asked'
import type { KnownItem } from './names/shopNames'
import { openParty } from './prepare/openParty'
import { partyOf, type SaidParty } from './read/party'
import { runsOf, soundsOf, textOf } from './read/runs'
import { soundOf } from './words/sound'

const ASKING = new Set(
  `kitna kitni kitne ketla ketlu ketli ketlo kaun kon kone kis kisne kisko kiska kiske kisse kya shu how what who whom
   whose much many batao batavo bataiye dikhao kaunsa show tell total kul konu koni konna`
    .split(/\s+/)
    .map(soundOf),
)
const WHO = new Set(
  'kaun kon kone kis kisne kisko kiska kiske kisse who whom whose konu koni konna'
    .split(' ')
    .map(soundOf),
)
const TO_GIVE = new Set(
  'dena dene deni dvana devana aapvana apvana payable'.split(' ').map(soundOf),
)

const hasSound = ({ said }: Asked, sounds: ReadonlySet<string>): boolean =>
  said.words.some(({ sound, isName }) => !isName && sounds.has(sound))

/** A sum that was said makes it work to be done: "Gita ne 200 diye, baaki 73". */
const isQuestion = (asked: Asked): boolean =>
  (hasSound(asked, ASKING) || asked.said.text.endsWith('?')) &&
  !asked.said.words.some(({ isMoney }) => isMoney)

const MOST_DEBTORS = 5

function debtors(asked: Asked): GuideReply {
  const { shop } = asked
  const owing = owedInAll(shop).filter(({ owedPaise }) => owedPaise > 0)
  const totalPaise = owing.reduce((sum, { owedPaise }) => sum + owedPaise, 0)
  const figures: GuideFigures = {
    topic: 'top_debtors',
    totalPaise,
    parties: owing
      .toSorted((a, b) => b.owedPaise - a.owedPaise)
      .slice(0, MOST_DEBTORS)
      .map(({ contactId, owedPaise }) => ({
        contactId,
        name: contacts(shop).find(contactId)?.displayName ?? '',
        balancePaise: owedPaise,
      })),
  }
  return owing.length === 0
    ? answer(asked, say(asked, 'nobodyOwes'))
    : answer(asked, say(asked, 'toCollect', rupeeDigits(totalPaise), owing.length), figures)
}

function balanceOf(asked: Asked, who: SaidParty): GuideReply {
  const [first] = who.found
  if (!first || who.found.length > 1) {
    const notFound: GuideFigures = { topic: 'party_balance', found: false, balancePaise: null }
    return answer(asked, openParty(asked, who) ?? say(asked, 'sayWho'), notFound)
  }
  const { displayName, type } = first.party
  const isPayable = type === 'VENDOR' || (type === 'BOTH' && hasSound(asked, TO_GIVE))
  if (isPayable) {
    if (!asked.can('purchases.read')) return cannot(asked, 'notAllowed')
    const owed = payablesBySupplier(asked.shop).items.find(
      ({ contactId }) => contactId === first.id,
    )
    const balancePaise = owed?.payablePaise ?? 0
    return answer(
      asked,
      balancePaise > 0
        ? say(asked, 'youOwe', displayName, rupeeDigits(balancePaise))
        : say(asked, 'youOweNothing', displayName),
      { topic: 'party_balance', found: true, balancePaise },
    )
  }
  if (!asked.can('payments.read')) return cannot(asked, 'notAllowed')
  const balancePaise = owedInAllBy(asked.shop, first.id)
  return answer(
    asked,
    balancePaise > 0
      ? say(asked, 'owes', displayName, rupeeDigits(balancePaise))
      : say(asked, 'owesNothing', displayName),
    { topic: 'party_balance', found: true, balancePaise },
  )
}

/** "Uska kitna baaki?" is asked beside a bill: of its customer. */
function partyOnShow({ shop, invoiceId, names }: Asked): SaidParty | null {
  const contactId = invoiceId && bills(shop).find(invoiceId)?.contactId
  const party = contactId ? contacts(shop).find(contactId) : null
  return party && names.parties.hasWord(soundOf(party.displayName.split(' ')[0] ?? ''))
    ? {
        found: [{ id: party.id, names: [party.displayName], party }],
        spoken: party.displayName,
        part: null,
        rest: [],
      }
    : null
}

function stockOf(asked: Asked, found: readonly KnownItem[], spoken: string): GuideReply {
  const [item] = found
  if (!item || found.length > 1) {
    const names = found.slice(0, 4).map(({ name }) => name)
    const text = item
      ? say(asked, 'whichParty', spoken, names.join(', '))
      : say(asked, 'noItem', spoken)
    return answer(asked, text, { topic: 'item_stock', found: false, quantity: null, item: null })
  }
  const quantity = signedQuantity(onHandOf(asked.shop, item.id))
  const told = `${quantity} ${item.unit ?? ''}`.trim()
  return answer(asked, say(asked, 'inStock', item.name, told), {
    topic: 'item_stock',
    found: true,
    quantity,
    item: { unit: item.unit },
  })
}

/** The five figures that the guide tells. Null where the question asks for none of them. */
export function figuresFor(asked: Asked): GuideReply | null {
  if (!isQuestion(asked)) return null
  const { said, shop, can, today, names } = asked
  const runs = runsOf(said)
  const isWhose = hasSound(asked, WHO)
  const who = partyOf(said, names, 'any', runs)
  const isOwed = said.has('owed')
  const isStranger = runs.some(
    ({ words }) => names.items.find(soundsOf(words)).length === 0 && who.found.length === 0,
  )
  if (isOwed && isWhose && !isStranger && who.found.length === 0) {
    return can('payments.read') ? debtors(asked) : cannot(asked, 'notAllowed')
  }
  const goods = runs.map((run) => ({ run, found: names.items.find(soundsOf(run.words)) }))
  const meant = goods.find(({ found }) => found.length > 0)
  if (said.has('stock') && meant && !(isOwed && who.found.length > 0 && who.part)) {
    return can('inventory.read')
      ? stockOf(asked, meant.found, textOf(meant.run.words))
      : cannot(asked, 'notAllowed')
  }
  if (said.has('sales') && who.found.length === 0 && !meant) {
    if (!can('billing.read') || !can('payments.read')) return cannot(asked, 'notAllowed')
    if (said.has('month')) {
      const { salesPaise } = figuresOf(shop, monthOf(today))
      return answer(asked, say(asked, 'soldThisMonth', rupeeDigits(salesPaise)), {
        topic: 'sales_month',
        salesPaise,
      })
    }
    const { salesPaise, billCount } = figuresOf(shop, { from: today, to: today })
    return answer(asked, say(asked, 'soldToday', rupeeDigits(salesPaise), billCount), {
      topic: 'sales_today',
      salesPaise,
      bills: billCount,
    })
  }
  if (!isOwed && !hasSound(asked, TO_GIVE)) return null
  if (!can('contacts.read')) return cannot(asked, 'notAllowed')
  if (who.spoken !== null) return balanceOf(asked, who)
  const [stranger] = runs
  if (isStranger && stranger) {
    return balanceOf(asked, { ...who, spoken: textOf(stranger.words) })
  }
  const onShow = said.has('their') ? partyOnShow(asked) : null
  if (onShow) return balanceOf(asked, onShow)
  if (said.has('their')) return answer(asked, say(asked, 'sayWho'))
  return can('payments.read') ? debtors(asked) : cannot(asked, 'notAllowed')
}

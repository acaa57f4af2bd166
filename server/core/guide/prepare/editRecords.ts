/*
 * Prepares changes to a party or to an item and shows them beside the values of now. read
 * separates the name of the record from the new values, opened brings back those of the open card,
 * and build finds the record, checks the sums and proposes with what is still needed. For items
 * most of the work lies in the price: whether it is for selling or buying, which of two sums is
 * the old one, and for how much of the goods it was said. What an item cost to buy is kept from
 * members without the right to reports.
 */
import { inItemsUnit, packSaid } from '#/assistant/rules/inItemsUnit'
import type { ContactFields, ItemFields } from '#/assistant/rules/preparedAction'
import { rupeeDigits } from '#/assistant/rules/rupees'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import { stateName } from '#/masters/parties/rules/states'
import type { Contact } from '../../parties/parties'
import { type Asked, drafting, propose, say, type Work } from '../Asked'
import { moneyCheck, oddPrice } from '../checks'
import { HONOURS, soundsIn } from '../names/NameBook'
import { itemNamed, partyNamed, type Resolved } from '../read/byName'
import {
  asName,
  CONTACT_WORDS,
  contactFields,
  itemFields,
  namedAfter,
  newName,
} from '../read/fields'
import { contactIn, fieldsIn, itemIn, textIn } from '../read/openFields'
import { directionIn, newPrice, withoutOldPrice } from '../read/newPrice'
import { nameOf, type SaidParty, whoIn } from '../read/party'
import { isOfName } from '../read/strangers'
import { isGoods, mentionsIn } from '../read/mentions'
import { runsOf, textOf } from '../read/runs'
import type { KnownItem, ShopNames } from '../names/shopNames'
import { type Said, withWords, type Word } from '../words/said'
import { unitInForms, unitWord } from '../words/units'

/** The same fields as they are now. */
function only<Fields extends object>(now: Fields, changes: Fields): Fields {
  // Only the names that occur in the changes are kept, so that old and new stand side by side on
  // the card and nothing else is shown.
  return Object.fromEntries(Object.entries(now).filter(([name]) => name in changes)) as Fields
}

function fieldsNow(party: Contact): ContactFields {
  const address = isValueObject(party.billingAddress) ? party.billingAddress : {}
  // The address is stored loosely: a part that is missing or is no text counts as null.
  const part = (name: string) => (typeof address[name] === 'string' ? address[name] : null)
  return {
    name: party.displayName,
    phone: party.phone ?? null,
    gstin: party.gstin ?? null,
    email: party.email ?? null,
    address: part('line1'),
    city: part('city'),
    pincode: part('pincode'),
    state: stateName(party.stateCode) || part('state'),
    creditLimitPaise: party.creditLimitPaise ?? null,
    creditDays: party.paymentTermsDays ?? null,
  }
}

/** "Sunita Verma phone 98980…" is not Sunita Sharma's, but "Sunita ben" and her whole name with more behind it are. */
function whoseName({ said }: Asked, who: SaidParty): string | undefined {
  const { place, found, spoken } = who
  const behind = place && said.words[place.end]
  // The name is whole if at least as many words were said as one of the names has. What follows is
  // then something else, not a surname.
  const isWhole = found.some(({ names }) =>
    names.some((name) => soundsIn(name).length <= place!.end - place!.at),
  )
  // In "Sunita Verma phone…" only "Sunita" was found, for Sunita Sharma. "Verma" follows without a
  // break, is no honour such as "ben" and no part of her names, so "Sunita Verma" is passed on as
  // the name. Each condition spares a case in which the next word does not change who is meant.
  const isSurname =
    found.length === 1 &&
    !isWhole &&
    who.rest.some(({ at }) => at === place?.end) &&
    behind?.isNew === false &&
    !HONOURS.has(behind.sound) &&
    !found[0]!.names.some((name) => isOfName(behind, name))
  return isSurname ? `${spoken} ${behind.text}` : nameOf(who)
}

export const editParty: Work = drafting<{ target?: string | undefined; contact: ContactFields }>({
  action: 'edit_party',
  boxes: ['contacts.edit'],
  read: (asked, isMore) => {
    const { said } = asked
    const who = whoIn(asked)
    const isField = said.has(...CONTACT_WORDS, 'name')
    const name = said.has('name') ? newName(said) : null
    // The new name may itself turn up among the remaining runs; it is taken out so that it is not
    // read as a city or state.
    const others = who.rest.filter(({ words }) => textOf(words) !== name)
    // A follow-up such as "phone 98980…" without a name is about the party on the card, so the
    // target stays undefined.
    const target = isMore && isField && who.part === null ? undefined : whoseName(asked, who)
    // A follow-up with neither a field word nor a known name is taken as the answer to who is
    // meant.
    return {
      target: target ?? (isMore && !isField ? runText(said) : undefined),
      contact: {
        ...contactFields(said, said.has('city', 'state') ? others : []),
        ...(name && { name: asName(name) }),
      },
    }
  },
  opened: (fields) => ({
    target: textIn(fields, 'target'),
    contact: contactIn(fieldsIn(fields, 'contact')),
  }),
  about: ({ target }) => target,
  build: (asked, { target, contact }) => {
    const { one, ask } = partyNamed(asked, target)
    // An empty change still gives a card: it needs "changes", and the member is asked what to
    // change.
    const isEmpty = Object.keys(contact).length === 0
    const { displayName = '', creditLimitPaise: limit } = one?.party ?? {}
    return propose(asked, ask ?? say(asked, isEmpty ? 'sayChange' : 'check'), {
      action: 'edit_party',
      need: [...(one ? [] : ['target']), ...(isEmpty ? ['changes'] : [])],
      checks: moneyCheck('creditLimit', displayName, contact.creditLimitPaise, limit),
      target: one && { id: one.id, name: one.party.displayName },
      spokenTarget: target ?? null,
      changes: contact,
      before: one && only(fieldsNow(one.party), contact),
    })
  },
})

/** The goods or services that are named, by the name under which they are found again. */
const itemsSaid = (said: Said, names: ShopNames) =>
  mentionsIn(said, names)
    .filter(isGoods)
    .map(({ at, end, found }) => {
      // One find goes on by its own name, so that build finds the same item again; several go on
      // as spoken, so that build can ask which.
      const spoken = textOf(said.words.slice(at, end))
      return { at, end, found, spoken: found.length === 1 ? found[0]!.name : spoken }
    })

const runText = (said: Said): string | undefined => {
  const [run] = runsOf(said)
  return run && textOf(run.words)
}

type PriceField = 'sellingPricePaise' | 'purchasePricePaise'

/**
 * Several finds have no common price, so there is none to compare with or to add to.
 */
const priceOfOne = (found: readonly KnownItem[] = [], field: PriceField) =>
  found.length === 1 ? found[0]?.item[field] : undefined

/**
 * A number with a unit is a quantity, not money.
 */
const isSum = ({ millis, unit }: Word): boolean => millis !== undefined && !unit

/** "Purchase rate 72 se 75" tells one price, the old one first; "cost 72 price 95" tells two. */
function isOfCostAlone(said: Said): boolean {
  // The places of the sums among the words. With two of them, the word behind the first decides:
  // in "72 se 75" it is "se", so both belong to the cost; in "cost 72 price 95" it is "price", so
  // the second is a price of its own.
  const [first, ...others] = said.words.flatMap((word, at) => (isSum(word) ? [at] : []))
  const isOld = /^(?:se|thi|to|k[aei]|n[aeiou])$/.test(said.words[(first ?? 0) + 1]?.sound ?? '')
  return (
    said.has('cost') && !said.has('mrp') && (others.length === 0 || (others.length === 1 && isOld))
  )
}

/** "Aadha litre 32 karo" is 64 a litre; the price of a box says nothing of a piece. */
function ofOne(
  { words }: Said,
  unit: string | null | undefined,
  paise: number | null | undefined,
  [one, ...others]: readonly KnownItem[] = [],
): number | null {
  // Without a unit, for a service, or with no single item to go by, the sum is taken as it was
  // said.
  if (!paise || !unit || !one || one.isService || others.length > 0) return paise ?? null
  // A unit said without a number means one of it, which is 1000 thousandths. Half a litre is 500,
  // so 3200 paise divided by 0.5 gives 6400 a litre.
  const millis = words.find((word) => word.unit)?.millis ?? 1000
  const pack = packSaid(one.item, unitWord(unit))
  const isPack = pack !== undefined && pack.factor !== '1'
  // A pack of more than one gives no count, and so no price: null keeps the price out of the
  // changes.
  const count = isPack ? null : inItemsUnit(String(millis / 1000), unitWord(unit), one.item)
  return count && Number(count) > 0 ? Math.round(paise / Number(count)) : null
}

/** "2 rupaye aur badhao" is said of the price on the open card, or else of what its item costs now. */
function priceOnCard(asked: Asked, field: PriceField): number | null | undefined {
  const { fields = {} } = asked.pending ?? {}
  const onCard = itemIn(fieldsIn(fields, 'item'))[field]
  // The card goes first, so that a second "2 more" adds to the price just proposed and not to the
  // stored one.
  return onCard ?? goodsNamed(asked, textIn(fields, 'target')).one?.item[field]
}

/** Goods of that name, or else work. */
function goodsNamed(asked: Asked, target: string | undefined): Resolved<KnownItem> {
  const goods = itemNamed(asked, target)
  // Services are searched only if no single item was found. If they give no clear answer either,
  // the question about the goods is the one that stays.
  const work = goods.one ? null : itemNamed(asked, target, asked.names.services)
  return work?.one ? work : goods
}

export const editItem: Work = drafting<{ target?: string | undefined; item: ItemFields }>({
  action: 'edit_item',
  boxes: ['catalog.write'],
  read: (asked, isMore) => {
    const { said, names } = asked
    const [goods] = itemsSaid(said, names)
    const name = said.has('name') ? namedAfter(said, 'name') : null
    // "3 BHK price now 58 lakh": the 3 is part of its name.
    const isOther = (_: unknown, at: number) => !goods || at < goods.at || at >= goods.end
    // The words of the item's name are left out before any sum is read.
    const told = { ...said, words: said.words.filter(isOther) }
    const isCost = isOfCostAlone(told)
    const field = isCost ? 'purchasePricePaise' : 'sellingPricePaise'
    // What it cost until now is not told to everybody.
    const isHidden = isCost && !asked.can('reports.read')
    // A follow-up that names no goods starts from the card, and else from the item named. For a
    // hidden cost the price is dropped on the next line, so that no reply can give it away.
    const usual = isMore && !goods ? priceOnCard(asked, field) : priceOfOne(goods?.found, field)
    const before = isHidden ? undefined : usual
    // Without the cost word, itemFields reads the sum as the ordinary price; below it is stored
    // under the field that was really meant.
    const all = isCost
      ? withWords(
          told,
          told.words.filter(({ means }) => !means.has('cost')),
        )
      : told
    // The old price must go before the fields are read, or "72 se 75" could give 72 as the new
    // one.
    const others = withoutOldPrice(all, before)
    const { unit, sellingPricePaise, ...fields } = itemFields(others)
    const paise = ofOne(others, unit, sellingPricePaise, goods?.found)
    // The price of before goes in as well, because a raise or a cut can only be worked out from
    // it.
    const price = newPrice(others, paise, before)
    return {
      target: goods ? goods.spoken : isMore ? undefined : runText(said),
      item: {
        ...fields,
        ...(price !== null && { [field]: price }),
        // "65 rupaye kilo" tells the price; the unit stays what it is.
        ...((said.has('unit') || isMore) && unit && { unit: unitInForms(unit) }),
        ...(name && name !== goods?.spoken && { name: asName(name) }),
      },
    }
  },
  opened: (fields) => ({
    target: textIn(fields, 'target'),
    item: itemIn(fieldsIn(fields, 'item')),
  }),
  about: ({ target }) => target,
  build: (asked, { target, item }) => {
    const { one, ask } = goodsNamed(asked, target)
    const isEmpty = Object.keys(item).length === 0
    const now = one?.item
    // For a member without the right to reports the purchase price is null here, also when it is
    // the very field that changes.
    const before: ItemFields = {
      name: one?.name ?? null,
      sellingPricePaise: now?.sellingPricePaise ?? null,
      unit: now?.unit ?? null,
      hsnCode: now?.hsnCode ?? null,
      purchasePricePaise: asked.can('reports.read') ? (now?.purchasePricePaise ?? null) : null,
      mrpPaise: now?.mrpPaise ?? null,
    }
    const name = one?.name ?? ''
    const checks = moneyCheck('price', name, item.sellingPricePaise, before.sellingPricePaise)
    // "What is the rate" brings no change but speaks of the price; the reply then tells the price
    // of now and asks for the new one.
    const isPrice = asked.said.has('at') || directionIn(asked.said) !== 0
    const told =
      isEmpty && now?.sellingPricePaise && isPrice
        ? say(asked, 'newPrice', name, rupeeDigits(now.sellingPricePaise))
        : say(asked, isEmpty ? 'sayChange' : 'check')
    // The order matters: first which item is meant, then a price that looks odd, and only then the
    // usual reply.
    return propose(asked, ask ?? oddPrice(asked, checks) ?? told, {
      action: 'edit_item',
      need: [...(one ? [] : ['target']), ...(isEmpty ? ['changes'] : [])],
      checks,
      target: one && { id: one.id, name: one.name },
      ...(one?.isService && { isService: true }),
      spokenTarget: target ?? null,
      changes: item,
      before: one && only(before, item),
    })
  },
})

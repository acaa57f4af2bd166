import type { ContactFields, ItemFields, PreparedOf } from '#/assistant/rules/preparedAction'
import { rupeeDigits } from '#/assistant/rules/rupees'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import { stateName } from '#/masters/parties/rules/states'
import type { Contact } from '../../parties'
import { drafting, propose, say, type Work } from '../Asked'
import { moneyCheck } from '../checks'
import { numberNear } from '../read/amounts'
import { itemNamed, partyNamed } from '../read/byName'
import { asName, contactFields, itemFields, namedAfter } from '../read/fields'
import { contactIn, fieldsIn, itemIn, textIn } from '../read/openFields'
import { changedPrice, oneNumber } from '../read/oneNumber'
import { partyOf } from '../read/party'
import { runsOf, soundsOf, textOf } from '../read/runs'
import type { Said } from '../words/said'
import { goodsIn } from './trading'

/** The same fields as they are now. */
function only<Fields extends object>(now: Fields, changes: Fields): Fields {
  return Object.fromEntries(Object.entries(now).filter(([name]) => name in changes)) as Fields
}

function fieldsNow(party: Contact): ContactFields {
  const address = isValueObject(party.billingAddress) ? party.billingAddress : {}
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

/** "Edit Ramesh" does not say yet what of him. */
const isBareEdit = (said: Said): boolean =>
  said.words.length <= 3 && said.has('change') && !said.has('make')

const PARTY_FIELDS = [
  'phone',
  'email',
  'address',
  'city',
  'pincode',
  'state',
  'gstin',
  'limit',
  'name',
] as const

export const editParty: Work = drafting<{ target?: string | undefined; contact: ContactFields }>({
  action: 'edit_party',
  boxes: ['contacts.edit'],
  fits: (asked) => {
    const { said, names } = asked
    const { phone, gstin, email } = said.facts
    const isChange = said.has(...PARTY_FIELDS) || Boolean(phone ?? gstin ?? email)
    const isWork = said.has('change', 'make') || Boolean(phone ?? gstin ?? email)
    if (
      !(isChange || isBareEdit(said)) ||
      !(isWork || numberNear(said, 'limit') !== null) ||
      said.has('my', 'send', 'remind', 'item')
    )
      return false
    return partyOf(said, names).found.length > 0
  },
  read: (asked, isMore) => {
    const { said, names } = asked
    const who = partyOf(said, names)
    const isField = said.has(...PARTY_FIELDS)
    const name = said.has('name') ? namedAfter(said, 'name') : null
    const others = who.rest.filter(({ words }) => textOf(words) !== name)
    const target = isMore && isField && who.part === null ? undefined : (who.spoken ?? undefined)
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
    const isEmpty = Object.keys(contact).length === 0
    const prepared: PreparedOf<'edit_party'> = {
      action: 'edit_party',
      need: [...(one ? [] : ['target']), ...(isEmpty ? ['changes'] : [])],
      checks: moneyCheck(
        'creditLimit',
        one?.party.displayName ?? '',
        contact.creditLimitPaise,
        one?.party.creditLimitPaise,
      ),
      target: one && { id: one.id, name: one.party.displayName },
      spokenTarget: target ?? null,
      changes: contact,
      before: one && only(fieldsNow(one.party), contact),
    }
    return propose(asked, prepared, ask ?? say(asked, isEmpty ? 'sayChange' : 'check'))
  },
})

const runText = (said: Said): string | undefined => {
  const [run] = runsOf(said)
  return run && textOf(run.words)
}

const ITEM_FIELDS = ['at', 'mrp', 'cost', 'hsn', 'unit', 'name'] as const

export const editItem: Work = drafting<{ target?: string | undefined; item: ItemFields }>({
  action: 'edit_item',
  boxes: ['catalog.write'],
  fits: (asked) => {
    const { said } = asked
    if (isBareEdit(said)) return goodsIn(asked).length === 1
    const alone = oneNumber(asked)
    if (alone) return alone.pricePaise !== null
    const isTold = said.has('mrp') && goodsIn(asked).length === 1
    const isWork = isTold || said.has('change', 'make')
    if (!said.has(...ITEM_FIELDS) || !isWork || said.has('bill', 'sell')) return false
    if (said.words.some(({ unit }) => unit) || said.has('stock', 'customer', 'supplier'))
      return false
    // A price for what the shop does not have is no other work either.
    const isPriced = said.has('at', 'mrp', 'cost') && runsOf(said).length === 1
    return goodsIn(asked).length === 1 || isPriced
  },
  read: (asked, isMore) => {
    const { said, names } = asked
    const alone = isMore ? null : oneNumber(asked)
    if (alone && alone.pricePaise !== null) {
      return { target: alone.spoken, item: { sellingPricePaise: alone.pricePaise } }
    }
    const goods = runsOf(said).find(({ words }) => names.items.find(soundsOf(words)).length > 0)
    const name = said.has('name') ? namedAfter(said, 'name') : null
    const { unit, ...fields } = itemFields(said)
    // "2 rupaye aur badhao" is said of the price on the open card.
    const open = isMore ? itemIn(fieldsIn(asked.pending?.fields ?? {}, 'item')) : {}
    const price = fields.sellingPricePaise
    return {
      target: goods ? textOf(goods.words) : isMore ? undefined : runText(said),
      item: {
        ...fields,
        ...(price && { sellingPricePaise: changedPrice(said, price, open.sellingPricePaise) }),
        // "65 rupaye kilo" tells the price; the unit stays what it is.
        ...((said.has('unit') || isMore) && unit && { unit }),
        ...(name && (!goods || name !== textOf(goods.words)) && { name: asName(name) }),
      },
    }
  },
  opened: (fields) => ({
    target: textIn(fields, 'target'),
    item: itemIn(fieldsIn(fields, 'item')),
  }),
  about: ({ target }) => target,
  build: (asked, { target, item }) => {
    const { one, ask } = itemNamed(asked, target)
    const isEmpty = Object.keys(item).length === 0
    const now = one?.item
    const before: ItemFields = {
      name: one?.name ?? null,
      sellingPricePaise: now?.sellingPricePaise ?? null,
      unit: now?.unit ?? null,
      hsnCode: now?.hsnCode ?? null,
      purchasePricePaise: asked.can('reports.read') ? (now?.purchasePricePaise ?? null) : null,
      mrpPaise: now?.mrpPaise ?? null,
    }
    const checks = moneyCheck(
      'price',
      one?.name ?? '',
      item.sellingPricePaise,
      before.sellingPricePaise,
    )
    const odd = checks.find(({ unusual }) => unusual)
    const prepared: PreparedOf<'edit_item'> = {
      action: 'edit_item',
      need: [...(one ? [] : ['target']), ...(isEmpty ? ['changes'] : [])],
      checks,
      target: one && { id: one.id, name: one.name },
      spokenTarget: target ?? null,
      changes: item,
      before: one && only(before, item),
    }
    const told = odd
      ? say(
          asked,
          'unusualMoney',
          odd.label,
          rupeeDigits(Number(odd.value)),
          rupeeDigits(Number(odd.typical)),
        )
      : say(asked, isEmpty ? 'sayChange' : 'check')
    return propose(asked, prepared, ask ?? told)
  },
})

/*
 * Turns what was said about the shop's own details, or about how its documents are numbered, into
 * a card that proposes the change. Both works take the same path: fields come from the spoken
 * words through read, or from a card that is already open through opened, and build lays them
 * beside the values that hold now. What was not said stays out of the changes. When nothing to
 * change was said, the card still comes, with 'changes' in its need and a question in place of the
 * request to check.
 */
import { BUSINESS_KEYS } from '#/assistant/rules/guideCan'
import type { BusinessFields } from '#/assistant/rules/preparedAction'
import { present } from '#/billing/present'
import { stateName } from '#/masters/parties/rules/states'
import { businessForm } from '../../business/businessProfile'
import {
  fiscalYearOf,
  isNumberedKind,
  NUMBERED,
  type NumberedKind,
  seriesOf,
} from '../../documents/numbers'
import { type Asked, drafting, propose, say, type Work } from '../Asked'
import { asName, contactFields, newName } from '../read/fields'
import { fieldsIn, textIn } from '../read/openFields'
import { nextNumberIn } from '../read/nextNumber'
import { runsOf } from '../read/runs'
import type { Said } from '../words/said'

/** Those that are there. */
const details = (of: (key: keyof BusinessFields) => string | null | undefined): BusinessFields =>
  Object.fromEntries(BUSINESS_KEYS.map((key) => [key, of(key)]).filter(([, value]) => value))

/**
 * A name is looked for when the word for it was said, and the runs of words are handed over when a
 * city or state was mentioned; otherwise contactFields gets an empty list. A name that is not
 * there becomes null, which details then drops.
 */
function detailsIn(said: Said): BusinessFields {
  const name = said.has('name') ? newName(said) : null
  const fields = contactFields(said, said.has('city', 'state') ? runsOf(said) : [])
  const all = { ...fields, tradeName: name && asName(name) }
  return details((key) => all[key])
}

/**
 * The keys have to be those of BusinessFields, because build looks the old values up by the same
 * key. The state is turned from its code into its name, to stand beside a state given in words.
 */
function detailsNow({ shop }: Asked): BusinessFields {
  const { tradeName, gstin, stateCode, pincode, address } = businessForm(shop)
  return {
    tradeName,
    phone: address.phone ?? null,
    email: address.email ?? null,
    address: address.line1 ?? null,
    city: address.city ?? null,
    pincode: pincode ?? null,
    state: stateName(stateCode),
    gstin,
  }
}

export const editBusiness: Work = drafting<{ business: BusinessFields }>({
  action: 'edit_business',
  boxes: [],
  roles: ['owner', 'admin'],
  read: ({ said }) => ({ business: detailsIn(said) }),
  // Going through details again drops empty boxes, so a detail left blank on the card is no change
  // and does not clear the stored one.
  opened: (fields) => ({
    business: details((key) => textIn(fieldsIn(fields, 'business'), key)),
  }),
  build: (asked, { business }) => {
    const now = detailsNow(asked)
    // Empty values are gone by now, so the keys that are left are the changes. With just a phone
    // said, this is ['phone'], and before holds the old phone alone, or null if there was none.
    const changes = Object.keys(business) as (keyof BusinessFields)[]
    return propose(asked, say(asked, changes.length > 0 ? 'check' : 'sayChange'), {
      action: 'edit_business',
      need: changes.length > 0 ? [] : ['changes'],
      changes: business,
      before: Object.fromEntries(changes.map((key) => [key, now[key] ?? null])),
    })
  },
})

interface SaidNumbers {
  docType: NumberedKind | undefined
  prefix: string | undefined
  next: string | undefined
}

/**
 * The first test that fits wins, so the narrower kinds come before the wider ones. "Purchase
 * order" has both words and must be caught under purchase, or it would end as a sales order;
 * "purchase bill" would likewise end as an invoice if bill were tried first.
 */
function numberedIn(said: Said): NumberedKind | undefined {
  if (said.has('quotation')) return 'quotation'
  if (/credit ?note/i.test(said.text)) return 'credit-note'
  if (/debit ?note/i.test(said.text)) return 'debit-note'
  if (/challan|चालान|ચલણ/iu.test(said.text)) return 'delivery-challan'
  if (/receipt|रसीद|રસીદ|પહોંચ/iu.test(said.text)) return 'receipt'
  if (said.has('purchase')) return said.has('order') ? 'purchase-order' : 'purchase-bill'
  if (said.has('order')) return 'sales-order'
  return said.has('bill') ? 'invoice' : undefined
}

/**
 * After the keyword may come one linking word and a quotation mark, then one to six letters with
 * up to two digits. "Prefix ko inv25" gives inv25, which read turns into INV25; "series INV2025"
 * gives nothing, as the word goes on after two digits.
 */
const PREFIX =
  /(?:prefix|series|प्रीफ़िक्स|प्रीफिक्स|सीरीज़|પ્રીફિક્સ|સિરીઝ)\s*(?:ko|to|is|rakho|karo|banao|=|:)?\s*["“]?([a-z]{1,6}\d{0,2})\b/iu

export const editNumbering: Work = drafting<SaidNumbers>({
  action: 'edit_numbering',
  boxes: [],
  roles: ['owner', 'admin'],
  read: ({ said }) => {
    // Kept as text, like the value an open card sends back, so that build turns both into a number
    // in one place. A zero counts as not said.
    const next = nextNumberIn(said.words)
    return {
      docType: numberedIn(said),
      prefix: PREFIX.exec(said.text)?.[1]?.toUpperCase(),
      next: next ? String(next) : undefined,
    }
  },
  opened: (fields) => {
    // A kind that is absent or unknown falls back to invoice, because build uses it as a key into
    // NUMBERED.
    const docType = textIn(fields, 'docType') ?? 'invoice'
    return {
      docType: isNumberedKind(docType) ? docType : 'invoice',
      prefix: textIn(fields, 'prefix'),
      next: textIn(fields, 'next'),
    }
  },
  about: ({ docType }) => docType,
  build: (asked, { docType = 'invoice', prefix, next }) => {
    const { shop } = asked
    // The series is looked up for the fiscal year in which the shop's own clock stands, so before
    // shows the numbering of that year.
    const year = fiscalYearOf(shop.db.now())
    const { series, nextNumber } = seriesOf(shop, docType, NUMBERED[docType], year)
    // A new prefix or a new number is enough by itself; the other is then left out of the changes.
    const isEmpty = !prefix && !next
    return propose(asked, say(asked, isEmpty ? 'sayChange' : 'check'), {
      action: 'edit_numbering',
      need: isEmpty ? ['changes'] : [],
      docType,
      changes: present({ prefix, next: next ? Number(next) : undefined }),
      before: { prefix: series, next: nextNumber },
    })
  },
})

import { fiscalYearOf } from '../documents/numbers'
import { indiaDay } from '#/billing/indiaDay'
import { saved, type RecordRow, type Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Contact } from '../parties/parties'
import { checkYearOpen } from './closedYears'
import type { Amount, Source } from './voucher'

const AMOUNT = `json_extract(data, '$.openingBalancePaise')`

export const OPENING_INDEX = `
  CREATE INDEX IF NOT EXISTS book_openings ON records (business_id, kind)
    WHERE kind = 'contact' AND ${AMOUNT} <> 0;
`

/** What a party owed, or was owed, before the shop kept its books here. */
export function postingsOf({
  type,
  openingBalancePaise,
}: Pick<Contact, 'type' | 'openingBalancePaise'>) {
  const paise = openingBalancePaise ?? 0
  return [
    type === 'VENDOR' ? { account: 'payables', paise: -paise } : { account: 'receivables', paise },
    { account: 'equity', paise: type === 'VENDOR' ? paise : -paise },
  ] satisfies Amount[]
}

/** What stood between them then. Above zero the shop owed it to the party. */
export const openingOf = (party: Pick<Contact, 'type' | 'openingBalancePaise'>): number =>
  0 - (postingsOf(party)[0]?.paise ?? 0)

/**
 * What the party owed the shop then. Below nought it has paid ahead, and the next sale takes it for its money; what a mere
 * supplier is owed pays no sale.
 */
export const oldDebtOf = (party: Pick<Contact, 'type' | 'openingBalancePaise'>): number => {
  const owedPaise = 0 - openingOf(party)
  return party.type === 'VENDOR' ? Math.max(0, owedPaise) : owedPaise
}

export const openingDay = ({ openingBalanceDate, createdAt }: Saved<Contact>): string =>
  openingBalanceDate?.slice(0, 10) || indiaDay(createdAt)

const hasOpening = (party: Saved<Contact> | null): party is Saved<Contact> =>
  Boolean(party?.openingBalancePaise)

/** What a closed year began with stays, whoever types another balance or another day for it. */
export function checkOpening(
  shop: Shop,
  before: Saved<Contact> | null,
  after: Saved<Contact>,
): void {
  const [was, is] = [before, after].map((party) =>
    hasOpening(party) ? JSON.stringify([openingDay(party), postingsOf(party)]) : null,
  )
  if (was === is) return
  for (const party of [before, after]) if (hasOpening(party)) checkYearOpen(shop, openingDay(party))
}

/**
 * Two balances become one, on one day and in one account: neither may leave a closed year for another, or come into
 * one, nor may what a supplier was owed then become a customer's debt in it.
 */
export function checkJoinedOpenings(
  shop: Shop,
  parties: readonly Saved<Contact>[],
  joined: Pick<Contact, 'type' | 'openingBalancePaise'>,
): void {
  const owing = parties.filter(hasOpening)
  const days = owing.map(openingDay)
  const accounts = [...owing, joined].map((party) => postingsOf(party)[0]?.account)
  if (new Set(days.map(fiscalYearOf)).size < 2 && new Set(accounts).size < 2) return
  for (const day of days) checkYearOpen(shop, day)
}

export const partiesWithOpening = (shop: Shop): Saved<Contact>[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'contact' AND ${AMOUNT} <> 0`,
    )
    .map((row) => saved<Contact>(row))

export const openingSource: Source = {
  type: 'opening-balance',

  vouchers: (shop) =>
    partiesWithOpening(shop).map((party) => {
      const [day, contactId] = [openingDay(party), party.id]
      return {
        type: 'opening-balance',
        id: party.id,
        number: null,
        day,
        contactId,
        partyName: party.displayName,
        narration: 'Opening balance',
        amountPaise: Math.abs(party.openingBalancePaise ?? 0),
        postings: postingsOf(party).map((amount) => ({ ...amount, day, contactId })),
      }
    }),
}

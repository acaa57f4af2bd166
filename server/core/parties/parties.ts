import { z } from 'zod'
import { gstinProblem } from '#/billing/gstin'
import { addDays } from '#/billing/lawDays'
import { MOST_PAISE } from '#/billing/mostPaise'
import { REFILL_LANGS } from '#/desks/retail/pharmacy/rules/refills'
import type { OfCopy } from '#/store/fields/Field'
import type { PARTY_FIELDS } from '#/store/fields/party'
import { anyDay, type Named, paise, text } from '../../frame/input'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'

const address = z.looseObject({}).nullish()

/** What the shop's people type about a party. Fields of single trades ride along unchanged. */
export const contactInput = z.looseObject({
  type: z.enum(['CUSTOMER', 'VENDOR', 'BOTH']).optional(),
  displayName: text(200),
  /** Other names, with commas between them. */
  aliases: z.string().nullish(),
  phone: z.string().nullish(),
  gstin: z
    .string()
    .refine((typed) => !gstinProblem(typed), {
      error: ({ input }) => gstinProblem(String(input)) ?? '',
    })
    .nullish(),
  email: z.string().nullish(),
  pan: z.string().nullish(),
  stateCode: z.string().length(2).nullish(),
  creditLimitPaise: paise.nullish(),
  paymentTermsDays: z.int().min(0).nullish(),
  billingAddress: address,
  shippingAddress: address,
  openingBalancePaise: z.int().min(-MOST_PAISE).max(MOST_PAISE).nullish(),
  /** Forms send an empty text for none. */
  openingBalanceDate: anyDay.or(z.literal('')).nullish(),
  tags: z.array(z.string()).optional(),
  priceListId: z.string().nullish(),
  /** In which the shop last wrote to them. */
  messageLang: z.enum(REFILL_LANGS).nullish(),
})

/** Those that are kept as they were sent. */
type Unread =
  | Exclude<keyof typeof PARTY_FIELDS, OfCopy | 'name' | 'paidBeforePaise'>
  | 'legalName'
  | 'notes'
  | 'interestRateBps'
  | 'payoutUpiId'
  | 'payoutBankName'
  | 'payoutAccountName'
  | 'payoutIfsc'
  | 'payoutAccountLast4'

/** A field that is not named here cannot be read or written: merging has a rule for each of them. */
export type Contact = { isActive: boolean } & Named<z.output<typeof contactInput>> & {
    [Field in Unread]?: unknown
  }

export function contacts(shop: Shop): Records<Contact> {
  return shop.records<Contact>('contact', 'Party')
}

/**
 * Of whom whoever asks may see all: a member who sees only their own finds others by name where they may bill
 * everybody. Phone, address and dues that are kept beside a party ask this.
 */
export function seesParty(shop: Shop): (id: string) => boolean {
  if (!shop.isLimited) return () => true
  const own = new Set(
    shop.seen
      .rows<{ id: string }>(
        `SELECT id FROM records WHERE business_id = :business AND kind = 'contact' AND is_own`,
      )
      .map(({ id }) => id),
  )
  return (id) => own.has(id)
}

/** Who has agreed to wait some days for his money is paid after them, anybody else on the day itself. */
export function payDayOf(shop: Shop, contactId: string, day: string): string {
  const days = contacts(shop).find(contactId)?.paymentTermsDays ?? 0
  return addDays(day, days) ?? day
}

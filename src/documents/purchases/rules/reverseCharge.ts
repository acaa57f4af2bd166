/*
 * Holds the list of purchases under reverse charge and answers by day which of them apply, why a
 * chosen one does not, and which one a scrap HSN code points to. Days are compared as
 * year-month-day texts, which sort like the calendar, so they must come in that form. The start
 * days of both scrap categories are shared by the list and by scrapRcmCode, which keeps a
 * suggested category from being refused by rcmCategoryProblem on the same day.
 */
import { tr, trf, trk } from '#/i18n/tr'

export interface RcmCategory {
  code: string
  label: string
  /** The first day on which it applies. */
  from: string
  /** Only where the seller is not registered for GST. */
  unregisteredOnly: boolean
  hint: string
}

const GST_BEGAN = '2017-07-01'

/**
 * Builds a category that holds whether or not the seller is registered, from the first day of GST.
 */
const always = (code: string, label: string, hint: string): RcmCategory => ({
  code,
  label,
  from: GST_BEGAN,
  unregisteredOnly: false,
  hint,
})

/**
 * Builds a category for unregistered sellers only; without a day of its own it starts with GST.
 */
const fromUnregistered = (
  code: string,
  label: string,
  hint: string,
  from = GST_BEGAN,
): RcmCategory => ({ code, label, from, unregisteredOnly: true, hint })

const METAL_FROM = '2024-10-10'
const NEW_SCRAP_FROM = '2026-11-01'

/** The purchases on which the buyer pays the GST, as the government has notified them. */
export const RCM_CATEGORIES: readonly RcmCategory[] = [
  always(
    'GTA',
    trk('Goods transport (freight) by a transport agency'),
    trk('The transporter charged no GST and did not print the Annexure III declaration.'),
  ),
  always(
    'LEGAL',
    trk('Advocate or legal services'),
    trk('From an individual advocate or firm of advocates, for a business.'),
  ),
  always('ARBITRATION', trk('Arbitral tribunal services'), trk('Service by an arbitral tribunal.')),
  always('SPONSORSHIP', trk('Sponsorship services'), trk('From anyone, to a company or firm.')),
  always('DIRECTOR', trk("Director's services"), trk('Fees to a director who is not an employee.')),
  always(
    'INSURANCE_AGENT',
    trk('Insurance agent services'),
    trk("Commission to an insurance agent, for an insurance company's business."),
  ),
  always(
    'RECOVERY_AGENT',
    trk('Recovery agent services'),
    trk('Recovery agent of a bank, financial institution or NBFC.'),
  ),
  always(
    'SECURITY',
    trk('Security personnel services'),
    trk(
      'From someone who is not a company, to a registered person. (Manpower in general is NOT reverse charge: it is 18% forward.)',
    ),
  ),
  fromUnregistered(
    'RENT_PROPERTY',
    trk('Rent of a building or land from an unregistered owner'),
    trk(
      'Non-residential rent from an unregistered owner; residential rent only for a dwelling taken by a registered person.',
    ),
  ),
  always(
    'RENT_VEHICLE',
    trk('Motor vehicle hired without a driver-operator, from a non-company'),
    trk('Supplier is not a company, the shop is a company.'),
  ),
  always(
    'IMPORT_SERVICE',
    trk('Service from outside India'),
    trk('Import of service from a supplier outside India.'),
  ),
  fromUnregistered(
    'AGRICULTURIST',
    trk('Raw cotton, tobacco leaves, cashew (unshelled) or tendu leaves from a farmer'),
    trk('Bought from an agriculturist.'),
  ),
  always(
    'SILK_YARN',
    trk('Silk yarn from its maker'),
    trk('Silk yarn bought from the person who made it.'),
  ),
  fromUnregistered(
    'METAL_SCRAP',
    trk('Metal scrap from an unregistered seller'),
    trk('Scrap of metals in chapters 72 to 81, from 10 Oct 2024.'),
    METAL_FROM,
  ),
  always(
    'GOVT_SALE',
    trk('Used vehicles, scrap or seized goods sold by the government'),
    trk('Sold by a government department or local authority.'),
  ),
  fromUnregistered(
    'SCRAP_NEW',
    trk('Used cooking oil, plastic, tyre or e-waste scrap from an unregistered seller'),
    trk('Added by notification 04/2026-CT(Rate), from 1 Nov 2026.'),
    NEW_SCRAP_FROM,
  ),
]

/**
 * The first day is included, and the order of the list is kept.
 */
export const rcmCategoriesOn = (day: string): RcmCategory[] =>
  RCM_CATEGORIES.filter(({ from }) => from <= day)

/** Why a bill of this day cannot be under reverse charge as this category; null when it can. */
export function rcmCategoryProblem(code: string, day: string): string | null {
  // An empty choice gets its own message, apart from a code that is not in the list. Only code and
  // day are looked at; whether the seller is registered is for the caller to compare with
  // unregisteredOnly.
  if (!code) {
    return tr(
      'Choose what is bought under reverse charge. Reverse charge applies only to the items the government has notified.',
    )
  }
  const category = RCM_CATEGORIES.find((one) => one.code === code)
  if (!category) return tr('That is not a reverse-charge item. Choose one from the list.')
  return category.from > day
    ? trf('{0} is under reverse charge only from {1}.', tr(category.label), category.from)
    : null
}

/**
 * The first four digits of the HSN codes that count as SCRAP_NEW.
 */
const NEW_SCRAP_HEADINGS = ['1518', '3915', '4004', '8549']

/**
 * Finds the scrap category for an HSN code on a day, or null. The codes returned must stay the
 * same as those in RCM_CATEGORIES, or rcmCategoryProblem would not find them.
 */
export function scrapRcmCode(hsnCode: string, day: string): 'METAL_SCRAP' | 'SCRAP_NEW' | null {
  const code = hsnCode.trim()
  // Four to eight digits and nothing else: a bare chapter such as '72' is too short to tell by.
  if (!/^\d{4,8}$/.test(code)) return null
  const chapter = Number(code.slice(0, 2))
  // Metal goes by chapter, so 7204 gives 72 and fits. Before the start day it ends here with null,
  // without trying the other headings.
  if (chapter >= 72 && chapter <= 81) return day >= METAL_FROM ? 'METAL_SCRAP' : null
  // A longer code is cut to its heading: 15180010 gives 1518.
  const isNewScrap = NEW_SCRAP_HEADINGS.includes(code.slice(0, 4)) && day >= NEW_SCRAP_FROM
  return isNewScrap ? 'SCRAP_NEW' : null
}

/** Scrap from a seller without a GSTIN: the shop owes the GST itself. */
export const scrapStartsReverseCharge = (gstin: string, hsnCode: string, day: string): boolean =>
  gstin.trim() === '' && scrapRcmCode(hsnCode, day) !== null

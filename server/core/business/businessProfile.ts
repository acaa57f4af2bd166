/*
 * Checks what the owner changes about the business, works out the full record that follows from
 * it, and carries the change on to what depends on it. `changeBusiness` lays the sent fields over
 * the stored record, then lets helpers derive address, registration, turnover and overrides, each
 * from the stored record and the change. The composition check comes before anything is written.
 * `replaceBusiness` then saves the record with its histories, and after that prices, dishes and
 * document numbers follow the new registration. `businessForm` is the way back, from record to
 * form.
 */
import { z } from 'zod'
import { MOST_LORRIES, MOST_ROOMS } from '#/auth/setup/rules/setupFacts'
import { formatAddress } from '#/billing/address'
import { fssaiNumberOk } from '#/billing/fssai'
import { gstinProblem } from '#/billing/gstin'
import { indiaDay } from '#/billing/indiaDay'
import { dayPlus } from '#/billing/lawDays'
import { stateOfGstin } from '#/billing/placeOfSupply'
import { isExcludedMaker } from '#/billing/registrationWords'
import { RULE_OVERRIDES, type RuleCode } from '#/billing/ruleOverrides'
import { MAX_OVERRIDE_REASON, MIN_OVERRIDE_REASON, overrideRedLine } from '#/billing/ruleRefusal'
import { STATES } from '#/masters/parties/rules/states'
import { EINVOICE_EXEMPT_CLASSES } from '#/settings/business/rules/gstProfile'
import { panFromGstin } from '#/settings/business/rules/panOfGstin'
import { day } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { chargesGst } from '../bills/chargesGst'
import { numberApart } from '../documents/underOneGstin'
import { tellAccountant } from '../settings/rulesSetAside'
import { type Business, businessOf, hasNoGst, registeredSince, schemeOn, toldOf } from './business'
import { recountedAfter, schemeOf, schemesAfter } from './creditScheme'
import { frequenciesAfter } from './formerFrequencies'
import { openPurchases } from '../purchases/bills'
import { costAnew } from '../purchases/costAnew'
import { dishesFollow } from '../restaurant/dishRates'
import { savePreferences } from '../settings/preferences'
import { printImageOf } from '../settings/printImages'
import { keepAgreedPrices, listsFollowGst, listsWithoutGst } from './keepAgreedPrices'
import { gstProfileOf, isOverComposition } from './gstProfile'

const words = (longest: number) => z.string().trim().max(longest)
/** An empty text takes the fact away. */
const emptiable = <Shape extends z.ZodType>(shape: Shape) =>
  z.union([z.literal('').transform(() => null), shape])

/** "12.5", as the form takes it. */
const crore = z.number().min(0).max(9999.99).nullable()
const EXEMPT_CLASSES = EINVOICE_EXEMPT_CLASSES.map(([code]) => code)

const RULE_CODES = Object.keys(RULE_OVERRIDES) as [RuleCode, ...RuleCode[]]

/**
 * Each field may be left out, which leaves the stored fact alone; where null is allowed, it takes
 * the fact away. The two must stay distinct, as the steps below test for undefined.
 */
export const businessChange = z
  .object({
    tradeName: words(120),
    gstin: z
      .string()
      .trim()
      .toUpperCase()
      .superRefine((gstin, context) => {
        // By now the text is trimmed and in capitals. An empty one is refused: a shop gives its
        // GSTIN up by becoming unregistered, not by clearing the field.
        const problem = gstin ? gstinProblem(gstin) : 'Type the GSTIN.'
        if (problem) context.addIssue(problem)
      }),
    stateCode: z.string().regex(/^\d{2}$/),
    registrationType: z.enum(['regular', 'composition', 'unregistered', 'sez', 'government']),
    aatoCrore: crore,
    eInvoiceHighestCrore: crore,
    eInvoiceExemptClass: z.enum(EXEMPT_CLASSES).nullable(),
    pan: z.string().regex(/^[A-Z]{5}\d{4}[A-Z]$/, 'A PAN looks like ABCDE1234F.'),
    pincode: z.string().regex(/^[1-9]\d{5}$/, 'A PIN code has 6 digits.'),
    address: z.object({
      line1: words(200),
      line2: words(200),
      city: words(80),
      state: words(80),
      pincode: words(6),
    }),
    phone: words(20),
    email: z.union([z.literal(''), z.email('That does not look like an email address.')]),
    gstFilingFrequency: z.enum(['MONTHLY', 'QUARTERLY']),
    udyamNumber: words(40),
    drugLicenseNumber: words(120),
    fssaiNumber: words(40).refine(
      (number) => !number || fssaiNumberOk(number),
      'An FSSAI number has 14 digits.',
    ),
    fertiliserLicenceNo: words(60),
    pesticideLicenceNo: words(60),
    seedLicenceNo: words(60),
    gstRegisteredOn: emptiable(day),
    tradeSections: z.array(words(40).min(1)).min(1).max(30),
    roomsCount: z.int().min(0).max(MOST_ROOMS).nullable(),
    ownLorries: z.int().min(0).max(MOST_LORRIES).nullable(),
    gtaForwardCharge: z.boolean(),
    gtaOptionDate: day.nullable(),
    itcScheme: z.enum(['WITH_ITC', 'NO_ITC']),
    restrictedMaker: z.enum(['ICE_CREAM', 'PAN_MASALA', 'TOBACCO']).nullable(),
    annualReturnFiled: z.object({
      fy: z.string().regex(/^\d{4}-\d{2}$/),
      date: day.nullable(),
    }),
    ruleOverride: z.object({
      code: z.enum(RULE_CODES),
      reason: words(MAX_OVERRIDE_REASON).min(MIN_OVERRIDE_REASON),
    }),
    /** The rule that is followed again. */
    clearRuleOverride: z.enum(RULE_CODES),
    /** The shop sells liquor, which is outside GST. */
    barMode: z.boolean(),
    /**
     * For a shop that begins to charge GST: its prices stay what customers pay. Items that say it themselves keep that.
     */
    pricesIncludeGst: z.boolean(),
  })
  .partial()

type BusinessChange = z.output<typeof businessChange>

/** The record as its owner's form reads it: the parts of the address apart, with phone and e-mail. */
export function businessForm(shop: Shop) {
  // `formerSchemes` stays out of the answer, and phone and e-mail move into the address.
  const { place, address, phone, email, formerSchemes: _, ...business } = toldOf(businessOf(shop))
  // The PAN is read out of the GSTIN where none was stated. A record without the parts of its
  // address shows the printed line as `line1`.
  return {
    ...business,
    itcSchemeEffective: schemeOf(shop),
    gstProfile: gstProfileOf(business),
    logoUrl: printImageOf(shop, 'logo'),
    pan: business.pan ?? panFromGstin(business.gstin),
    address: { ...(place ?? { line1: address ?? '' }), phone, email },
  }
}

function addressAfter(business: Business, { address, pincode }: BusinessChange): Partial<Business> {
  if (!address && pincode === undefined) return {}
  // With just a PIN code sent, the known parts are kept and the printed line is still made anew.
  // An address that was sent takes the place of all the parts.
  const { pincode: typed, ...place } = address ?? {
    ...(business.place ?? { line1: business.address ?? '' }),
    pincode: undefined,
  }
  // The separate field wins over the one within the address, and an empty one there keeps the
  // stored code: with 560001 stored and '' typed, 560001 stays.
  const code = pincode ?? (typed || business.pincode)
  return {
    place,
    ...(code && { pincode: code }),
    address: formatAddress({ ...place, pincode: code }),
  }
}

/**
 * From when on a shop has GST that comes back to it, where nobody says. What it sold in between had none; but whoever
 * gave it up on the same day had only pressed the wrong button.
 */
function backSince(shop: Shop, business: Saved<Business>): Partial<Business> {
  const { formerGst, createdAt } = business
  if (!formerGst) return {}
  const today = indiaDay(shop.db.now())
  // Given up on 1 May and taken back that day, the history says that 30 April was still
  // registered, so the old date returns. Taken back on 10 May, 9 May was unregistered and GST
  // begins on 10 May. The day of creation is tested by itself, since no history is written on it.
  const isSlip =
    indiaDay(createdAt) === today ||
    schemeOn(business, dayPlus(today, -1)).registrationType !== 'unregistered'
  return { gstRegisteredOn: isSlip ? formerGst.gstRegisteredOn : today }
}

/** The GSTIN says in which state a shop is; without one, its address does. */
function registrationAfter(
  shop: Shop,
  business: Saved<Business>,
  change: BusinessChange,
): Partial<Business> {
  const { gstin, registrationType, address, gstRegisteredOn } = change
  // Comes first, so that a GSTIN sent along with it is dropped.
  if (registrationType === 'unregistered') return unregistered(business)
  // A date that the owner gives is used as it is; only without one is it worked out.
  const isBack = business.registrationType === 'unregistered' && !gstRegisteredOn
  const since = isBack ? backSince(shop, business) : {}
  if (gstin) {
    const stateCode = stateOfGstin(gstin) ?? business.stateCode
    const isNew = business.registrationType === 'unregistered'
    // A GSTIN alone makes an unregistered shop a regular one; a type sent with it is kept.
    const type = isNew && !registrationType && ({ registrationType: 'regular' } as const)
    return { gstin, stateCode, ...type, ...since }
  }
  // A type without a number can be met just from the GSTIN that the shop gave up before. Without
  // that the change is refused, so that no shop becomes registered with no number.
  if (registrationType && !business.gstin) {
    const { formerGst } = business
    if (formerGst) return { gstin: formerGst.gstin, ...since }
    refuse(
      422,
      'GSTIN_NEEDED',
      'A registered shop needs its GSTIN. Start GST on the page Your business, with the number on the certificate.',
    )
  }
  // The name must match the list exactly, else the state stays. A shop with a GSTIN does not
  // change its state by its address.
  const state = !business.gstin && STATES.find(([, name]) => name === address?.state)
  return state ? { stateCode: state[0] } : {}
}

/** Its bills may not bear a number that no longer holds. */
function unregistered(business: Business): Partial<Business> {
  const { gstin, gstRegisteredOn } = business
  // The former number is written only if there is one now, so a shop that is already unregistered
  // does not lose the one it gave up earlier. An empty `firstRegisteredOn` means that nobody said
  // when GST began.
  return {
    gstin: null,
    gstRegisteredOn: null,
    ...(gstin && {
      formerGst: { gstin, gstRegisteredOn },
      firstRegisteredOn: registeredSince(business) ?? '',
    }),
  }
}

/** A lower year does not end what a higher one began. */
function turnoverAfter(business: Business, change: BusinessChange): Partial<Business> {
  const { aatoCrore, eInvoiceHighestCrore: stated } = change
  // A stated highest replaces the stored one, even by a lower figure or null, and this year's
  // turnover may then raise it. Stored 12 with a turnover of 7 stays 12; stated 5 with a turnover
  // of 7 gives 7.
  const highest = stated === undefined ? business.eInvoiceHighestCrore : stated
  const known = [highest, aatoCrore].filter((crore) => typeof crore === 'number')
  return aatoCrore === undefined && stated === undefined
    ? {}
    : { eInvoiceHighestCrore: known.length > 0 ? Math.max(...known) : null }
}

function overridesAfter(business: Business, change: BusinessChange): Partial<Business> {
  const { ruleOverride, clearRuleOverride, restrictedMaker } = change
  // Without a new type the present one counts, so that an unrelated change does not drop the
  // override of a composition shop.
  const { registrationType = business.registrationType } = change
  const kept = business.ruleOverrides.filter(
    // Who makes none of it any more, or has left the scheme, follows the rule again.
    (code) =>
      code !== clearRuleOverride &&
      !(code === 'COMPOSITION_EXCLUDED_MAKER' && restrictedMaker === null) &&
      !(code === 'COMPOSITION_LAPSED' && registrationType !== 'composition'),
  )
  if (!ruleOverride) return { ruleOverrides: kept }
  // The set keeps a code from standing twice when the owner gives a reason for it again.
  return { ruleOverrides: [...new Set([...kept, ruleOverride.code])] }
}

const detailsOf = (ruleCode: RuleCode) => ({ ruleCode, redLine: overrideRedLine(ruleCode) })

/** Who may not use the composition scheme, unless the owner has said why they do. */
function checkComposition(business: Business): void {
  // Expects the record as it will be, so that an override sent in the same change already counts.
  const { registrationType, restrictedMaker, ruleOverrides } = business
  if (registrationType !== 'composition') return
  const maker = 'COMPOSITION_EXCLUDED_MAKER'
  if (isExcludedMaker(restrictedMaker) && !ruleOverrides.includes(maker)) {
    refuse(
      409,
      'RULE_OVERRIDE_NEEDED',
      'A maker of ice cream, pan masala or tobacco cannot use the composition scheme.',
      detailsOf(maker),
    )
  }
  if (isOverComposition(business) && !ruleOverrides.includes('COMPOSITION_LAPSED')) {
    refuse(
      409,
      'RULE_OVERRIDE_NEEDED',
      'With a turnover above ₹1.5 crore a shop cannot use the composition scheme.',
      detailsOf('COMPOSITION_LAPSED'),
    )
  }
}

/** These say what to do with the record, and are no fields of it. */
const WORKED_OUT: ReadonlySet<string> = new Set([
  'address',
  'pincode',
  'annualReturnFiled',
  'ruleOverride',
  'clearRuleOverride',
  'pricesIncludeGst',
] satisfies (keyof BusinessChange)[])

/** What was bought and filed before stays under the registration of its day. */
export function replaceBusiness(shop: Shop, after: Business): Saved<Business> {
  // The histories compare the stored record with the new one, so all three are worked out before
  // the write. They replace whatever `after` held of them.
  const before = businessOf(shop)
  const formerSchemes = schemesAfter(shop, before, after)
  const formerFrequencies = frequenciesAfter(shop, before, after.gstFilingFrequency)
  const purchasesRecounted = recountedAfter(shop, before, formerSchemes)
  return costAnew(
    shop,
    () => openPurchases(shop),
    () =>
      shop
        .records<Business>('business')
        .replace(shop.id, { ...after, formerSchemes, formerFrequencies, purchasesRecounted }),
  )
}

export function changeBusiness(shop: Shop, change: BusinessChange) {
  const business = businessOf(shop)
  const { annualReturnFiled } = change
  // An undefined value would wipe out the stored one when spread over it.
  const plain = Object.entries(change).filter(
    ([key, value]) => value !== undefined && !WORKED_OUT.has(key),
  )
  // Later lines win. A state code that was sent gives way to the state of a GSTIN sent with it,
  // and a stated highest turnover to the one worked out.
  const after: Business = {
    ...business,
    ...(Object.fromEntries(plain) as Partial<Business>),
    ...addressAfter(business, change),
    ...registrationAfter(shop, business, change),
    ...turnoverAfter(business, change),
    ...overridesAfter(business, change),
  }
  if (annualReturnFiled) {
    // One year is changed at a time, and the others stay. A null date takes the year out, as for a
    // return marked as filed by mistake.
    const { [annualReturnFiled.fy]: _, ...others } = business.annualReturnFiled ?? {}
    const { fy, date } = annualReturnFiled
    after.annualReturnFiled = date ? { ...others, [fy]: date } : others
  }
  const { restrictedMaker, registrationType, aatoCrore } = change
  // Tested only when one of these is sent, so a shop that breaks the rule can still correct its
  // phone number. A turnover may be 0 or null, hence the test for undefined.
  if (restrictedMaker !== undefined || registrationType || aatoCrore !== undefined) {
    checkComposition(after)
  }
  const { ruleOverride, pricesIncludeGst } = change
  // Goes by the registration before the change: the answer matters for a shop whose prices have
  // had no GST in them so far.
  if (pricesIncludeGst !== undefined && hasNoGst(business.registrationType)) {
    after.listsFollow = pricesIncludeGst
  }
  // Comes after the check, so that a change refused there is not reported.
  if (ruleOverride) tellAccountant(shop, RULE_OVERRIDES[ruleOverride.code], ruleOverride)
  // Has to be asked before the record is saved; the same question afterwards shows whether this
  // change ended the charging of GST.
  const didChargeGst = chargesGst(shop)
  const saved = replaceBusiness(shop, after)
  if (didChargeGst && !chargesGst(shop)) listsWithoutGst(shop)
  dishesFollow(shop, business, saved)
  // Also holds when the number is given up, as null differs from it.
  if (saved.gstin !== business.gstin) numberApart(shop)
  // A no is an answer too: it is saved as the preference and the lists follow it. Agreed prices
  // are kept only on a yes.
  if (pricesIncludeGst !== undefined) {
    savePreferences(shop, { priceIncludesTaxDefault: pricesIncludeGst })
    if (pricesIncludeGst) keepAgreedPrices(shop)
    listsFollowGst(shop)
  }
  const since = change.gstRegisteredOn
  // The count goes into the answer and is not stored. It is made only when a date was sent, for
  // bills of supply from that day on.
  return since ? { ...saved, billsOfSupplySinceGst: billsOfSupplySince(shop, since) } : saved
}

/** They stay what they are; the law lets the shop give tax invoices for them. */
const billsOfSupplySince = (shop: Shop, since: string): number =>
  bills(shop)
    .list({ where: { documentType: 'BILL_OF_SUPPLY', status: 'ISSUED' } })
    .filter(({ invoiceDate }) => indiaDay(invoiceDate) >= since).length

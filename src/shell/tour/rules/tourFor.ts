/*
 * Turns a shop's trade and sections into its ordered list of introductions. The trade is first
 * reduced to one of the known names; that name then selects from the fixed steps, the trade tables
 * and the section table, and the order of the final array is the order of the tour. Nothing is
 * kept between calls. The step objects from the tables are passed on without copying, so callers
 * share them.
 */
import { partyFor } from '#/auth/setup/rules/tradeTexts'
import { SECTION_WORDS } from '#/trade/data/sections'
import { defaultSections } from '#/trade/rules/tradeSections'
import { askDoStep, customersStep, FIXED_STEPS, voiceStep } from './fixedSteps'
import { TOUR_SECTION_STEPS } from './sectionSteps'
import { nav, type TourStep } from './TourStep'
import { TOUR_RESTAURANT_STEPS, TOUR_TRADE_MORE_STEPS, TOUR_TRADE_STEPS } from './tradeSteps'

/**
 * Serves both as the list searched at run time and as the source of the TourTrade type. A name
 * added here is accepted at once, and without entries in the trade tables it simply gets a shorter
 * tour.
 */
export const TOUR_TRADES = [
  'kirana',
  'retail',
  'pharmacy',
  'restaurant',
  'garments',
  'automobile',
  'services',
  'transport',
  'jewellery',
  'contractor',
  'mandi',
  'other',
] as const

export type TourTrade = (typeof TOUR_TRADES)[number]

/**
 * Null, undefined and any name not in the list become 'retail', so 'clinic' gets the tour of a
 * retail shop. The comparison is exact, including upper and lower case. Returning the entry found
 * in the list, and not the argument, gives the narrow type without a cast.
 */
const tourTradeOf = (trade: string | null | undefined): TourTrade =>
  TOUR_TRADES.find((known) => known === trade) ?? 'retail'

/** Several sections can bring members; they introduce themselves once. */
function stepsOfSections(trade: TourTrade, sections: readonly string[]): TourStep[] {
  // Steps come in the order of the given sections. A code without an entry adds nothing, while a
  // code listed twice would bring its step twice, so the caller should name each once.
  const steps = sections.flatMap((code) => TOUR_SECTION_STEPS[`${trade}.${code}`] ?? [])
  // The first step that points at the memberships screen, or undefined if none does. The order of
  // the sections thus decides who speaks for it.
  const members = steps.find(({ target }) => target === nav('memberships'))
  // For gym, coaching and rental, gym is the one found, coaching is dropped for its target, and
  // rental passes because it points elsewhere.
  return steps.filter((step) => step === members || step.target !== nav('memberships'))
}

/** The introductions for a shop of this trade; without a list of sections, those it starts with. */
export function tourFor(
  trade: string | null | undefined,
  sections?: readonly string[] | null,
): TourStep[] {
  const tour = tourTradeOf(trade)
  // These two get the voice and askDo steps without a trade, and so the ids without a suffix.
  const isPlain = tour === 'kirana' || tour === 'other'
  // Kept apart from isPlain because 'other' is decided here by whether it has a word for its
  // customers. The English word alone is asked for; customersStep fills a gap in another language.
  const hasOwnParties = tour !== 'kirana' && Boolean(partyFor(tour, 'en'))
  // Kirana finds its own trade steps, 'other' finds none and borrows those of retail, and
  // restaurant gets an empty list there and its pair of steps on the next line. For the sections,
  // only null or undefined brings the starting ones; an empty list is respected.
  return [
    FIXED_STEPS.welcome,
    FIXED_STEPS.kpis,
    FIXED_STEPS.newInvoice,
    isPlain ? voiceStep() : voiceStep(tour),
    ...(TOUR_TRADE_STEPS[tour] ?? ((isPlain && TOUR_TRADE_STEPS.retail) || [])),
    ...(tour === 'restaurant' ? TOUR_RESTAURANT_STEPS : []),
    ...(TOUR_TRADE_MORE_STEPS[tour] ?? []),
    ...stepsOfSections(tour, sections ?? defaultSections(tour)),
    hasOwnParties ? customersStep(tour) : customersStep(),
    FIXED_STEPS.gst,
    FIXED_STEPS.ask,
    isPlain ? askDoStep() : askDoStep(tour),
    FIXED_STEPS.askHelp,
    FIXED_STEPS.end,
  ]
}

/** Every step that any shop can be shown, each once. */
export function allTourSteps(): TourStep[] {
  // Null joins the list as a shop with no trade set, which tourFor treats as retail.
  const tours = [...TOUR_TRADES, null].flatMap((trade) => {
    const codes = (SECTION_WORDS[trade ?? ''] ?? []).map(({ code }) => code)
    // Each trade is walked twice, with its starting sections and with all those listed for it.
    // Most steps turn up repeatedly, which the map by id below removes; a later step replaces an
    // earlier one of the same id.
    return [...tourFor(trade), ...tourFor(trade, codes)]
  })
  return [...new Map(tours.map((step) => [step.id, step])).values()]
}

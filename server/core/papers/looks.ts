import { z } from 'zod'
import { DOC_KEY } from '#/sell/issued/delivery/rules/documentTables'
import { defaultTemplate, templateAllowed } from '#/trade/rules/printTemplates'
import type { DocKind, TemplateKey } from '#/trade/rules/tradeProfile'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { profileOf } from '../business/profileOf'
import { BLACK, isLayout, LAYOUTS } from './layouts'

const COLOURS: Readonly<Record<string, string>> = {
  PEACOCK_TEAL: '#006666',
  BLACK_WHITE: BLACK,
  SAFFRON: '#B85C00',
  ROYAL_BLUE: '#1F4FA3',
  RUBY_RED: '#A3162B',
  FOREST_GREEN: '#1E6B3A',
  PURPLE: '#6A3093',
  CHARCOAL: '#3C4043',
}
const THEME_COLOURS: Readonly<Record<string, string>> = { stone: '#006666' }
const THEME = 'THEME:'

const isColour = (value: string): boolean =>
  Object.hasOwn(COLOURS, value) ||
  /^#[\dA-F]{6}$/.test(value) ||
  (value.startsWith(THEME) && Object.hasOwn(THEME_COLOURS, value.slice(THEME.length)))

/** What a shop chose, by type of document. */
interface Choices {
  defaults: Record<string, string>
  colours: Record<string, string | null>
  estimateKindDefaults: Record<string, string>
}

export const START_LOOK: Choices = { defaults: {}, colours: {}, estimateKindDefaults: {} }

const choicesOf = (shop: Shop): Choices => ({
  ...START_LOOK,
  ...shop.records<Choices>('billLook').find(shop.id),
})

const kindOf = (documentType: string): DocKind => (DOC_KEY[documentType] ?? 'invoice') as DocKind

/** The layouts of the shop's trade, and what it has chosen of them. */
export function lookCatalogue(shop: Shop) {
  const profile = profileOf(shop)
  const documents = Object.values(DOC_KEY) as DocKind[]
  return {
    templates: Object.entries(LAYOUTS)
      .filter(([id]) => templateAllowed(profile, id))
      .map(([id, { style: _style, ...layout }]) => ({
        id,
        ...layout,
        defaultFor: documents.filter((document) => defaultTemplate(profile, document) === id),
      })),
    ...choicesOf(shop),
    colourPresets: COLOURS,
    themeColours: THEME_COLOURS,
  }
}

export const lookInput = z.object({
  template: z.string(),
  documentType: z.string().regex(/^[A-Z_]{1,40}$/),
  colour: z.string().nullish(),
  estimateKind: z.enum(['QUOTATION', 'ESTIMATE', 'PROFORMA']).nullish(),
})

interface Chosen {
  /** Null while the trade's own is in use. */
  saved: string | null
  inForce: TemplateKey
}

/** A shop that changes its trade may have chosen what is not for the new one. */
function layoutOf(shop: Shop, documentType: string, estimateKind?: string | null): Chosen {
  const { defaults, estimateKindDefaults } = choicesOf(shop)
  const ofKind = estimateKind ? estimateKindDefaults[estimateKind] : undefined
  const saved = ofKind ?? defaults[documentType] ?? defaults['ALL'] ?? null
  const profile = profileOf(shop)
  const isUsable = saved !== null && isLayout(saved) && templateAllowed(profile, saved)
  return { saved, inForce: isUsable ? saved : defaultTemplate(profile, kindOf(documentType)) }
}

/** The layout that was chosen and is not for this trade; null where the choice is in use. */
export function fallbackFrom(
  shop: Shop,
  documentType = 'INVOICE',
  estimateKind?: string,
): string | null {
  const { saved, inForce } = layoutOf(shop, documentType, estimateKind)
  return saved === inForce ? null : saved
}

/** Without a colour the one chosen before stays. */
export function chooseLook(shop: Shop, chosen: z.output<typeof lookInput>): Choices {
  const { template, documentType, colour, estimateKind } = chosen
  if (!isLayout(template)) {
    refuse(422, 'UNKNOWN_TEMPLATE', 'This server does not know that layout.')
  }
  if (!templateAllowed(profileOf(shop), template)) {
    refuse(422, 'OTHER_TRADE', 'That layout is made for another trade.')
  }
  if (colour && !isColour(colour)) refuse(422, 'UNKNOWN_COLOUR', 'That is not a colour for bills.')
  const { defaults, colours, estimateKindDefaults } = choicesOf(shop)
  // A colour belongs to the type's own layout: one of the kinds needs the type to have one.
  const ofType = estimateKind ? layoutOf(shop, documentType).inForce : template
  const changes: Choices = {
    defaults: { ...defaults, [documentType]: ofType },
    colours: colour === undefined ? colours : { ...colours, [documentType]: colour },
    estimateKindDefaults: estimateKind
      ? { ...estimateKindDefaults, [estimateKind]: template }
      : estimateKindDefaults,
  }
  return shop.records<Choices>('billLook').put(shop.id, changes, START_LOOK)
}

function hexOf(colour: string | null | undefined): string | undefined {
  if (!colour || !isColour(colour)) return undefined
  return COLOURS[colour] ?? THEME_COLOURS[colour.slice(THEME.length)] ?? colour
}

function dressed(template: string, colour: string | null | undefined): string {
  const { accent, style } = LAYOUTS[isLayout(template) ? template : 'CLASSICAL']
  return `:root { --accent: ${hexOf(colour) ?? accent}; }
    * { print-color-adjust: exact; }
    h1, .shop { color: var(--accent); } .lines th, .b td { border-color: var(--accent); }
    ${style}`
}

/** The rules of style for a document of the shop, in the look asked for or else the shop's own. */
export function styleOf(
  shop: Shop,
  documentType: string,
  template?: string,
  estimateKind?: string,
): string {
  const { defaults, colours } = choicesOf(shop)
  const scope = defaults[documentType] ? documentType : 'ALL'
  return dressed(template ?? layoutOf(shop, documentType, estimateKind).inForce, colours[scope])
}

export const sampleStyle = (template: string, colour: string | undefined): string =>
  dressed(template, colour)

import { z } from 'zod'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

interface Look {
  label: string
  description: string
  bestFor: string
  accent: string
  /** The page is the same in every look; these are the rules of style that it gets besides. */
  style: string
}

const BLACK = '#1A1A1A'

/** The looks that this server can draw, the usual one first. */
const LOOKS: Readonly<Record<string, Look>> = {
  CLASSICAL: {
    label: 'Classic',
    description: 'Plain lines and black type',
    bestFor: 'Every shop',
    accent: BLACK,
    style: '',
  },
  MINIMAL: {
    label: 'Minimal',
    description: 'Much white, few lines',
    bestFor: 'Services and studios',
    accent: '#4D5B5B',
    style: `.lines td { border-color: #ddd; } .to { border: 0; } h1 { font-weight: normal; }`,
  },
  BRAND_FORWARD: {
    label: 'Letterhead',
    description: 'The shop in the middle, as on its letter paper',
    bestFor: 'Shops with a known name',
    accent: '#1A639A',
    style: `.shop { font-size: 2em; text-align: center; } .shop ~ .head { text-align: center; }
      h1 { text-align: center; border-top: 2px solid var(--accent); padding-top: 8px; }`,
  },
  MODERN: {
    label: 'Modern',
    description: 'A band of colour above the items',
    bestFor: 'Electronics and furniture',
    accent: '#006666',
    style: `.lines th { background: var(--accent); color: #fff; }`,
  },
  BOLD_HEADER: {
    label: 'Bold header',
    description: 'The shop’s name on a full band',
    bestFor: 'Shops that want to be seen',
    accent: '#A9251B',
    style: `.shop { background: var(--accent); color: #fff; font-size: 1.9em; padding: 8px 10px;
      margin-bottom: 4px; }`,
  },
  ELEGANT_SERIF: {
    label: 'Elegant serif',
    description: 'Letters as in a book',
    bestFor: 'Jewellers and boutiques',
    accent: '#82520A',
    style: `section { font-family: serif; font-size: 1.05em; } h1 { letter-spacing: 3px; }`,
  },
  COMPACT: {
    label: 'Compact',
    description: 'More items on a page',
    bestFor: 'Long bills',
    accent: BLACK,
    style: `section { font-size: 0.85em; } .lines th, .lines td { padding: 1px 4px; }`,
  },
}

const PLAINEST = 'CLASSICAL'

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

const known = (id: string): boolean => Object.hasOwn(LOOKS, id)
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

const START: Choices = { defaults: {}, colours: {}, estimateKindDefaults: {} }

const choicesOf = (shop: Shop): Choices => ({
  ...START,
  ...shop.records<Choices>('billLook').find(shop.id),
})

export function lookCatalogue(shop: Shop) {
  const { defaults, colours, estimateKindDefaults } = choicesOf(shop)
  return {
    templates: Object.entries(LOOKS).map(([id, { style: _style, ...look }]) => ({
      id,
      ...look,
      defaultFor: [],
    })),
    ...{ defaults, colours, estimateKindDefaults },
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

/** Without a colour the one chosen before stays. */
export function chooseLook(shop: Shop, chosen: z.output<typeof lookInput>): Choices {
  const { template, documentType, colour, estimateKind } = chosen
  if (!known(template)) refuse(422, 'UNKNOWN_TEMPLATE', 'This server does not know that layout.')
  if (colour && !isColour(colour)) refuse(422, 'UNKNOWN_COLOUR', 'That is not a colour for bills.')
  const before = choicesOf(shop)
  const changes: Choices = {
    defaults: estimateKind ? before.defaults : { ...before.defaults, [documentType]: template },
    colours: colour === undefined ? before.colours : { ...before.colours, [documentType]: colour },
    estimateKindDefaults: estimateKind
      ? { ...before.estimateKindDefaults, [estimateKind]: template }
      : before.estimateKindDefaults,
  }
  return shop.records<Choices>('billLook').put(shop.id, changes, START)
}

function hexOf(colour: string | null | undefined): string | undefined {
  if (!colour || !isColour(colour)) return undefined
  return COLOURS[colour] ?? THEME_COLOURS[colour.slice(THEME.length)] ?? colour
}

function dressed(template: string, colour: string | null | undefined): string {
  const look = (known(template) ? LOOKS[template] : null) ?? LOOKS[PLAINEST]
  return `:root { --accent: ${hexOf(colour) ?? look?.accent ?? BLACK}; }
    h1, .shop { color: var(--accent); } .lines th, .b td { border-color: var(--accent); }
    ${look?.style ?? ''}`
}

/** The rules of style for a document of the shop, in the look asked for or else the shop's own. */
export function styleOf(shop: Shop, documentType: string, template?: string): string {
  const { defaults, colours } = choicesOf(shop)
  const scope = defaults[documentType] ? documentType : 'ALL'
  return dressed(template ?? defaults[scope] ?? PLAINEST, colours[scope])
}

export const sampleStyle = (template: string, colour: string | undefined): string =>
  dressed(template, colour)

/*
 * Holds the looks a bill can have, as data: for each key some text to choose by, a colour of its
 * own and a piece of CSS. The CSS names no chosen colour but reads the variable --accent, which
 * dressed in looks.ts sets before it adds the style. Keys are saved in the shop's choices, so a
 * key that is renamed or removed sends the shops that chose it back to the default layout of their
 * trade.
 */
import type { TemplateKey } from '#/trade/rules/tradeProfile'

/**
 * LAYOUTS is a Record over TemplateKey, so a new key there does not compile until it has an entry
 * of this shape.
 */
export interface Layout {
  /**
   * lookCatalogue hands out this field and the next three together with the id, and holds back
   * only style.
   */
  label: string
  description: string
  bestFor: string
  /**
   * Used only until a colour is chosen: with RUBY_RED saved, CLASSICAL is drawn in #A3162B and not
   * in its own black. White type is laid on this colour in the banded layouts, so it has to be
   * dark enough to read against.
   */
  accent: string
  /** The page is the same in every layout; these are the rules of style that it gets besides. */
  style: string
}

/**
 * The BLACK_WHITE preset in looks.ts is this same value, so a change here also changes the bills
 * of shops that picked that preset.
 */
export const BLACK = '#1A1A1A'

/** Layouts that list codes with their tax, where the shop leaves it to them. */
const WITH_HSN = '.hsn { display: table; }'
/**
 * The background reaches paper because dressed sets print-color-adjust to exact; without that a
 * browser may leave it out and print white letters on white.
 */
const BANDED = '.lines th { background: var(--accent); color: #fff; }'
/**
 * Both the table and its cells get the border. A layout that wants another line colour has to put
 * its rule after this one.
 */
const BOXED = `.lines, .lines th, .lines td { border: 1px solid var(--accent); }`
/**
 * Colours the cells inside whatever bears the class even, so the page has to mark every other row
 * itself. The grey is fixed and does not follow the accent.
 */
const STRIPED = '.even td { background: #f4f4f1; }'
/**
 * The white has to be set here: dressed first gives h1 the accent as its letter colour, which
 * would vanish on a band of the same colour. This rule wins because it is equally specific and
 * comes later.
 */
const TITLE_BAND = `h1 { background: var(--accent); color: #fff; padding: 5px 9px; font-size: 1.2em; }`
/**
 * Sizes in em inside a section shrink along with it, which is why KIRANA asks for 1.8em for its
 * total where RETAIL, without this, asks for 1.7em. Padding that a layout sets for the same cells
 * has to follow this to count.
 */
const SMALL = `section { font-size: 0.85em; } .lines th, .lines td { padding: 1px 4px; }`

/** The layouts that this server can draw, the usual one first. */
export const LAYOUTS: Readonly<Record<TemplateKey, Layout>> = {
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
      .logo { margin: 0 auto 6px; }
      h1 { text-align: center; border-top: 2px solid var(--accent); padding-top: 8px; }`,
  },
  MODERN: {
    label: 'Modern',
    description: 'A band of colour above the items',
    bestFor: 'Electronics and furniture',
    accent: '#006666',
    style: BANDED,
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
    style: SMALL,
  },
  RETAIL: {
    label: 'Retail',
    description: 'A large total that is read at the counter',
    bestFor: 'Shops that sell over the counter',
    accent: '#1E6B3A',
    style: `.b td { font-size: 1.7em; color: var(--accent); } ${STRIPED}`,
  },
  WHOLESALE: {
    label: 'Wholesale',
    description: 'Boxed columns and the tax of each code',
    bestFor: 'Traders who sell to shops',
    accent: '#3C4043',
    style: `${BOXED} ${SMALL} ${WITH_HSN}`,
  },
  PHARMACY: {
    label: 'Pharmacy',
    description: 'Small type, with room for batches under each medicine',
    bestFor: 'Medical stores',
    accent: '#0B6E63',
    style: `${BOXED} .lines td { padding: 2px 4px; } .lines .s { font-weight: bold; }`,
  },
  RESTAURANT: {
    label: 'Restaurant',
    description: 'Narrow and centred, like a slip on a sheet',
    bestFor: 'Restaurants and sweet shops',
    accent: '#A9251B',
    style: `section { max-width: 125mm; margin: 0 auto; } .shop, .shop ~ .head, h1 { text-align: center; }
      .logo { margin: 0 auto 6px; } .totals { width: 100%; margin-left: 0; } .ends { display: block; } .ends .sums, .ends .terms { width: auto; }`,
  },
  GARMENTS: {
    label: 'Garments',
    description: 'Light lines and a soft band',
    bestFor: 'Clothes and shoes',
    accent: '#8A3B6E',
    style: `.lines th { background: #f3e9ef; } .lines td { border-color: #e5d5df; padding: 5px 4px; }`,
  },
  SERVICES: {
    label: 'Services',
    description: 'Room for long descriptions',
    bestFor: 'Salons, workshops and offices',
    accent: '#1F4FA3',
    style: `.lines td { padding: 7px 4px; } .lines .s { font-size: 0.95em; line-height: 1.4; }
      .to { border-top: 2px solid var(--accent); }`,
  },
  TRANSPORT: {
    label: 'Transport',
    description: 'The trip above the lines, everything boxed',
    bestFor: 'Transporters',
    accent: '#7A4A00',
    style: `${BOXED} ${TITLE_BAND}`,
  },
  EXPORT: {
    label: 'Export / SEZ',
    description: 'Wide address and the tax of each code',
    bestFor: 'Goods for abroad and for zones',
    accent: '#1A3C6E',
    style: `${TITLE_BAND} ${WITH_HSN} .to { font-size: 1.1em; border: 1px solid; padding: 6px 8px; }`,
  },
  COLOURFUL: {
    label: 'Colourful',
    description: 'Bands of colour from top to foot',
    bestFor: 'Gift, toy and sweet shops',
    accent: '#B85C00',
    style: `${BANDED} ${TITLE_BAND} .b td { background: var(--accent); color: #fff; }`,
  },
  MONOCHROME: {
    label: 'Monochrome',
    description: 'Black on white, for any printer',
    bestFor: 'Old printers and photocopies',
    accent: '#000000',
    style: `.lines th { border-top: 2px solid; border-bottom: 2px solid; } .b td { border-bottom: 3px double; }`,
  },
  KIRANA: {
    label: 'Kirana',
    description: 'Many items, close together, with a large total',
    bestFor: 'Grocers',
    accent: '#1E6B3A',
    style: `${SMALL} ${STRIPED} .b td { font-size: 1.8em; }`,
  },
  AUTO_PARTS: {
    label: 'Auto parts',
    description: 'Boxed lines, so that part numbers stay apart',
    bestFor: 'Spare parts',
    accent: '#3C4043',
    style: `${BOXED} ${BANDED}`,
  },
  AUTO_WORKSHOP: {
    label: 'Workshop',
    description: 'Parts and labour with room for the vehicle',
    bestFor: 'Garages',
    accent: '#A3162B',
    style: `${TITLE_BAND} .lines td { padding: 6px 4px; } ${STRIPED}`,
  },
  ELECTRONICS: {
    label: 'Electronics',
    description: 'Serial numbers stand out under each item',
    bestFor: 'Phones and appliances',
    accent: '#1F4FA3',
    style: `${BANDED} .lines .s { font-family: monospace; font-size: 0.95em; }`,
  },
}

/**
 * Looks at own keys only, so a name that every object inherits, such as toString, is no layout.
 * The case of the letters counts. On false, chooseLook refuses, layoutOf takes the default of the
 * trade and dressed draws CLASSICAL.
 */
export const isLayout = (id: string): id is TemplateKey => Object.hasOwn(LAYOUTS, id)

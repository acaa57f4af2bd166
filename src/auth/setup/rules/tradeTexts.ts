/*
 * Turns a shop's stored trade, its sections and a language into the finished texts that tell the
 * shop what it can say, ask and expect. Each lookup by trade goes through one helper that falls
 * back to the `other` row, so callers may pass a null, empty or unknown trade without checking
 * first. Section texts come from a second table, keyed by trade and section code together, and
 * codes with no row there simply add nothing. The label for the chosen language is picked last,
 * once the right row is known. Nothing is cached or changed, so the functions can be called in any
 * order.
 */
import { isTradeKey, type TradeKey } from '#/trade/rules/tradeKeys'
import { labelOf, type TriLabel } from '#/trade/rules/triLabel'
import { SECTION_SETUP } from './sectionSetup'
import { TRADE_SETUP, type TradeSetup } from './tradeSetup'

/**
 * Deliberately wider than TradeKey: the value may be absent or any string at all, and setupOf
 * narrows it before the table is read.
 */
type Trade = string | null | undefined
/**
 * Null and undefined count as no sections, the same as an empty list.
 */
type Sections = readonly string[] | null | undefined

/** A shop whose trade is not known, or has no row, is told what any shop is told. */
const setupOf = (trade: Trade): TradeSetup => {
  // The truthiness test comes first so that null, undefined and an empty string never reach
  // isTradeKey, which then narrows the string to a TradeKey. For example, 'pharmacy' keeps its own
  // row, while null or a word that is not a trade key becomes 'other'. Without this step an
  // unknown string would index the table and give undefined, and the callers below would fail on
  // reading a field of it.
  const key: TradeKey = trade && isTradeKey(trade) ? trade : 'other'
  return TRADE_SETUP[key]
}

/**
 * For the optional labels. A missing label passes through as undefined instead of reaching
 * labelOf, so the caller can tell that the trade has no such text and choose its own wording. A
 * label is an array and so counts as present even if one of its texts is empty.
 */
const orNothing = (label: TriLabel | undefined, lang: string): string | undefined =>
  label && labelOf(label, lang)

/**
 * `say` is required in each row, so there is a text for any trade. A shop with an unknown trade
 * gets the same sugar and oil example as a kirana shop, because both rows spread GROCERY.
 */
export const sayFor = (trade: Trade, lang: string): string => labelOf(setupOf(trade).say, lang)
/**
 * Shares the fallback of sayFor, but the sentence may not be a sale with a price: for `contractor`
 * it is "Verma paid 20,000 rupees", so wording placed around it should not promise an order.
 */
export const sayDoFor = (trade: Trade, lang: string): string => labelOf(setupOf(trade).sayDo, lang)
/**
 * Gives the bare question, without quotes. askLineFor puts this same text inside its own quoted
 * sentence, so quotes added to an `ask` label would show up doubled there.
 */
export const askExampleFor = (trade: Trade, lang: string): string =>
  labelOf(setupOf(trade).ask, lang)
/**
 * Only `pharmacy` and `services` carry a tile at present; the other trades, and an unknown trade
 * by way of `other`, give undefined. The caller has to handle that case.
 */
export const tileFor = (trade: Trade, lang: string): string | undefined =>
  orNothing(setupOf(trade).tile, lang)
/**
 * Undefined where the row has no special word for customers, as with `kirana`, `retail` and
 * `other`. For `clinic` it gives "Patients" in English. The fallback word is left to the caller,
 * since no general one is kept here.
 */
export const partyFor = (trade: Trade, lang: string): string | undefined =>
  orNothing(setupOf(trade).party, lang)

/**
 * Pairs each section code with its row, in the order given; repeated codes stay repeated. The key
 * joins the trade and the code with a dot, so trade 'retail' with code 'general' looks up
 * 'retail.general'. The trade is used as passed in, without the fallback to 'other' that setupOf
 * applies, so an unknown trade does not pick up the sections of `other`. A key with no row leaves
 * `setup` undefined, which both callers check. The code is kept beside the row because
 * sectionNamesFor needs it.
 */
const sectionRows = (trade: Trade, sections: Sections) =>
  (sections ?? []).map((code) => ({ code, setup: SECTION_SETUP[`${trade}.${code}`] }))

/** What the shop gets without asking, by its trade first and then by its sections. */
export const includedFor = (trade: Trade, sections: Sections, lang: string): string[] =>
  [
    ...setupOf(trade).included,
    ...sectionRows(trade, sections).flatMap(({ setup }) => setup?.included ?? []),
  ].map((label) => labelOf(label, lang))

/**
 * Names only the sections worth showing: codes without a row are dropped, and so is 'general',
 * even when it has a row. That exclusion applies to names alone, as includedFor still lists what a
 * 'general' row includes. Returning an empty array inside flatMap removes an entry, so the result
 * can be shorter than `sections` and its positions must not be matched against it.
 */
export const sectionNamesFor = (trade: Trade, sections: Sections, lang: string): string[] =>
  sectionRows(trade, sections).flatMap(({ code, setup }) =>
    setup && code !== 'general' ? [labelOf(setup.name, lang)] : [],
  )

/**
 * Each language needs its own {0}, placed inside the quotes, because askLineFor fills it with the
 * trade's example question. A translation that loses the mark still compiles, but the example
 * silently disappears from that language.
 */
const ASK_LINE: TriLabel = [
  'Ask "where do I add GST number?" or "{0}". I fill things in — you press Save.',
  '"GST नंबर कहाँ डालूँ?" या "{0}" पूछिए। मैं भर देता हूँ — सेव आप दबाइए।',
  '"GST નંબર ક્યાં નાખું?" અથવા "{0}" પૂછો. હું ભરી આપું છું — સેવ તમે દબાવો.',
]

/**
 * Template and example are resolved with the same `lang`, so the sentence does not mix languages.
 * For `garments` in English, {0} becomes "Which sizes are running out?" between the quotes. A
 * string pattern makes replace fill only the first {0}, so the template should hold just one. The
 * example is passed as a replacement string, where a dollar sign can have a special meaning, so
 * `ask` texts should stay free of sequences such as $&.
 */
export const askLineFor = (trade: Trade, lang: string): string =>
  labelOf(ASK_LINE, lang).replace('{0}', askExampleFor(trade, lang))

/**
 * The same heading for all trades, which is why it stands here and not in the rows of TRADE_SETUP.
 * It follows their order of languages: English, Hindi, Gujarati.
 */
const INCLUDED_HEADING: TriLabel = [
  'Included for your trade',
  'आपके धंधे के लिए शामिल',
  'તમારા ધંધા માટે સામેલ',
]

/**
 * Takes no trade, unlike its neighbours. The heading is separate from includedFor so that the list
 * holds nothing but the included items.
 */
export const includedHeading = (lang: string): string => labelOf(INCLUDED_HEADING, lang)

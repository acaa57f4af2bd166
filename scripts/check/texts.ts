/*
 * Checks the Hindi and Gujarati texts against the English ones and against each other, and gives
 * the faults back as lines of text. checkTexts first fills one map, English to translations, from
 * the files under texts/; the checks that compare entries need it whole, so they run after that
 * loop. Then it walks guides and screens and looks up what they show in the same map. textsOf
 * reads the texts out of expressions for both halves. translatedTexts stands apart and reads the
 * Hindi tables alone.
 */
import type { Argument, Expression } from 'oxc-parser'
import { MANAGE_GROUPS } from '#/settings/account/rules/manageGroups'
import {
  mealsForBoxes,
  otherNouns,
  plainWordFault,
  secondMeanings,
  wrongNames,
  wrongPlaces,
} from './meanings'
import { at, type Source, Visitor } from './sources'
import { LATIN_WORDS, NO_PLACE, SAME_WORDS, WRONG_WORDS } from './words'

/**
 * These codes are file names under texts/ and keys of WRONG_WORDS as well, and checkTexts takes hi
 * and gu out of an entry by name, so a further language touches all three.
 */
const LANGS = ['hi', 'gu'] as const
type Lang = (typeof LANGS)[number]
type Translation = { text: string; where: string }

/**
 * Slots go first, as their names can hold letters: “{name} ₹” has nothing left to translate, “{0}
 * items” has.
 */
const hasWords = (text: string) => /\p{L}/u.test(text.replace(/\{\w+\}/g, ''))
/**
 * Order and repeats do not count: “{1} of {0}, {0}” gives “{0} {1}”, and a text without slots
 * gives an empty string.
 */
const slots = (text: string) => [...new Set(text.match(/\{\w+\}/g))].sort().join(' ')

/** What an expression can say, as far as the source tells; null where it is put together while running. */
function textsOf(node: Expression | Argument): string[] | null {
  // An empty list means that no text is seen here, as with a number or a variable; null means that
  // a text is built from parts the source does not tell. Callers must keep the two apart.
  switch (node.type) {
    case 'Literal':
      return typeof node.value === 'string' ? [node.value] : []
    case 'TemplateLiteral':
      return node.expressions.length === 0 ? [node.quasis[0]?.value.cooked ?? ''] : null
    case 'ConditionalExpression':
      return both(node.consequent, node.alternate)
    case 'LogicalExpression':
      return both(node.left, node.right)
    case 'BinaryExpression': {
      if (node.operator !== '+') return []
      // 'Save ' + 'bill' gives one text. 'Save ' + name gives null, since only one side is known;
      // a + b gives an empty list, as neither side shows a text. A choice of two texts on one side
      // gives null, too.
      const [left, right] = [textsOf(node.left), textsOf(node.right)]
      if (left?.length === 1 && right?.length === 1) return [`${left[0]}${right[0]}`]
      return left?.length === 0 && right?.length === 0 ? [] : null
    }
    case 'ParenthesizedExpression':
    case 'TSAsExpression':
    case 'TSSatisfiesExpression':
      return textsOf(node.expression)
    default:
      return []
  }
}

function both(a: Expression, b: Expression): string[] | null {
  const [first, second] = [textsOf(a), textsOf(b)]
  // An empty list is truthy, so label ?? 'None' still gives “None”; null on either side makes the
  // whole null.
  return first && second && [...first, ...second]
}

function translationsIn(
  source: Source,
  within: { start: number; end: number } = source.program,
): [string, Translation][] {
  const found: [string, Translation][] = []
  new Visitor({
    Property({ key, value, computed, start }) {
      // The visitor walks the whole file, so a part of it is picked by where a property starts.
      if (start < within.start || start > within.end) return
      const english =
        key.type === 'Identifier' && !computed ? key.name : textsOf(key as Expression)?.[0]
      // Only the first text counts. A nested object gives none and is passed over, but its own
      // properties are visited in their turn.
      const text = textsOf(value as Expression)?.[0]
      if (english !== undefined && text !== undefined) {
        found.push([english, { text, where: at(source, key.start) }])
      }
    },
  }).visit(source.program)
  return found
}

export interface Translated {
  texts: ReadonlySet<string>
  /** Those in which the phone looks for a sentence of the server that has values in it. */
  fromServer: ReadonlySet<string>
}

/** The English texts that have a translation; the other check sees to it that they have both. */
export function translatedTexts(sources: readonly Source[]): Translated {
  const tables = sources.filter(({ path }) => path.endsWith('/texts/hi.ts'))
  const englishIn = (...from: Parameters<typeof translationsIn>) =>
    translationsIn(...from).map(([english]) => english)
  const fromServer = new Set<string>()
  for (const source of tables) {
    new Visitor({
      VariableDeclarator({ id, init }) {
        if (id.type !== 'Identifier' || id.name !== 'fromServer' || !init) return
        for (const english of englishIn(source, init)) fromServer.add(english)
      },
    }).visit(source.program)
  }
  return { texts: new Set(tables.flatMap((source) => englishIn(source))), fromServer }
}

/** What a shopkeeper would stumble over in one translation. */
function stumbles(lang: Lang, { text, where }: Translation): string[] {
  // The patterns have no g flag; with one, test() would go on from its last match and could miss a
  // word in the next text.
  const wrong = WRONG_WORDS[lang]
    .filter(([word]) => word.test(text))
    .map(([, better]) => `${where} “${text}”: here people say ${better}`)
  const latin = text.replace(/\{\w+\}/g, '').match(/[A-Za-z]+/g) ?? []
  // Up to five capitals pass as a short form, and so does one small letter: “GST” and “x” pass,
  // “Stock” is reported unless LATIN_WORDS has it.
  const foreign = latin.filter(
    (word) => !/^([A-Z]{1,5}|[a-z])$/.test(word) && !LATIN_WORDS.has(word),
  )
  return foreign.length > 0
    ? [...wrong, `${where} “${text}” leaves ${foreign.join(', ')} in Latin letters`]
    : wrong
}

/** What the owner's menu has, and beside it the till's. */
const MENU_TITLES = [
  ...MANAGE_GROUPS.flatMap(({ title, rows }) => [title, ...rows.map(({ label }) => label)]),
  'Printer',
]

const SHORT = 16

/** One for “Customer”, “CUSTOMERS” and “the customer”. */
const stem = (english: string) =>
  english
    .trim()
    .toLowerCase()
    .replace(/\b(a|an|the) /g, '')
    .replace(/(?<=[a-z]{2})e?s?\b/g, '')

/**
 * Words of one group share its number: “Change” and “Edit” both give “2”, so one translation may
 * serve both. A word in two groups gets the number of the later one.
 */
const SAME = new Map(SAME_WORDS.flatMap((words, i) => words.map((word) => [stem(word), String(i)])))
const meaningOf = (english: string) => SAME.get(stem(english)) ?? stem(english)

/** Buttons that say the same and do different things. */
function sameButtons(known: ReadonlyMap<string, Partial<Record<Lang, Translation>>>): string[] {
  const faults: string[] = []
  for (const lang of LANGS) {
    const first = new Map<string, string>()
    for (const [english, translations] of known) {
      const translation = translations[lang]
      // Texts of more than 16 characters are let through, and so are keys with “|”, under which
      // trc() looks up a word in its context.
      if (!translation?.text.trim() || english.length > SHORT || english.includes('|')) continue
      const earlier = first.get(translation.text)
      if (earlier === undefined) first.set(translation.text, english)
      else if (meaningOf(earlier) !== meaningOf(english)) {
        faults.push(
          `${translation.where} “${english}” and “${earlier}” are both “${translation.text}”: say them apart, or list them in scripts/check/words.ts`,
        )
      }
    }
  }
  return faults
}

/** What an area tells the guide is all read by people: titles, labels, and the “[[Save]]” of an answer. */
function guideTexts(source: Source): { text: string; start: number }[] {
  const found: { text: string; start: number }[] = []
  const read = (node: Expression | Argument | undefined) => {
    for (const text of (node && textsOf(node)) ?? []) found.push({ text, start: node?.start ?? 0 })
  }
  new Visitor({
    Property({ key, value }) {
      if (key.type !== 'Identifier' || !['title', 'about', 'label'].includes(key.name)) return
      read(value as Expression)
    },
    CallExpression({ callee, arguments: given }) {
      if (callee.type !== 'Identifier') return
      if (callee.name === 'anchor') read(given[1])
      if (/^(section|field|button)$/.test(callee.name)) given.slice(1, 3).forEach(read)
    },
    Literal({ value, start }) {
      if (typeof value !== 'string') return
      // The shortest match is taken, so “[[Save]] or [[Print]]” gives two texts and not one long
      // one.
      for (const [, text = ''] of value.matchAll(/\[\[(.+?)\]\]/g)) found.push({ text, start })
    },
  }).visit(source.program)
  return found
}

/** Faults of the translations, and texts on the screens that have none. */
export function checkTexts(sources: readonly Source[]): string[] {
  const faults: string[] = []
  const known = new Map<string, Partial<Record<Lang, Translation>>>()

  for (const source of sources) {
    const lang = LANGS.find((code) => source.path.endsWith(`/texts/${code}.ts`))
    if (!lang) continue
    for (const [english, translation] of translationsIn(source)) {
      const entry = known.get(english) ?? {}
      known.set(english, entry)
      const earlier = entry[lang]
      if (earlier && earlier.text !== translation.text) {
        faults.push(
          `${translation.where} “${english}” is “${translation.text}” here and “${earlier.text}” in ${earlier.where}`,
        )
      }
      // The first translation stays, so a third one is compared with it and not with the second;
      // the same text given twice is no fault.
      entry[lang] ??= translation
      faults.push(...stumbles(lang, translation))
      if (slots(english) !== slots(translation.text)) {
        faults.push(`${translation.where} “${english}” has other {…} than its translation`)
      }
    }
  }

  for (const [english, { hi, gu }] of known) {
    if (!hi && gu) faults.push(`${gu.where} “${english}” has no Hindi`)
    if (!gu && hi) faults.push(`${hi.where} “${english}” has no Gujarati`)
    if (NO_PLACE.test(english)) {
      faults.push(`${hi?.where} “${english}” sends to a place that there is not: name the screen`)
    }
  }

  faults.push(
    ...sameButtons(known),
    ...wrongNames(known),
    ...wrongPlaces(known, MENU_TITLES),
    ...otherNouns(known),
    ...mealsForBoxes(known),
  )
  const twoMeanings = secondMeanings(known)

  const reported = new Set<string>()
  const expect = (text: string, source: Source, start: number) => {
    // A text is reported once, at the first place where it is met, however many screens show it.
    if (!hasWords(text) || known.has(text) || reported.has(text)) return
    reported.add(text)
    faults.push(`${at(source, start)} “${text}” has no Hindi and no Gujarati`)
  }
  for (const source of sources) {
    if (/^src\/(?!ui\/).+\/guide\.ts$/.test(source.path)) {
      for (const { text, start } of guideTexts(source)) expect(text, source, start)
    }
    if (!/\btr[cfk]?\(/.test(source.text)) continue
    new Visitor({
      CallExpression({ callee, arguments: given, start }) {
        if (callee.type !== 'Identifier' || !/^tr[cfk]?$/.test(callee.name)) return
        const first = given[callee.name === 'trc' ? 1 : 0]
        if (!first) return
        const texts = textsOf(first)
        // tr(label) gives an empty list and passes in silence; only null is a fault, as with
        // tr('Hello ' + name).
        if (!texts) {
          faults.push(
            `${at(source, start)} a text put together before ${callee.name}() is never found: use trf('… {0}', value)`,
          )
        }
        // trc('menu', 'Open') is looked up as “menu|Open”; where the context is no plain text, the
        // word is looked up alone.
        const context = callee.name === 'trc' && given[0] ? textsOf(given[0])?.[0] : undefined
        for (const text of texts ?? []) {
          // Without an entry of its own the common word is shown, which means something else here.
          expect(context === undefined ? text : `${context}|${text}`, source, start)
          const fault =
            callee.name === 'tr' && twoMeanings.has(text) && plainWordFault(text, source.path)
          if (fault) faults.push(`${at(source, start)} ${fault}`)
        }
      },
    }).visit(source.program)
  }
  return faults
}

import { existsSync, globSync, readFileSync } from 'node:fs'
import type { Argument, Expression } from 'oxc-parser'
import { isSentence } from '../../src/i18n/dictionary'
import { at, type Source, sourceOf, Visitor } from './sources'
import type { Translated } from './texts'

export function readServerSources(): Source[] {
  return globSync('server/**/*.ts')
    .filter((path) => !path.endsWith('.test.ts'))
    .sort()
    .map((path) => sourceOf(path, readFileSync(path, 'utf8')))
}

/** The sentences that an expression can be, with {0} for each value; none where it says no words itself. */
function sentencesOf(node: Expression | Argument): string[] {
  switch (node.type) {
    case 'Literal':
      return typeof node.value === 'string' ? [node.value] : []
    case 'TemplateLiteral':
      return [node.quasis.map(({ value }, i) => (i ? `{${i - 1}}` : '') + value.cooked).join('')]
    case 'ConditionalExpression':
      return [...sentencesOf(node.consequent), ...sentencesOf(node.alternate)]
    case 'LogicalExpression':
      return [...sentencesOf(node.left), ...sentencesOf(node.right)]
    default:
      return []
  }
}

function refusalsOf(callee: Expression, given: readonly Argument[]): string[] {
  const [, second, third] = given
  if (callee.type === 'Identifier' && /^(refuse|Refusal)$/.test(callee.name)) {
    return third ? sentencesOf(third) : []
  }
  const method =
    callee.type === 'MemberExpression' && callee.property.type === 'Identifier'
      ? callee.property.name
      : ''
  if (!second) return []
  // A kind of record is asked for by its name, and refused by it.
  if (method === 'records') return sentencesOf(second).map((name) => `${name} not found`)
  // What was sent is refused by the sentence beside its check.
  return /^(refine|regex|min|max|length)$/.test(method) ? sentencesOf(second) : []
}

/** What the log calls the changes of an area, by the names in its `deeds`. */
function deedsOf(callee: Expression, given: readonly Argument[]): string[] {
  const [parts] = given
  if (callee.type !== 'Identifier' || callee.name !== 'area') return []
  if (parts?.type !== 'ObjectExpression') return []
  return parts.properties.flatMap((part) => {
    if (part.type !== 'Property' || part.key.type !== 'Identifier') return []
    if (part.key.name !== 'deeds' || part.value.type !== 'ObjectExpression') return []
    return part.value.properties.flatMap((deed) =>
      deed.type === 'Property' ? sentencesOf(deed.key as Expression) : [],
    )
  })
}

/** What these say is read on a paper, in a customer's browser or from the guide, which has its own languages. */
const ELSEWHERE = [
  /^server\/(demo|core\/(guide|campaigns))\//,
  /\/papers\//,
  /([Pp]apers?|[Pp]ages?|[Ff]iles?)\.ts$/,
  /\/(restaurant\/guests|onlineStore\/takeVisit)\.ts$/,
  /\/(realty\/stageBills|transport\/freightTax|works\/handover)\.ts$/,
]

/** Whatever stands inside one of these reaches no screen of the shop. */
function unheard(source: Source): (start: number) => boolean {
  const spans: { start: number; end: number }[] = []
  new Visitor({
    CallExpression({ callee, start, end }) {
      const name = callee.type === 'Identifier' ? callee.name : ''
      if (/^(deliver|page|customerPage)$/.test(name)) spans.push({ start, end })
    },
    NewExpression({ callee, start, end }) {
      if (callee.type === 'Identifier' && callee.name === 'Error') spans.push({ start, end })
    },
    Property({ key, start, end }) {
      if (key.type === 'Identifier' && key.name === 'seed') spans.push({ start, end })
    },
  }).visit(source.program)
  return (at) => spans.some(({ start, end }) => start <= at && at < end)
}

/** “Only 3 are left.” is for people, wherever it stands: an answer may hold it, or a rule hand it on. */
const READS_AS_SENTENCE = /^["“{\p{Lu}].*\p{Ll}{2}.*\s\S.*[.?!]$/su

/** The sentences in a file, with the places where they begin. */
function sentencesIn(source: Source): [text: string, start: number][] {
  if (ELSEWHERE.some((path) => path.test(source.path))) return []
  const isUnheard = unheard(source)
  const found: [string, number][] = []
  const read = (node: Expression) => {
    for (const text of sentencesOf(node)) {
      const isSql = /\b(SELECT|WHERE|AND) /.test(text)
      if (READS_AS_SENTENCE.test(text) && !isSql && !isUnheard(node.start)) {
        found.push([text, node.start])
      }
    }
  }
  new Visitor({ Literal: read, TemplateLiteral: read }).visit(source.program)
  return found
}

/** Where the words of a server file belong: a desk's among the desk's own. */
function textsFor(path: string): string {
  const desk = /^server\/(?:areas\/desks|core)\/(\w+)/.exec(path)?.[1]
  return desk && existsSync(`src/desks/${desk}`)
    ? `src/desks/${desk}/texts/hi.ts and gu.ts`
    : 'the texts/hi.ts and gu.ts of its area'
}

/** What the server says that a shopkeeper would read in English: refusals, and the words of the log. */
export function checkRefusals(
  sources: readonly Source[],
  { texts, fromServer }: Translated,
): string[] {
  const faults: string[] = []
  for (const source of sources) {
    const told = new Set<string>()
    const expect = (text: string, start: number) => {
      if (told.has(text) || !/\p{L}{2}/u.test(text.replace(/\{\d+\}/g, ''))) return
      // Such a one is for the application, which has a sentence of its own for it.
      if (/^[A-Z]+_[A-Z_]+:/.test(text)) return
      // With values in it, it is found again by its fixed words.
      const isThere = text.includes('{0}')
        ? fromServer.has(text) || (texts.has(text) && isSentence(text))
        : texts.has(text)
      if (isThere) return
      told.add(text)
      faults.push(
        `${at(source, start)} add “${text}” to what is \`fromServer\` in ${textsFor(source.path)}`,
      )
    }
    const visit = (callee: Expression, given: readonly Argument[], start: number) => {
      for (const text of [...refusalsOf(callee, given), ...deedsOf(callee, given)]) {
        expect(text, start)
      }
    }
    for (const [text, start] of sentencesIn(source)) expect(text, start)
    new Visitor({
      CallExpression: ({ callee, arguments: given, start }) => visit(callee, given, start),
      NewExpression: ({ callee, arguments: given, start }) => visit(callee, given, start),
    }).visit(source.program)
  }
  return faults
}

import { globSync, readFileSync } from 'node:fs'
import type { Argument, Expression } from 'oxc-parser'
import { SERVER_SENTENCES } from '#/net/serverSentences'
import { at, type Source, sourceOf, Visitor } from './sources'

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
  // A kind of record is asked for by its name, and refused by it.
  const isRecords =
    callee.type === 'MemberExpression' &&
    callee.property.type === 'Identifier' &&
    callee.property.name === 'records'
  return isRecords && second ? sentencesOf(second).map((name) => `${name} not found`) : []
}

/** Refusals of the server that a shopkeeper would read in English. */
export function checkRefusals(
  sources: readonly Source[],
  translated: ReadonlySet<string>,
  patterns: readonly string[] = SERVER_SENTENCES,
): string[] {
  const faults: string[] = []
  for (const source of sources) {
    const visit = (callee: Expression, given: readonly Argument[], start: number) => {
      for (const text of refusalsOf(callee, given)) {
        if (!/\p{L}{2}/u.test(text.replace(/\{\d+\}/g, ''))) continue
        // Such a one is for the application, which has a sentence of its own for it.
        if (/^[A-Z]+_[A-Z_]+:/.test(text)) continue
        if (!translated.has(text)) {
          faults.push(`${at(source, start)} add “${text}” to src/net/texts/hi.ts and gu.ts`)
        }
        if (text.includes('{0}') && !patterns.includes(text)) {
          faults.push(`${at(source, start)} add “${text}” to src/net/serverSentences.ts`)
        }
      }
    }
    new Visitor({
      CallExpression: ({ callee, arguments: given, start }) => visit(callee, given, start),
      NewExpression: ({ callee, arguments: given, start }) => visit(callee, given, start),
    }).visit(source.program)
  }
  return faults
}

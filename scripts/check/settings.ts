import { type Source, Visitor } from './sources'

/** Some settings that are kept together. */
export interface Settings {
  /** What the owner knows them as. */
  name: string
  keys: readonly string[]
  /** The file that keeps them. What it hands on counts when somebody else takes it. */
  store: string
  /** Their form and its client, which show a setting and obey none. */
  own: RegExp
  /** What a file says that reads one of them, where other things have such names, too. */
  near?: RegExp
  /** Those that are obeyed under another name. */
  as?: Readonly<Record<string, string>>
}

interface Read {
  key: string
  start: number
  /** Only named: a table of settings names them all. */
  isNamed: boolean
}

/** The fields that a file takes out of objects, and the texts that it names: either may be how a setting is read. */
function readsIn({ program }: Source): Read[] {
  const reads: Read[] = []
  /** A name in a table or in a type says nothing of its worth. */
  const names = new Set<number>()
  const add = (key: unknown, start: number, isNamed = false) => {
    if (typeof key === 'string') reads.push({ key, start, isNamed })
  }
  new Visitor({
    MemberExpression: ({ property, computed, start }) => {
      if (!computed && property.type === 'Identifier') add(property.name, start)
    },
    ObjectPattern: ({ properties }) => {
      for (const one of properties) {
        if (one.type === 'Property' && one.key.type === 'Identifier') add(one.key.name, one.start)
      }
    },
    Property: ({ key }) => void names.add(key.start),
    TSLiteralType: ({ literal }) => void names.add(literal.start),
    Literal: ({ value, start }) => {
      if (!names.has(start)) add(value, start, true)
    },
    // `pay.${mode}` reads all that begin so.
    TemplateLiteral: ({ quasis: [first], start }) => add(first?.value.cooked, start),
  }).visit(program)
  return reads
}

/** What others can take from a file, and from where to where each of it goes. */
const exportsOf = ({ text, program }: Source) =>
  program.body.flatMap((node) => {
    if (node.type !== 'ExportNamedDeclaration') return []
    const name = /^export (?:async )?(?:const|function) (\w+)/.exec(text.slice(node.start))?.[1]
    return name ? [{ name, start: node.start, end: node.end }] : []
  })

const isRead = (key: string, read: string): boolean =>
  read === key || (read.endsWith('.') && key.startsWith(read))

/** Settings that can be saved, and that nothing obeys. */
export function checkSettings(sources: readonly Source[], all: readonly Settings[]): string[] {
  const files = sources
    .filter(({ path }) => !/\/(texts|demo)\/|\bguide\.ts$/.test(path))
    .map((source) => ({ source, reads: readsIn(source) }))
  return all.flatMap(({ name, keys, store, own, near, as = {} }) => {
    const others = files.filter(
      ({ source: { path, text } }) =>
        path !== store && !own.test(path) && (near?.test(text) ?? true),
    )
    const kept = files.find(({ source }) => source.path === store)
    if (!kept || keys.length === 0) return [`${store}: none of the ${name} is kept here any more`]
    const handedOn = exportsOf(kept.source).filter((one) =>
      others.some(({ source }) => new RegExp(`\\b${one.name}\\b`).test(source.text)),
    )
    const read = new Set([
      ...others.flatMap(({ reads }) => reads.map(({ key }) => key)),
      ...kept.reads
        .filter(({ isNamed }) => !isNamed)
        .filter(({ start }) => handedOn.some((one) => one.start <= start && start < one.end))
        .map(({ key }) => key),
    ])
    return keys
      .filter((key) => ![...read].some((one) => isRead(as[key] ?? key, one)))
      .map((key) => `${store}: ${name} has “${key}”, which nothing obeys`)
  })
}

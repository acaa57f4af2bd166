const WORDS = /[\p{L}\p{M}]+|\p{N}+/gu

/** No firm and no bill's number has more of them. */
const MOST_WORDS = 12

/** Only with its slash: else M.S. Traders would be found on every trader's line. */
const MESSRS = /^\s*m\/s\b/

/** A firm is "& Co" on its bill, and "AND CO" with its bank. */
const partsOf = (text: string | null | undefined): string[] =>
  ((text ?? '').toLowerCase().replace(MESSRS, '').match(WORDS) ?? []).filter(
    (part) => part !== 'and',
  )

const AND_WITHIN = /(?<=\p{L}{3})and(?=\p{L}{2})/u

const inShort = (run: string): string =>
  run.replaceAll('private', 'pvt').replaceAll('limited', 'ltd')

/** Two numbers stay apart: "INV-3 1 July" is not INV-31. */
const withNext = (run: string, part: string): string =>
  /\p{N}$/u.test(run) && /^\p{N}/u.test(part) ? `${run} ${part}` : run + part

/** A name or a number without what people write between its parts. */
export const joined = (text: string | null | undefined): string =>
  inShort(partsOf(text).reduce(withNext, ''))

/**
 * All that a text may name: its words and numbers, and those that stand side by side. "INV-12" names no INV-1, and
 * "Prakasha" no Asha; "ASHATRADERS" is still Asha Traders.
 */
export function namedIn(...texts: readonly (string | null | undefined)[]): ReadonlySet<string> {
  const named = new Set<string>()
  for (const text of texts) {
    const parts = partsOf(text)
    for (const from of parts.keys()) {
      let run = ''
      for (const part of parts.slice(from, from + MOST_WORDS)) {
        run = withNext(run, part)
        const short = inShort(run)
        named.add(short)
        // Some banks leave out the blanks, too: "SHAHANDSONS".
        named.add(short.replace(AND_WITHIN, ''))
      }
    }
  }
  return named
}

/** Tells the small letters, the digits and the signs of a keyboard apart; other scripts share places. */
const LETTERS = 97

const letterAt = (text: string, at: number): number => text.charCodeAt(at) % LETTERS

/**
 * Which texts of a list may hold another text, told without reading them: for each letter and each pair
 * of neighbouring letters a row with one bit a text.
 */
export class LetterPairs {
  readonly #letters: (Uint32Array | undefined)[] = []
  readonly #pairs: (Uint32Array | undefined)[] = []
  readonly #words: number

  constructor(count: number) {
    this.#words = Math.ceil(count / 32)
  }

  /** The letters of a text that stood here before stay marked, which only costs a look too many. */
  add(place: number, text: string): void {
    for (let at = 0; at < text.length; at++) {
      const letter = letterAt(text, at)
      this.#mark(this.#letters, letter, place)
      if (at > 0) this.#mark(this.#pairs, letterAt(text, at - 1) * LETTERS + letter, place)
    }
  }

  #mark(rows: (Uint32Array | undefined)[], name: number, place: number): void {
    const row = (rows[name] ??= new Uint32Array(this.#words))
    row[place >> 5] = (row[place >> 5] ?? 0) | (1 << (place & 31))
  }

  /** All of them mark a text that holds the sought one; null where none does. */
  #rowsOf(sought: string): Uint32Array[] | null {
    const rows: Uint32Array[] = []
    for (let at = 0; at < Math.max(1, sought.length - 1); at++) {
      const letter = letterAt(sought, at)
      const row =
        sought.length === 1
          ? this.#letters[letter]
          : this.#pairs[letter * LETTERS + letterAt(sought, at + 1)]
      if (!row) return null
      rows.push(row)
    }
    return rows
  }

  /** In their order, the places of the texts that may hold all words of one of those sought. */
  *places(sought: readonly (readonly string[])[]): Generator<number> {
    const wanted = sought.flatMap((words) => {
      const rows = words.map((word) => this.#rowsOf(word))
      return rows.includes(null) ? [] : [rows.flatMap((one) => one ?? [])]
    })
    if (wanted.length === 0) return
    for (let word = 0; word < this.#words; word++) {
      let bits = 0
      for (const rows of wanted) {
        let all = -1
        for (let i = 0; i < rows.length && all !== 0; i++) all &= rows[i]?.[word] ?? 0
        bits |= all
      }
      for (; bits !== 0; bits &= bits - 1) yield word * 32 + 31 - Math.clz32(bits & -bits)
    }
  }
}

/*
 * Runs `readApart` against files built in memory: two that are small in bytes but huge once
 * unpacked, which must be refused, and ordinary ones that must be read. The papers are put
 * together by hand, from deflated streams that `pdfOf` wraps into pages; the lists come from the
 * xlsx library. The size of each packed file is checked before it is read, so that a refusal can
 * only be about what is inside.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { constants, deflateRawSync, deflateSync } from 'node:zlib'
import { expect, test } from 'vitest'
import { utils, write } from '@e965/xlsx'
import { testShop } from '../../demo/testShop'
import { readApart } from './readApart'

const MB = 1024 * 1024
/** The reader ends by itself long before, but a full machine takes its time to begin. */
const PATIENCE_MS = 90_000

/** Blanks, deflated twice: a few kilobytes. */
function blanks(megabytes: number): Buffer {
  // A full flush ends the chunk on a whole byte, refers to nothing before it and does not mark it
  // as the last. Only so can copies of one chunk stand end to end.
  const one = deflateRawSync(Buffer.alloc(MB, ' '), { finishFlush: constants.Z_FULL_FLUSH })
  const all = Array.from({ length: megabytes }, () => one)
  // The raw chunks have neither a beginning nor a last block, so both are put around them. The
  // second deflating then shrinks the 800 equal chunks themselves, which is why the paper has to
  // name its filter twice.
  return deflateSync(Buffer.concat([Buffer.from([0x78, 0x9c]), ...all, Buffer.from([3, 0])]))
}

/** A paper with these streams, one on each page. */
function pdfOf(streams: readonly Buffer[], filter: string): Uint8Array {
  // Objects 1 to 3 are the catalog, the page list and the font. Each page then takes two numbers:
  // the first is 4 with its stream in 5, the second 6 with 7.
  const pages = streams.map((_, at) => `${4 + at * 2} 0 R`)
  const objects: (string | Buffer)[][] = [
    ['<</Type/Catalog/Pages 2 0 R>>'],
    [`<</Type/Pages/Count ${pages.length}/Kids[${pages.join(' ')}]>>`],
    ['<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>'],
    ...streams.flatMap((stream, at) => [
      [
        `<</Type/Page/Parent 2 0 R/MediaBox[0 0 612 792]/Resources<</Font<</F 3 0 R>>>>/Contents ${5 + at * 2} 0 R>>`,
      ],
      [`<</Length ${stream.length}/Filter${filter}>>stream\n`, stream, '\nendstream'],
    ]),
  ]
  // An object's number is its place in the list, so the references above hold only while that
  // order stays.
  const parts = objects.flatMap((object, at) => [`${at + 1} 0 obj`, ...object, '\nendobj\n'])
  const all = ['%PDF-1.4\n', ...parts, 'trailer<</Root 1 0 R>>\n%%EOF']
  return new Uint8Array(Buffer.concat(all.map((part) => Buffer.from(part as string))))
}

test(
  'a small file with 800 MB inside is refused, and no till waits for it',
  async () => {
    const { make } = testShop()
    const bomb = pdfOf([blanks(800)], '[/FlateDecode/FlateDecode]')
    expect(bomb.length).toBeLessThan(50_000)
    // Either outcome becomes a text: a refusal ends the loop below instead of throwing out of it.
    const answer = readApart('pdf', bomb).then(String, String)
    let [told, saved] = ['', 0]
    while (!told) {
      await make('/contacts', { displayName: 'Asha' })
      saved++
      // While the file is still being read, the wait wins with an empty text and the loop saves
      // another contact.
      told = await Promise.race([answer, wait(50, '')])
    }
    expect(told).toContain('This file is too large to read.')
    // By count, since a full machine has its own seconds: one that waited for the file would have saved a single one.
    expect(saved).toBeGreaterThan(10)
  },
  PATIENCE_MS,
)

test(
  'a list of a few kilobytes whose one long text stands in each row is refused',
  async () => {
    // 4,000 rows of 30,000 letters are 120 million letters. The shared string table (`bookSST`)
    // writes the text once, and the rows only point to it.
    const rows = Array.from({ length: 4000 }, () => ['x'.repeat(30_000)])
    const sheet = utils.aoa_to_sheet([['Item name'], ...rows])
    const book = { SheetNames: ['Items'], Sheets: { Items: sheet } }
    const options = { type: 'buffer', bookType: 'xlsx', bookSST: true, compression: true } as const
    const bytes = new Uint8Array(write(book, options) as Buffer)
    expect(bytes.length).toBeLessThan(100_000)
    await expect(readApart('products', bytes)).rejects.toThrow('This file is too large to read.')
  },
  PATIENCE_MS,
)

test(
  'a bill of ten pages and a list of 5,000 items are read',
  async () => {
    const page = (at: number) => deflateSync(`BT /F 12 Tf 50 700 Td (Page ${at} Tea 247.28) Tj ET`)
    const bill = await readApart(
      'pdf',
      pdfOf(
        Array.from({ length: 10 }, (_, at) => page(at)),
        '/FlateDecode',
      ),
    )
    expect(bill.pages).toHaveLength(10)

    const rows = Array.from({ length: 5000 }, (_, at) => [`Item ${at}`, at])
    const sheet = utils.aoa_to_sheet([['Item name', 'Price'], ...rows])
    const book = { SheetNames: ['Items'], Sheets: { Items: sheet } }
    const bytes = new Uint8Array(write(book, { type: 'buffer', bookType: 'xlsx' }) as Buffer)
    // The heading is not counted: 5,001 rows in the sheet are 5,000 items.
    expect((await readApart('products', bytes)).rows).toHaveLength(5000)
    // A refusal made inside the reader has to arrive here with its own words.
    await expect(readApart('sheet', new TextEncoder().encode('%PDF-1.4'))).rejects.toThrow(
      'Choose a CSV or an Excel file.',
    )
  },
  PATIENCE_MS,
)

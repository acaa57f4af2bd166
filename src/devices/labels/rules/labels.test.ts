import { readFile } from 'node:fs/promises'
import { createRequire } from 'node:module'
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'
import { beforeAll, describe, expect, it } from 'vitest'
import { findByCode } from '#/devices/scan/rules/findByCode'
import { barcodeWidth, bars, ean13, type Symbology } from './barcode'
import { barDots, LABEL_SIZES, labelJob } from './labelJob'
import { cutPicture, inkWidth } from './labelPicture'
import {
  buildLabelPdf,
  codeFor,
  hasRoomFor,
  type LabelItem,
  PRESETS,
  sheetCount,
} from '../labelPdf'

// The reader's program comes from the installed package as bytes, so nothing is fetched. With
// fireImmediately the call gives a promise to wait for, and no test starts before the module is
// ready.
beforeAll(async () => {
  const program = createRequire(import.meta.url).resolve('zxing-wasm/reader/zxing_reader.wasm')
  await prepareZXingModule({
    overrides: { wasmBinary: (await readFile(program)).buffer },
    fireImmediately: true,
  })
})

type Box = readonly [left: number, top: number, width: number, height: number]

/** What a reader makes of black boxes on white paper, all in dots. */
async function readBoxes(boxes: readonly Box[], width: number, height: number) {
  // Filling with 255 makes every pixel white and opaque. The boxes below blacken three bytes of
  // each four, so the opacity stays.
  const data = new Uint8ClampedArray(width * height * 4).fill(255)
  for (const [left, top, wide, high] of boxes) {
    // Both edges are rounded, not the width, so bars that touch still touch after rounding. What
    // lies outside the image is cut off, and a code that leaves its label therefore fails to read.
    const [from, to] = [Math.max(0, Math.round(left)), Math.min(width, Math.round(left + wide))]
    for (let y = Math.max(0, Math.round(top)); y < Math.min(height, Math.round(top + high)); y++) {
      for (let x = from; x < to; x++) data.fill(0, (y * width + x) * 4, (y * width + x) * 4 + 3)
    }
  }
  const [found] = await readBarcodes({ data, width, height, colorSpace: 'srgb' })
  return found?.text
}

/**
 * At 3 dots a module, 36 dots leave 12 modules of white on each side; a reader needs such a margin
 * to find where the bars begin. A code that cannot be drawn gives blank paper, which reads as
 * undefined.
 */
function read(code: string, symbology: Symbology, [left, top, scale, high] = [36, 0, 3, 60]) {
  const boxes = (bars(code, symbology) ?? []).map(({ x, w }): Box => [
    left + x * scale,
    top,
    w * scale,
    high,
  ])
  return readBoxes(boxes, barcodeWidth(code, symbology) * scale + 2 * left, top + high)
}

describe('bars', () => {
  it('are read as what they say', async () => {
    // All 95 printable ASCII signs, from the space to the tilde. The digit texts make the encoder
    // change between letters and pairs: 12345 is written as 1, then 23 and 45.
    const signs = Array.from({ length: 95 }, (_, at) => String.fromCharCode(32 + at)).join('')
    const digits = ['1234', '12345', 'A1234', 'A12345-6789012B', '2000000000008']
    for (const code of ['ABC', signs.slice(0, 40), signs.slice(40), 'AB 12', ...digits]) {
      expect(await read(code, 'code128')).toBe(code)
    }
    for (let first = 0; first < 10; first++) {
      const code = codeFor(`${first}90123456789`, null, 'ean13') ?? ''
      expect(await read(code, 'ean13')).toBe(code)
    }
    // Start, three letters and check sign take 11 modules each and the stop 13: 5 × 11 + 13 = 68.
    // The next code is refused for its last digit, which would have to be 9.
    expect(barcodeWidth('ABC', 'code128')).toBe(68)
    expect(ean13('8900000100018')).toBeNull()
    for (const code of ['', 'चाय', 'a\tb']) expect(bars(code, 'code128')).toBeNull()
  })
})

describe('a sheet of labels', () => {
  // Presets are taken by position, so one inserted among them changes what these tests draw.
  const [small, sheet, roll] = [PRESETS[0]!, PRESETS[1]!, PRESETS[3]!]
  const show = { company: true, name: true, code: true, price: true, hsn: true }
  const tea: LabelItem = {
    name: 'Tea (green)',
    code: 'SKU-1',
    pricePaise: 1234_50,
    hsn: '0902',
    lead: 'Size: M · Colour: red',
    extra: ['Batch: 7'],
  }
  const draw = (items: LabelItem[], preset = sheet, blanks = 0) =>
    buildLabelPdf(items, {
      preset,
      symbology: 'code128',
      show,
      businessName: 'Mehta Kirana',
      blanks,
    })

  it('has each label at its place, and as many pages as it takes', () => {
    // The labels come first, then the places left blank. No labels need no sheet, even with five
    // blanks; 24 fill one; one blank before them pushes the last onto a second.
    expect([sheetCount(0, 5, sheet), sheetCount(24, 0, sheet), sheetCount(24, 1, sheet)]).toEqual([
      0, 1, 2,
    ])
    const pdf = draw([tea, tea], sheet, 23)
    expect(pdf).toContain('/Count 2')
    // Each label is clipped to its own rectangle, given in points with y counted from the bottom
    // of the page. So 7.25 mm from the left is 7.25 / 25.4 × 72 = 20.55.
    const corners = [...pdf.matchAll(/q (\S+) (\S+) (\S+) (\S+) re W n/g)].map((box) =>
      box.slice(1).map(Number),
    )
    // The last place of the first sheet, and the first of the second: 7.25 and 12.9 mm of margin.
    expect(corners).toEqual([
      [394.72, 36.57, 180, 96.09],
      [20.55, 709.23, 180, 96.09],
    ])
    // In a PDF text, brackets need a backslash, and \267 is the middle dot's code in octal.
    for (const text of [
      '(MEHTA KIRANA)',
      '(Tea \\(green\\))',
      '(Size: M \\267 Colour: red)',
      '(Batch: 7)',
      '(Rs. 1,234.50  HSN 0902)',
    ]) {
      expect(pdf).toContain(text)
    }
    expect(draw([tea], small)).not.toContain('MEHTA')
    const extra = ['MRP: Rs.24.00', 'Batch: B412', 'Packed: 03/25', 'Exp: 03/27']
    expect(draw([{ ...tea, extra }], small)).toContain('(Exp: 03/27)')
    expect(draw([{ ...tea, pricePaise: null }], roll)).not.toContain('Rs.')
  })

  // Sheets as they are sold: where their first label is cut, and how far it is to the next.
  it.each([
    ['a4-65', 4.75, 10.7, 40.6, 21.2],
    ['a4-24', 7.25, 12.9, 66, 33.9],
    ['a4-12', 4.65, 21.6, 101.6, 42.3],
    ['roll-50', 0, 0, 0, 0],
    ['roll-38', 0, 0, 0, 0],
  ])('is read inside the cut lines of %s', async (id, left, top, across, down) => {
    const preset = PRESETS.find((one) => one.id === id)!
    const { cols, rows, w, h, pageH } = preset
    // One label to a page stands for a label printer with 8 dots a millimetre; a sheet is read at
    // 300 dots an inch.
    const dots = cols * rows === 1 ? 8 : 300 / 25.4
    const codes = ['AB 12', '2000000000008', 'SKU-1']
    // The last place shows an error in the spacing at its largest, since it adds up over columns
    // and rows. On a roll both places are 0, and the set keeps one.
    for (const place of new Set([0, cols * rows - 1])) {
      for (const code of codes) {
        const pdf = draw([{ ...tea, code }], preset, place)
        // The corner comes from the table above, not from the preset, so a wrong margin in the
        // preset moves the bars off the label.
        const [x, y] = [left + (place % cols) * across, top + Math.floor(place / cols) * down]
        const boxes = [...pdf.matchAll(/^(\S+) (\S+) (\S+) (\S+) re f$/gm)].map((bar): Box => {
          const [from = 0, low = 0, wide = 0, high = 0] = bar
            .slice(1)
            .map((points) => (Number(points) / 72) * 25.4)
          // PDF counts upwards from the foot of the page and the image downwards from the label's
          // top, hence the subtraction from the page height.
          return [from - x, pageH - low - high - y, wide, high].map((mm) => mm * dots) as never
        })
        expect(await readBoxes(boxes, Math.floor(w * dots), Math.floor(h * dots))).toBe(code)
      }
    }
  })

  it('has no bars that run together', () => {
    // This code takes 321 modules: 28 signs of 11, with 2026 written as two pairs, and 13 for the
    // stop.
    const long = 'WOODEN-TOP-EXTRA-LARGE-2026'
    expect(PRESETS.map((preset) => hasRoomFor(preset, long, 'code128'))).toEqual([
      false,
      true,
      true,
      true,
      false,
    ])
  })

  // The last two columns are the codes expected as Code 128 and as EAN-13. Twelve digits gain a
  // check digit, or a leading 0 if they already end in one. A blank barcode gives way to the SKU,
  // but one in other letters does not: the item then has no code.
  it.each([
    ['8900000100019', 'X', '8900000100019', '8900000100019'],
    ['890000010001', null, '890000010001', '8900000100019'],
    ['036000291452', null, '036000291452', '0036000291452'],
    [' ', ' SKU-1 ', 'SKU-1', null],
    ['चाय', 'SKU-1', null, null],
    [null, null, null, null],
  ])('codes an item with barcode %s and SKU %s', (barcode, sku, any, thirteen) => {
    const codes = [codeFor(barcode, sku, 'code128'), codeFor(barcode, sku, 'ean13')]
    expect(codes).toEqual([any, thirteen])
    const item = { barcode, sku, autoPart: null }
    // Whatever is printed must lead the scanner back to the item, also when thirteen digits were
    // made from a stored twelve.
    for (const code of codes) if (code) expect(findByCode([item], code)).toBe(item)
  })
})

it('sends a label printer texts that it can set, and codes whole or not at all', () => {
  const [, size] = LABEL_SIZES
  // The room is 50 × 8 - 16 = 384 dots. Fourteen letters are reckoned as 11 × 17 + 2 = 189 modules
  // and fit at two dots each; fifteen make 200 and fit only at one; 32 make 387 and do not fit.
  // The quote mark would be replaced, so that code is refused.
  expect(
    ['A'.repeat(14), 'A'.repeat(15), 'A'.repeat(32), 'A"1', 'AB 12'].map((code) =>
      barDots(code, size),
    ),
  ).toEqual([2, 1, null, null, 2])
  const job = labelJob(size, [
    { name: 'TV 32" ₹', code: 'AB 12', price: '₹1,234.50', copies: 2.9 },
    { name: 'चाय', code: '', copies: 1000 },
  ])
  expect(new TextDecoder().decode(job).split('\r\n')).toEqual([
    'SIZE 50 mm,30 mm',
    'GAP 2 mm,0 mm',
    'DIRECTION 1',
    'CLS',
    'TEXT 8,8,"3",0,1,1,"TV 32 Rs"',
    'BARCODE 8,44,"128",130,1,0,2,2,"AB 12"',
    'TEXT 8,204,"3",0,1,1,"Rs 1,234.50"',
    'PRINT 2,1',
    'SIZE 50 mm,30 mm',
    'GAP 2 mm,0 mm',
    'DIRECTION 1',
    'CLS',
    'TEXT 8,8,"3",0,1,1,"???"',
    'PRINT 500,1',
    '',
  ])
})

/** The printer's own letters, and those under its bars. */
const LETTER = { wide: 16, high: 24 }

/** What a label printer draws for one label, in dots; an unknown command stops it. */
function printed(block: string) {
  const lines = block.split('\r\n').filter(Boolean)
  const [, widthMm = 0, heightMm = 0] =
    /^SIZE (\d+) mm,(\d+) mm$/.exec(lines[0]!)?.map(Number) ?? []
  const texts: Box[] = []
  const drawn: Box[] = []
  for (const line of lines.slice(1)) {
    // These draw nothing, so they are let through without a box.
    if (/^(GAP 2 mm,0 mm|DIRECTION 1|CLS|PRINT \d+,1)$/.test(line)) continue
    const [, x = 0, y = 0] = /^\w+ (\d+),(\d+),/.exec(line)?.map(Number) ?? []
    const [, words] = /^TEXT \d+,\d+,"3",0,1,1,"([^"]*)"$/.exec(line) ?? []
    // The \2 demands the same number for both bar widths.
    const [, tall, dots, code] =
      /^BARCODE \d+,\d+,"128",(\d+),1,0,(\d),\2,"([^"]+)"$/.exec(line) ?? []
    if (words !== undefined) texts.push([x, y, words.length * LETTER.wide, LETTER.high])
    else if (code) {
      const lefts = bars(code, 'code128') ?? []
      drawn.push(
        ...lefts.map((bar): Box => [
          x + bar.x * Number(dots),
          y,
          bar.w * Number(dots),
          Number(tall),
        ]),
      )
      texts.push([x, y + Number(tall) + 2, code.length * LETTER.wide, LETTER.high])
    } else throw new Error(`No printer knows ${line}`)
  }
  return { width: widthMm * 8, height: heightMm * 8, texts, drawn }
}

it.each(LABEL_SIZES)('is read off the label that a printer of $heightMm mm makes', async (size) => {
  const codes = ['AB 12', '2000000000008', 'A'.repeat(15)]
  const label = { name: 'Basmati rice, long grains', price: '₹1,234.50', copies: 1 }
  const job = new TextDecoder().decode(
    labelJob(
      size,
      codes.map((code) => ({ ...label, code })),
    ),
  )
  // The lookahead keeps SIZE at the head of each block; no name or code here may contain that
  // word.
  for (const [at, block] of job.split(/(?=SIZE)/).entries()) {
    const { width, height, texts, drawn } = printed(block)
    expect(await readBoxes(drawn, width, height)).toBe(codes[at])
    // The name, the code and the price stand one below the other.
    const ends = [0, ...texts.map(([, top, , high]) => top + high)]
    // As the list of ends begins with 0, entry i is the bottom of the text before text i.
    expect(texts.every(([, top], i) => top >= ends[i]!) && ends.at(-1)! <= height).toBe(true)
  }
})

it('prints names in Indian scripts as pictures', () => {
  // Two rows of sixteen dots, of which the last eight are white.
  const picture = { width: 16, height: 2, dots: Uint8Array.of(0b1010_0000, 0, 0xff, 0) }
  const name = cutPicture(picture, inkWidth(picture))
  expect(name).toEqual({ width: 8, height: 2, dots: Uint8Array.of(0b1010_0000, 0xff) })
  const [, size] = LABEL_SIZES
  const job = labelJob(size, [{ name: 'ચા', drawnName: name, code: 'T1', copies: 1 }])
  const command = Array.from('BITMAP 8,4,1,2,0,', (sign) => sign.charCodeAt(0))
  // Starting at byte 40 skips the S of SIZE and finds the one in CLS; the next B then opens
  // BITMAP. Bytes are compared because picture data is not text.
  const at = job.indexOf(66, job.indexOf(83, 40))
  expect(Array.from(job.subarray(at, at + command.length + 4))).toEqual([
    ...command,
    0b0101_1111,
    0,
    13,
    10,
  ])
  const pdf = buildLabelPdf([{ name: 'ચા', code: null, pricePaise: null, hsn: null }], {
    preset: PRESETS[0]!,
    symbology: 'code128',
    show: { company: false, name: true, code: false, price: false, hsn: false },
    businessName: '',
    blanks: 0,
    pictureOf: () => name,
  })
  // The PDF keeps the picture's bytes, a0 and ff, and /D [1 0] makes set bits the inked ones; the
  // printer command above has them inverted.
  expect(pdf).toContain('/W 8 /H 2 /IM true /BPC 1 /D [1 0] /F /AHx ID a0ff> EI')
  expect(pdf).not.toContain('(??')
})

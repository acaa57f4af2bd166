import { readFile } from 'node:fs/promises'
import { createRequire } from 'node:module'
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'
import { beforeAll, describe, expect, it } from 'vitest'
import { barcodeWidth, bars, ean13, type Symbology } from './barcode'
import { barDots, LABEL_SIZES, labelJob } from './labelJob'
import { buildLabelPdf, codeFor, type LabelItem, PRESETS, sheetCount } from '../labelPdf'

beforeAll(async () => {
  const program = createRequire(import.meta.url).resolve('zxing-wasm/reader/zxing_reader.wasm')
  await prepareZXingModule({
    overrides: { wasmBinary: (await readFile(program)).buffer },
    fireImmediately: true,
  })
})

/** What a reader makes of the drawn bars. */
async function read(code: string, symbology: Symbology): Promise<string | undefined> {
  const [scale, quiet, height] = [3, 12, 60]
  const width = (barcodeWidth(code, symbology) + 2 * quiet) * scale
  const data = new Uint8ClampedArray(width * height * 4).fill(255)
  for (const { x, w } of bars(code, symbology) ?? []) {
    for (let at = (x + quiet) * scale; at < (x + w + quiet) * scale; at++) {
      for (let y = 0; y < height; y++) data.fill(0, (y * width + at) * 4, (y * width + at) * 4 + 3)
    }
  }
  const [found] = await readBarcodes({ data, width, height, colorSpace: 'srgb' })
  return found?.text
}

describe('bars', () => {
  it('are read as what they say', async () => {
    const signs = Array.from({ length: 95 }, (_, at) => String.fromCharCode(32 + at)).join('')
    for (const code of ['ABC', signs.slice(0, 40), signs.slice(40), 'AB 12']) {
      expect(await read(code, 'code128')).toBe(code)
    }
    for (let first = 0; first < 10; first++) {
      const code = codeFor(`${first}90123456789`, null, 'ean13') ?? ''
      expect(await read(code, 'ean13')).toBe(code)
    }
    expect(barcodeWidth('ABC', 'code128')).toBe(68)
    expect(ean13('8900000100018')).toBeNull()
    for (const code of ['', 'चाय', 'a\tb']) expect(bars(code, 'code128')).toBeNull()
  })
})

describe('a sheet of labels', () => {
  const [small, sheet, roll] = [PRESETS[0]!, PRESETS[1]!, PRESETS[3]!]
  const show = { company: true, name: true, code: true, price: true, hsn: true }
  const tea: LabelItem = {
    ...{ name: 'Tea (green)', code: 'SKU-1', pricePaise: 1234_50, hsn: '0902' },
    ...{ lead: 'Size: M · Colour: red', extra: ['Batch: 7'] },
  }
  const draw = (items: LabelItem[], preset = sheet, blanks = 0) =>
    buildLabelPdf(items, {
      ...{ preset, symbology: 'code128', show, businessName: 'Mehta Kirana', blanks },
    })

  it('has each label at its place, and as many pages as it takes', () => {
    expect([sheetCount(0, 5, sheet), sheetCount(24, 0, sheet), sheetCount(24, 1, sheet)]).toEqual([
      0, 1, 2,
    ])
    const pdf = draw([tea, tea], sheet, 23)
    expect(pdf).toContain('/Count 2')
    const corners = [...pdf.matchAll(/q (\S+) (\S+) (\S+) (\S+) re W n/g)].map((box) =>
      box.slice(1).map(Number),
    )
    // The last place of the first sheet, and the first of the second: 7.25 and 12.9 mm of margin.
    expect(corners).toEqual([
      [394.72, 36.57, 180, 96.09],
      [20.55, 709.23, 180, 96.09],
    ])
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
    expect(draw([{ ...tea, pricePaise: null }], roll)).not.toContain('Rs.')
  })

  it.each([
    ['8900000100019', 'X', '8900000100019', '8900000100019'],
    ['890000010001', null, '890000010001', '8900000100019'],
    [' ', ' SKU-1 ', 'SKU-1', null],
    ['चाय', 'SKU-1', null, null],
    [null, null, null, null],
  ])('codes an item with barcode %s and SKU %s', (barcode, sku, any, thirteen) => {
    expect([codeFor(barcode, sku, 'code128'), codeFor(barcode, sku, 'ean13')]).toEqual([
      any,
      thirteen,
    ])
  })
})

it('sends a label printer texts that it can set, and codes whole or not at all', () => {
  const [, size] = LABEL_SIZES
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
    ...['SIZE 50 mm,30 mm', 'GAP 2 mm,0 mm', 'DIRECTION 1', 'CLS'],
    'TEXT 8,8,"3",0,1,1,"TV 32 Rs"',
    'BARCODE 8,44,"128",130,1,0,2,2,"AB 12"',
    'TEXT 8,184,"3",0,1,1,"Rs 1,234.50"',
    'PRINT 2,1',
    ...['SIZE 50 mm,30 mm', 'GAP 2 mm,0 mm', 'DIRECTION 1', 'CLS'],
    'TEXT 8,8,"3",0,1,1,"???"',
    'PRINT 500,1',
    '',
  ])
})

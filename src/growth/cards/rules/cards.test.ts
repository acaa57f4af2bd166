/*
 * Checks the drawings of the card and the standee, their file names and the rule for review links.
 * Drawings are mostly not compared whole: draw fills in an empty card with a fixed palette, and
 * textsOf reads the texts back out of the SVG with their places and sizes. Codes are found by the
 * translate of their paths. The tests therefore lean on how drawLine and drawCode write their
 * attributes, and a change there can break them though the picture stays the same.
 */
import { expect, test } from 'vitest'
import type { CardQr } from './cardQr'
import {
  CARD_DESIGNS,
  CARD_H,
  CARD_W,
  cardFileName,
  type CardFields,
  cardSvg,
  EMPTY_CARD,
} from './cardSvg'
import { type CardPalette, wrapText } from './drawing'
import { checkReviewLink } from './reviewLink'
import { standeeFileName, standeeSvg } from './standeeSvg'

const palette: CardPalette = {
  paper: '#FFFFFF',
  ink: '#17211F',
  soft: '#55625F',
  warm: '#FBF4E6',
  night: '#0F1312',
  onNight: '#F2F6F5',
  accent: '#0B6B6B',
  onAccent: '#FFFFFE',
  font: "sans-serif, 'Noto Sans'",
}
/**
 * Has a run of two dark squares, a single one and a full row, so the joining of neighbours shows
 * in the path.
 */
const qr: CardQr = { size: 3, rows: ['110', '001', '111'], text: 'x' }
const draw = (design: string, card: Partial<CardFields>) =>
  cardSvg(design, { ...EMPTY_CARD, shop: 'Mehta Stores', ...card }, palette)

interface Drawn {
  text: string
  x: number
  y: number
  size: number
}

/**
 * The pattern needs x and y first and font-size after them, the order in which drawLine writes
 * them. Texts come back still escaped.
 */
const textsOf = (svg: string): Drawn[] =>
  [
    ...svg.matchAll(/<text x="([\d.]+)" y="([\d.]+)"[^>]*? font-size="([\d.]+)"[^>]*>([^<]*)</g),
  ].map(([, x, y, size, text = '']) => ({ text, x: Number(x), y: Number(y), size: Number(size) }))

// An emoji counts as two letters here: four are 8 long, a cut at 5 leaves half of the third, and
// that half is dropped before the dots.
test.each([
  ['a b  c', 3, 2, ['a b', 'c']],
  ['Unbreakableword is long', 6, 2, ['Unbreakableword', 'is…']],
  ['one two three four', 5, 2, ['one', 'two…']],
  ['   ', 5, 2, []],
  ['ab 🛍🛍🛍🛍 cd', 6, 2, ['ab', '🛍🛍…']],
  ['ए वस्त्र भंडार', 4, 2, ['ए', 'वस…']],
])('%o wrapped to %i letters', (text, width, most, lines) => {
  // The last line is cut to the width before it ends in dots, whether it was longer or not.
  expect(wrapText(text, width, most)).toEqual(lines)
})

test('the texts stand one below the other, and the codes side by side at the right', () => {
  const svg = draw('classic', {
    tagline: 'Wholesale',
    owner: 'Asha',
    ownerLabel: 'Owner',
    phone: ' 98250 ',
    gstin: '24AAKFS4821M1ZW',
    whatsappQr: qr,
    upiQr: qr,
    upiCaption: 'Pay',
  })
  // The WhatsApp code has no caption here, so "Pay" is the only one. Its middle is 634 + 170 / 2 =
  // 719 and its baseline 360 + 170 + 24 = 554.
  expect(textsOf(svg)).toEqual([
    { text: 'Mehta Stores', x: 60, y: 110, size: 54 },
    { text: 'Wholesale', x: 60, y: 175.4, size: 26 },
    { text: 'Owner: Asha', x: 60, y: 219.4, size: 24 },
    { text: '98250', x: 60, y: 269.4, size: 24 },
    { text: 'GSTIN 24AAKFS4821M1ZW', x: 60, y: 305.4, size: 20 },
    { text: 'Pay', x: 719, y: 554, size: 19 },
  ])
  expect(svg).toContain('translate(634 360)')
  expect(svg).toContain('translate(830 360)')
  // A square is (170 - 2 * 12) / 3 = 48.67 wide, so the two dark ones of the first row make one
  // box of 97.33, set in by the margin of 12.
  expect(svg).toContain('M12.00 12.00h97.33v48.67h-97.33z')
})

test('a name grows smaller until it fits on two lines', () => {
  const long = 'The Great Anand Provision and General Merchant Stores of Station Road'
  // Night begins at 52 and goes down by 4, so it ends at 32, the first size that is not above 34.
  expect(textsOf(draw('night', { shop: long, upiQr: qr })).map(({ size }) => size)).toEqual([
    32, 32,
  ])
  // Classic ends at 34, where a line holds 24 letters and this name still needs more than two
  // lines, so the second is cut.
  expect(textsOf(draw('classic', { shop: long, upiQr: qr })).at(-1)?.text).toMatch(/…$/)
})

test('what is longer than the paper is drawn smaller', () => {
  // A single word cannot be wrapped, so the name stays on one line and only fitted can make it
  // smaller.
  const shop = 'Shreeambikavastrabhandaranandgujarat'
  const sizes = CARD_DESIGNS.map((design) => textsOf(draw(design, { shop }))[0]!.size)
  for (const size of sizes) expect(size * shop.length * 0.55).toBeLessThan(CARD_W - 60)
  const logo = 'data:image/png;base64,iVBORw0='
  // At 62 the first line is reckoned about 752 wide, with 746 free before the logo at 820. It
  // shrinks, and the short second line, which would fit, follows it.
  const [first, second] = textsOf(draw('bold', { shop: 'SHRI WOMENS WORLD ANAND', logo }))
  expect(first!.size).toBeLessThan(62)
  expect(second!.size).toBe(first!.size)
})

test('nothing typed can add to the drawing, and only a picture is a logo', () => {
  const svg = draw('bold', { shop: `A & B's <script> "x"` })
  expect(svg).toContain(`A &amp; B's &lt;script&gt;`)
  expect(svg).not.toContain('<script>')
  // A web address, data of another kind and a quote within the data each give the same card as no
  // logo at all.
  for (const logo of ['https://shop.example/logo.png', 'data:text/html,x', 'data:image/png,a"b']) {
    expect(draw('classic', { logo })).toBe(draw('classic', {}))
  }
  // Classic starts its texts at 238 beside a logo and at 60 without one, so this x shows that the
  // logo was accepted.
  expect(draw('classic', { logo: 'data:image/png;base64,iVBORw0=' })).toContain('x="238" y="110"')
  expect(draw('unheard of', {})).toBe(draw('night', {}))
})

test('the town and the PIN of a long address are on every card, and nothing below it', () => {
  const address =
    'Shop No. 14-15, Ground Floor, Navrang Complex, Opposite Old Civil Hospital, Near Lal Darwaja, Station Road, Anand, Gujarat 388001'
  const contact = { phone: '98250 41177', email: 'a@shop.example', website: 'www.shop.example' }
  const shop = 'Shree Ambika Provision and General Stores'
  const card = { shop, owner: 'Bhikhubhai', tagline: 'Wholesale', ...contact, address }
  for (const design of CARD_DESIGNS) {
    // These cards have neither logo nor codes, and an empty powered text leaves out the footer, so
    // the lowest y is that of the column.
    const texts = textsOf(draw(design, { ...card, gstin: '24AAKFS4821M1ZW' }))
    expect(texts.map(({ text }) => text).join(' ')).toContain('Anand, Gujarat 388001')
    expect(Math.max(...texts.map(({ y }) => y))).toBeLessThan(CARD_H - 20)
  }
})

test('no text reaches a code', () => {
  const full = {
    shop: 'Shree Ambika Vastra Bhandar',
    owner: 'Rameshbhai Patel',
    ownerLabel: 'Owner',
    tagline: 'Sarees, suits and dress material',
    phone: '+91 98250 10011',
    email: 'ambika.vastra.bhandar.anand@example.com',
    website: 'www.ambika-vastra-bhandar-anand.example',
    address: '204 Satyam Complex, Opposite Town Hall, Near Bus Stand, Anand, 388001',
    gstin: '24AAKFS4821M1ZW',
    whatsappQr: qr,
    upiQr: qr,
  }
  const logo = 'data:image/png;base64,iVBORw0='
  const reaching = CARD_DESIGNS.flatMap((design) =>
    [null, logo].flatMap((picture) => {
      const svg = draw(design, { ...full, logo: picture })
      const codes = [...svg.matchAll(/translate\((\d+) (\d+)\)/g)].map(([, x, y]) =>
        [x, y].map(Number),
      )
      // The leftmost edge and the top of the two codes bound the area that texts must stay out of.
      const left = Math.min(...codes.map(([x = 0]) => x))
      const top = Math.min(...codes.map(([, y = 0]) => y))
      const isCentred = design === 'elegant'
      return textsOf(svg)
        .filter(({ text, x, y, size }) => {
          // Half the size stands for the width of a letter. A centred text reaches only half its
          // width to the right of its x.
          const wide = text.length * size * 0.5
          return y > top && x < left && (isCentred ? x + wide / 2 : x + wide) > left
        })
        .map(({ text }) => `${design}: ${text}`)
    }),
  )
  // Comparing with an empty list makes a failure name the design and the text that ran too far.
  expect(reaching).toEqual([])
  // Nobody finds a shop, or writes to it, without its town and PIN code; and it all stands on the card.
  for (const design of CARD_DESIGNS) {
    const texts = textsOf(draw(design, { ...full, whatsappQr: null, upiQr: null }))
    expect(texts.map(({ text }) => text).join(' ')).toContain('Anand, 388001')
    expect(Math.max(...texts.map(({ y }) => y))).toBeLessThan(560)
  }
  expect([CARD_W, CARD_H]).toEqual([1050, 600])
})

test('the standee keeps its order, however long its texts are', () => {
  const fields = {
    shop: 'Mehta',
    headline: 'Chat with us',
    caption: 'Scan',
    phone: '98250',
    qr,
    powered: '',
  }
  const rows = (svg: string) => textsOf(svg).map(({ y }) => y)
  expect(rows(standeeSvg(fields, palette))).toEqual([150, 262, 1142, 1204])
  const long = {
    shop: 'Shree Ambika Vastra Bhandar',
    headline: 'Loved your visit? Please review us on Google',
  }
  // The longer name and headline take three rows more; the last two rows move down by 252 and stay
  // 62 apart.
  expect(rows(standeeSvg({ ...fields, ...long }, palette))).toEqual([
    150, 222, 334, 424, 514, 1394, 1456,
  ])
})

// Card names are put in small letters while standee names keep their capitals, and each has its
// own word for a name with nothing Latin in it.
test.each([
  [cardFileName('Green Leaf Stores', 'png'), 'green-leaf-stores-card.png'],
  [cardFileName('मेहता स्टोर', 'pdf'), 'business-card.pdf'],
  [cardFileName('मेहता-offer', 'png'), 'offer-card.png'],
  [standeeFileName('Green Leaf Stores', 'review', 'pdf'), 'Green-Leaf-Stores-review-standee.pdf'],
  [standeeFileName('मेहता', 'review', 'pdf'), 'shop-review-standee.pdf'],
])('a file is called %s', (name, expected) => {
  expect(name).toBe(expected)
})

test.each([
  ['  ', 'empty'],
  ['http://g.page/r/x', 'not_https'],
  ['https://g.page/r/ x', 'not_https'],
  [`http://g.page/${'x'.repeat(400)}`, 'not_https'],
  [`https://g.page/${'x'.repeat(285)}`, 'ok'],
  [`https://g.page/${'x'.repeat(286)}`, 'too_long'],
  ['HTTPS://SEARCH.GOOGLE.CO.IN/local', 'ok'],
  ['https://google.com:443/x', 'not_google'],
  ['https://notgoogle.com/x', 'not_google'],
  ['https://google.com.evil-1.example/x', 'not_google'],
])('the review link %o is %s', (link, code) => {
  expect(checkReviewLink(link).code).toBe(code)
})

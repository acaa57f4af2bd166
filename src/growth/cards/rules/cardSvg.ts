/*
 * Draws a business card as one SVG string of 1050 by 600 units. cardSvg checks the logo, asks
 * designOf for the colours, the ground and the places of the chosen design, and sets the codes at
 * the right. textBlock then stacks the texts downwards, and besideOthers shrinks lines that would
 * run into a code, the logo or the card's edge. The layers are joined from the ground up, so later
 * ones cover earlier ones. Nothing is kept between calls.
 */
import type { CardQr } from './cardQr'
import {
  type CardPalette,
  drawLine,
  element,
  escapeSvg,
  fitted,
  type Line,
  qrPath,
  wrapText,
} from './drawing'

export const CARD_DESIGNS = ['classic', 'modern', 'bold', 'elegant', 'night'] as const
export type CardDesign = (typeof CARD_DESIGNS)[number]

export const CARD_W = 1050
export const CARD_H = 600

/** The coloured panel of the modern card. */
const PANEL_W = 340

/** Free paper between a text and what it must not touch. */
const ROOM = 14

/** What stands on a business card. */
export interface CardFields {
  shop: string
  owner: string
  /** The word before the owner's name. */
  ownerLabel: string
  tagline: string
  phone: string
  email: string
  website: string
  address: string
  gstin: string
  /** A picture as a data URI: a card fetches nothing. */
  logo: string | null
  whatsappQr: CardQr | null
  upiQr: CardQr | null
  whatsappCaption: string
  upiCaption: string
  powered: string
}

export const EMPTY_CARD: CardFields = {
  shop: '',
  owner: '',
  ownerLabel: '',
  tagline: '',
  phone: '',
  email: '',
  website: '',
  address: '',
  gstin: '',
  logo: null,
  whatsappQr: null,
  upiQr: null,
  whatsappCaption: '',
  upiCaption: '',
  powered: '',
}

/**
 * The characters allowed after the comma include no double quote, space or angle bracket, so
 * data:image/png,a"b is no logo. A web address is none either, as the card would have to fetch it.
 */
const LOGO =
  /^data:image\/(?:png|jpeg|jpg|webp|gif|svg\+xml)(?:;[a-z0-9=-]+)*,[A-Za-z0-9+/=%._~!*'()-]+$/

type Box = readonly [x: number, y: number, width: number, height: number]

interface Inks {
  name: string
  text: string
  soft: string
  accent: string
  caption: string
  footer: string
}

/**
 * The right edge is that of the last code, and bottom lies 30 below the squares, which leaves a
 * strip for the caption: size 170 and bottom 560 put the top of the code at 360.
 */
interface Codes {
  size: number
  right: number
  bottom: number
}

/** Where the texts stand, and how large the shop's name begins. */
interface Block {
  /**
   * The left edge of the texts, or their middle when isCentred is set.
   */
  x: number
  y: number
  /** In letters. */
  width: number
  nameSize: number
  isCentred?: boolean
}

interface Design {
  inks: Inks
  logo: Box
  block: Block
  codes: Codes
  footerX: number
  /** What lies under the texts; the logo is drawn after the ground. */
  ground: string
  mark?: string
  /** The tagline stands by itself: it is not in the block. */
  panel?: string
}

const rect = (attributes: Parameters<typeof element>[1]): string => element('rect', attributes)
const whole = (fill: string): string => rect({ width: CARD_W, height: CARD_H, fill })

/**
 * A name that is not listed falls to the default, which is the night card. Without a logo, classic
 * and night move the texts to the left and elegant moves them up, so no gap is left.
 */
function designOf(design: string, card: CardFields, c: CardPalette, hasLogo: boolean): Design {
  // One code of either kind is enough to narrow the lines. Elegant keeps its width and leaves it
  // to besideOthers to make room.
  const hasCode = Boolean(card.whatsappQr ?? card.upiQr)
  const large = { size: 170, right: 1000, bottom: 560 }
  const onPaper = { name: c.ink, text: c.ink, soft: c.soft, accent: c.accent, caption: c.soft }
  switch (design) {
    case 'classic':
      return {
        inks: { ...onPaper, footer: c.soft },
        ground: whole(c.paper) + rect({ width: CARD_W, height: 16, fill: c.accent }),
        logo: [60, 56, 150, 150],
        block: { x: hasLogo ? 238 : 60, y: 110, width: hasCode ? 24 : 32, nameSize: 54 },
        codes: large,
        footerX: 60,
      }
    // The logo, the circle that replaces it and the tagline share the middle of the panel, x 170
    // of 340; the block begins to the right of it, at 390.
    case 'modern':
      return {
        inks: { ...onPaper, footer: c.onAccent },
        ground: whole(c.paper) + rect({ width: PANEL_W, height: CARD_H, fill: c.accent }),
        logo: [60, 70, 220, 160],
        mark: hasLogo
          ? ''
          : element('circle', { cx: 170, cy: 150, r: 64, fill: c.onAccent, opacity: '0.18' }),
        panel: panelTagline(card, c),
        block: { x: 390, y: 110, width: hasCode ? 24 : 34, nameSize: 50 },
        codes: { size: 160, right: 1000, bottom: 560 },
        footerX: 28,
      }
    case 'bold': {
      const ink = c.onAccent
      return {
        inks: { name: ink, text: ink, soft: ink, accent: ink, caption: ink, footer: ink },
        ground: whole(c.accent),
        logo: [820, 40, 170, 120],
        block: { x: 60, y: 120, width: hasCode ? 26 : 34, nameSize: 62 },
        codes: large,
        footerX: 60,
      }
    }
    // The logo, the rule and the texts are centred on x 525, half of the card. A logo ends at y
    // 124, so with one the rule and the name stand lower.
    case 'elegant': {
      const y = hasLogo ? 140 : 100
      const line = { x1: 455, y1: y, x2: 595, y2: y, stroke: c.accent, 'stroke-width': 2 }
      const frame = { x: 22, y: 22, width: 1006, height: 556, fill: 'none' }
      return {
        inks: { ...onPaper, footer: c.soft },
        ground: whole(c.warm) + rect({ ...frame, stroke: c.accent, 'stroke-width': 3 }),
        logo: [470, 44, 110, 80],
        mark: element('line', line),
        block: { x: 525, y: hasLogo ? 196 : 160, width: 34, nameSize: 46, isCentred: true },
        codes: { size: 120, right: 990, bottom: 570 },
        footerX: 60,
      }
    }
    default: {
      const ink = c.onNight
      return {
        inks: { name: ink, text: ink, soft: ink, accent: c.accent, caption: ink, footer: ink },
        ground:
          whole(c.night) + rect({ x: 60, y: 64, width: 10, height: 472, rx: 5, fill: c.accent }),
        logo: [96, 56, 110, 110],
        block: { x: hasLogo ? 230 : 96, y: 118, width: hasCode ? 24 : 32, nameSize: 52 },
        codes: large,
        footerX: 96,
      }
    }
  }
}

const panelTagline = ({ tagline }: CardFields, c: CardPalette): string =>
  wrapText(tagline, 20, 3)
    .map((text, i) =>
      drawLine(
        fitted(
          {
            text,
            x: 170,
            y: 300 + 34 * i,
            size: 26,
            weight: 600,
            fill: c.onAccent,
            isCentred: true,
          },
          PANEL_W - 2 * ROOM,
        ),
        c.font,
      ),
    )
    .join('')

/**
 * The bound for going on, not for the result: from 52 in steps of 4 the loop passes 36 and ends at
 * 32.
 */
const SMALLEST_NAME = 34
const NAME_WEIGHT = 800

function nameLines(name: string, width: number, startSize: number) {
  // The block's width counts letters at a size of about 30, so larger letters get fewer to a line:
  // 24 at size 54 gives floor(24 * 30 / 54 * 1.15) = 15.
  const widthAt = (size: number) => Math.max(8, Math.floor(((width * 30) / size) * 1.15))
  let size = startSize
  // Infinity asks for the uncut number of lines. A name that still needs more than two at the last
  // size is cut by the wrapText below.
  while (size > SMALLEST_NAME && wrapText(name, widthAt(size), Infinity).length > 2) size -= 4
  return { size, lines: wrapText(name, widthAt(size)) }
}

const WIDEST_ADDRESS = 60
const LINE_H = 27
const BOTTOM = CARD_H - 45

/**
 * The town and its PIN stand last. A long address has as many lines as there is room below, and wider ones where
 * that is not enough.
 */
function addressLines(address: string, width: number, room: number): string[] {
  // At least three lines even where the room is less, and at most five: a room of 120 gives
  // floor(120 / 27) = 4.
  const most = Math.min(5, Math.max(3, Math.floor(room / LINE_H)))
  let letters = width
  // Widens by one letter at a time, so the lines get no wider than they must. An address that is
  // too long even at 60 letters ends in "…".
  while (letters < WIDEST_ADDRESS && wrapText(address, letters, Infinity).length > most) letters++
  return wrapText(address, letters, most)
}

/** The column of texts, from the shop's name down to its GSTIN. */
export function textBlock(card: CardFields, block: Block, inks: Inks): Line[] {
  const { x, width, isCentred } = block
  const lines: Line[] = []
  let { y } = block
  // Writes at the y of that moment, so each entry below the name must move y before it calls this.
  const put = (text: string, size: number, weight: number, fill: string) =>
    lines.push({ text, x, y, size, weight, fill, isCentred })
  const [tagline, owner, gstin] = [card.tagline.trim(), card.owner.trim(), card.gstin.trim()]

  const name = nameLines(card.shop, width, block.nameSize)
  for (const text of name.lines) {
    put(text, name.size, NAME_WEIGHT, inks.name)
    y += 1.1 * name.size
  }
  if (tagline) {
    y += 6
    put(tagline, 26, 600, inks.accent)
    y += 14
  }
  if (owner) {
    y += 30
    put(card.ownerLabel ? `${card.ownerLabel}: ${owner}` : owner, 24, 600, inks.text)
  }
  // In classic, a name of one line at size 54 stands at 110 and leaves y at 169.4. The tagline
  // then stands at 175.4, the owner at 219.4 and the first contact at 219.4 + 14 + 36 = 269.4.
  y += 14
  for (const contact of [card.phone, card.email, card.website]) {
    if (!contact.trim()) continue
    y += 36
    put(contact.trim(), 24, 400, inks.text)
  }
  // The GSTIN comes after the address, so its 36 are held back before the address lines are
  // counted.
  const room = BOTTOM - y - (gstin ? 36 : 0)
  for (const [i, text] of addressLines(card.address, width + 6, room).entries()) {
    y += i === 0 ? 34 : LINE_H
    put(text, 21, 400, inks.soft)
  }
  if (gstin) {
    y += 36
    put(`GSTIN ${gstin}`, 20, 600, inks.soft)
  }
  return lines
}

interface Placed {
  qr: CardQr
  caption: string
  x: number
  y: number
  size: number
}

const BETWEEN_CODES = 26

function placedCodes(card: CardFields, { size, right, bottom }: Codes): Placed[] {
  const codes = [
    { qr: card.upiQr, caption: card.upiCaption },
    { qr: card.whatsappQr, caption: card.whatsappCaption },
  ].flatMap(({ qr, caption }) => (qr ? [{ qr, caption }] : []))
  // Counted back from the right edge, so a single code of either kind takes the corner. Two of
  // size 170 stand at 1000 - 170 - 196 = 634 and at 830.
  return codes.map((code, i) => ({
    ...code,
    size,
    x: right - size - (codes.length - 1 - i) * (size + BETWEEN_CODES),
    y: bottom - size - 30,
  }))
}

/**
 * The box in the paper colour keeps a light margin of 12 around the dark squares on a coloured or
 * dark ground. A caption has room for 20 more than its code, less than the gap of 26, so that two
 * captions stay apart.
 */
const drawCode = ({ qr, caption, x, y, size }: Placed, c: CardPalette, ink: string): string =>
  element(
    'g',
    {},
    [
      rect({ x, y, width: size, height: size, rx: '14', fill: c.paper }),
      element('path', {
        transform: `translate(${x} ${y})`,
        fill: c.ink,
        d: qrPath(qr, size, 12),
      }),
      caption &&
        drawLine(
          fitted(
            {
              text: caption,
              x: x + size / 2,
              y: y + size + 24,
              size: 19,
              weight: 600,
              fill: ink,
              isCentred: true,
            },
            size + BETWEEN_CODES - 6,
          ),
          c.font,
        ),
    ].join(''),
  )

interface Place {
  x: number
  y: number
  height: number
}

/** Smaller where it would run into a code, which no phone reads with letters on it, or off the card. */
function besideOthers(line: Line, others: readonly Place[]): Line {
  const { x, y, size, isCentred } = line
  // Only what begins to the right of the line's x counts, so a logo to the left of the texts is
  // ignored. The line is taken to reach from its baseline y up to y - size.
  const inTheWay = others.filter(
    (other) => other.x > x && y > other.y - ROOM && y - size < other.y + other.height,
  )
  const left = Math.min(CARD_W, ...inTheWay.map((other) => other.x)) - ROOM
  // A centred line grows to both sides, so its room is twice the way to the nearest obstacle: from
  // 525 to 1036 that is 1022.
  return fitted(line, isCentred ? 2 * (left - x) : left - x)
}

/** A business card as the text of an SVG. The same card always gives the same text. */
export function cardSvg(design: string, card: CardFields, palette: CardPalette): string {
  // A logo that does not match counts as none from here on, so the design does not keep a place
  // for it.
  const logo = card.logo && LOGO.test(card.logo) ? card.logo : null
  const {
    inks,
    ground,
    mark = '',
    panel,
    block,
    ...at
  } = designOf(design, card, palette, logo !== null)
  const [x, y, width, height] = at.logo
  const codes = placedCodes(card, at.codes)
  // The 30 cover the strip of the caption, so texts keep clear of that too.
  const others = codes.map((code) => ({ x: code.x, y: code.y, height: code.size + 30 }))
  if (logo) others.push({ x, y, height })
  // With a panel the tagline is drawn there, so the block gets an empty one and does not repeat
  // it.
  const texts = textBlock(panel === undefined ? card : { ...card, tagline: '' }, block, inks).map(
    (line) => besideOthers(line, others),
  )
  // Lines of the name are known by their weight alone, so no other text in the block may use 800.
  const isName = ({ weight }: Line) => weight === NAME_WEIGHT
  // besideOthers may shrink one line of the name and not the other, so both take the smaller size.
  // An empty name gives Infinity, which no line then uses.
  const nameSize = Math.min(...texts.filter(isName).map(({ size }) => size))
  const layers = [
    ground,
    logo &&
      element('image', {
        href: escapeSvg(logo),
        x,
        y,
        width,
        height,
        preserveAspectRatio: 'xMidYMid meet',
      }),
    mark,
    panel,
    ...texts.map((line) =>
      drawLine(isName(line) ? { ...line, size: nameSize } : line, palette.font),
    ),
    ...codes.map((code) => drawCode(code, palette, inks.caption)),
    card.powered &&
      drawLine(
        { text: card.powered, x: at.footerX, y: 574, size: 16, fill: inks.footer },
        palette.font,
      ),
  ]
  return `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${CARD_W}" height="${CARD_H}" viewBox="0 0 ${CARD_W} ${CARD_H}">${layers.filter(Boolean).join('')}</svg>`
}

/**
 * Each run of other characters becomes one hyphen, and a hyphen at either end goes. A name without
 * Latin letters or digits leaves nothing and becomes "business".
 */
export function cardFileName(name: string, extension: string): string {
  const plain = name
    .replace(/[^A-Za-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')
    .toLowerCase()
  return `${plain || 'business'}-card.${extension}`
}

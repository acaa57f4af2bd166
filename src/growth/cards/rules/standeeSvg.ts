/*
 * Draws a printable counter page as one SVG string and makes a file name for it. The layout runs
 * from top to bottom: the wrapped shop name sets where the headline starts, and the headline sets
 * where the code starts. Caption and phone hang below the code, while the coloured bars and the
 * small bottom line stay at fixed heights.
 */
import type { CardQr } from './cardQr'
import { type CardPalette, drawLine, element, fitted, qrPath, wrapText } from './drawing'

/** The proportions of an A5 page, upright. */
export const STANDEE_W = 1050
/**
 * 1485 / 1050 is about 1.414, the ratio of height to width of A5.
 */
export const STANDEE_H = 1485

export interface StandeeFields {
  shop: string
  headline: string
  /** Under the code. */
  caption: string
  /**
   * Blank text leaves the line out, as an empty caption or powered does.
   */
  phone: string
  qr: CardQr
  powered: string
}

/**
 * Side of the square code in SVG units. The literals in the drawing depend on it: 185 + 680 / 2 =
 * 525, the middle of the page, and the frame of 708 leaves 14 on each side.
 */
const SIDE = 680

/** A page to stand at the counter: one large code, and what it is for. */
export function standeeSvg(fields: StandeeFields, palette: CardPalette): string {
  const { paper, ink, soft, accent, font } = palette
  // Centred on x 525 and held to a width of 970, which leaves 40 free at each edge.
  const text = (words: string, y: number, size: number, weight: number, fill: string) =>
    drawLine(
      fitted({ text: words, x: 525, y, size, weight, fill, isCentred: true }, STANDEE_W - 80),
      font,
    )
  const rect = (attributes: Parameters<typeof element>[1]) => element('rect', attributes)
  const name = wrapText(fields.shop, 22)
  const headline = wrapText(fields.headline, 20, 3)
  // With one line of name and two of headline: headlineY is 150 + 72 + 40 = 262, top is 262 + 180
  // + 20 = 462, and captionY is 462 + 770 = 1232.
  const headlineY = 150 + 72 * name.length + 40
  const top = headlineY + 90 * headline.length + 20
  const captionY = top + 770
  const phone = fields.phone.trim()
  const layers = [
    rect({ width: STANDEE_W, height: STANDEE_H, fill: paper }),
    rect({ width: STANDEE_W, height: 28, fill: accent }),
    rect({ y: 1457, width: STANDEE_W, height: 28, fill: accent }),
    ...name.map((line, i) => text(line, 150 + 72 * i, 62, 800, ink)),
    ...headline.map((line, i) => text(line, headlineY + 90 * i, 76, 800, accent)),
    rect({
      x: 171,
      y: top - 14,
      width: 708,
      height: 708,
      rx: 34,
      fill: 'none',
      stroke: accent,
      'stroke-width': 8,
    }),
    rect({ x: 185, y: top, width: SIDE, height: SIDE, rx: 22, fill: paper }),
    element('path', {
      transform: `translate(185 ${top})`,
      fill: ink,
      d: qrPath(fields.qr, SIDE, 26),
    }),
    fields.caption && text(fields.caption, captionY, 38, 600, soft),
    phone && text(phone, captionY + (fields.caption ? 62 : 0), 44, 700, ink),
    fields.powered && text(fields.powered, 1423, 26, 400, soft),
  ]
  // Layers are painted in list order, so the paper has to come first. The filter drops the empty
  // strings of absent texts.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${STANDEE_W}" height="${STANDEE_H}" viewBox="0 0 ${STANDEE_W} ${STANDEE_H}">${layers.filter(Boolean).join('')}</svg>`
}

export function standeeFileName(shop: string, kind: string, extension: string): string {
  // "Mehta & Sons" becomes "Mehta-Sons". A name without any Latin letter or digit shrinks to
  // nothing here, which is why the fallback is needed again below.
  const plain = (shop || 'shop')
    .replace(/[^A-Za-z0-9]+/g, '-')
    .replace(/^-+|-+$/g, '')
    .slice(0, 40)
  return `${plain || 'shop'}-${kind}-standee.${extension}`
}

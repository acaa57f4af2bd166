/*
 * Builds the closing corner of a paper as one HTML string: the shop's name, then the pictures or
 * blank room, then the lines about the signatory. Names and picture addresses pass through
 * escapeHtml before they enter the markup, and the class names set here are those that SIGN_STYLE
 * lays out.
 */
import type { PaperExtras, PrintFurniture } from '../types'
import { escapeHtml } from './escapeHtml'

export const pictureHtml = (url: string | null | undefined, className: string): string =>
  url ? `<img class="${className}" src="${escapeHtml(url)}" alt="">` : ''

type Signed = Pick<PrintFurniture, 'signatory'> & Pick<PaperExtras, 'signature' | 'stamp'>

export const SIGN_STYLE = `
.sign { text-align: right; }
.signed { max-width: 45mm; max-height: 15mm; }
.stamp { max-width: 22mm; max-height: 22mm; margin-right: 4px; }`

/** Who answers for a paper, with room to sign where there is no picture of it. Nothing without the shop's name. */
export function signHtml(shopName: string, signed: Partial<Signed> = {}): string {
  if (!shopName) return ''
  const { signatory, signature, stamp } = signed
  const pictures = pictureHtml(stamp, 'stamp') + pictureHtml(signature, 'signed')
  const signs = [signatory?.name, signatory?.designation, 'Authorised signatory']
    .flatMap((text) => (text ? [escapeHtml(text)] : []))
    .join('<br>')
  // Three line breaks keep the height for a signature by hand; a stamp alone already replaces
  // them.
  const hand = pictures ? `<div>${pictures}</div>` : '<br><br><br>'
  return `<div class="sign">For ${escapeHtml(shopName)}${hand}${signs}</div>`
}

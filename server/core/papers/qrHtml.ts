import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import { qrCode } from './qrCode'

/** A code to be read by a phone, as large as the page's style says of `.qr`. */
export function qrHtml(text: string): string {
  const { size, path } = qrCode(text)
  return `<svg class="qr" viewBox="0 0 ${size} ${size}"><path d="${escapeHtml(path)}"/></svg>`
}

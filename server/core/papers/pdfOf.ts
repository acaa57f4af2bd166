import type { Shop } from '../../frame/shop'
import { answerLater, browserPdf } from './browserPaper'
import { signerOf } from './certificate'

/** A paper of the shop, signed like its bills. */
export function pdfOf(shop: Shop, html: string): Response {
  const sign = signerOf(shop)
  return answerLater('application/pdf', async () => {
    const pdf = await browserPdf(html)
    return sign ? sign(pdf) : pdf
  })
}

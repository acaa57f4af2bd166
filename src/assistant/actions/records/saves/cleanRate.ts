import { rateOfCode } from '#/billing/rateOfCode'
import { tr } from '#/i18n/tr'
import { forForm } from './found'

/** The GST rate of a code that leaves nothing to ask; every other one is chosen in the form. */
export async function cleanRate(code: string, online: boolean): Promise<number> {
  const rateBps = await rateOfCode(code, online)
  if (rateBps !== null) return rateBps
  throw forForm(
    tr('This HSN needs a GST answer that the card cannot give. Open the form to choose it.'),
  )
}

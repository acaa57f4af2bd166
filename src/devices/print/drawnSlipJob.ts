import type { SlipDocument } from '#/sell/issued/types'
import { drawn } from './drawnSlip'
import { slipJob, textsToDraw, type SlipOptions } from './slipJob'

/** The print job with all that is written in Hindi, Gujarati or another Indian script. */
export async function drawnSlipJob(
  document: SlipDocument,
  width: number,
  options: Omit<SlipOptions, 'pictures'> = {},
): Promise<Uint8Array> {
  const pictures = await drawn(textsToDraw(document, width, options), width)
  return slipJob(document, width, { ...options, pictures })
}

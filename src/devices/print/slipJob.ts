import type { TextToDraw } from '#/platform/drawText.types'
import type { SlipDocument, SlipExtras } from '#/sell/issued/types'
import { writeReceipt, type ReceiptOptions } from './receipt'
import { slipWriter, type SlipPictures } from './slipWriter'

export interface SlipOptions {
  /** The words on each copy; one copy without any when there are none. */
  copies?: readonly string[] | undefined
  slip?: SlipExtras | null | undefined
  /** The texts of `textsToDraw`, drawn. A text that is missing prints as question marks. */
  pictures?: SlipPictures | undefined
}

const receiptsOf = ({ copies, slip }: SlipOptions): ReceiptOptions[] =>
  (copies?.length ? copies : [null]).map((copyLabel) => ({ slip, copyLabel }))

/** One receipt, ready for the printer. */
export function escposReceipt(
  document: SlipDocument,
  width: number,
  options: ReceiptOptions & { pictures?: SlipPictures | undefined } = {},
): Uint8Array {
  const writer = slipWriter(width, options.pictures)
  writeReceipt(writer, document, options)
  return Uint8Array.from(writer.bytes)
}

/** All copies of a bill as one print job. */
export function slipJob(
  document: SlipDocument,
  width: number,
  options: SlipOptions = {},
): Uint8Array {
  const writer = slipWriter(width, options.pictures)
  for (const receipt of receiptsOf(options)) writeReceipt(writer, document, receipt)
  return Uint8Array.from(writer.bytes)
}

/** What has to be drawn before the job is made: printers write no Indian script. */
export function textsToDraw(
  document: SlipDocument,
  width: number,
  options: SlipOptions = {},
): TextToDraw[] {
  const writer = slipWriter(width)
  for (const receipt of receiptsOf(options)) writeReceipt(writer, document, receipt)
  return writer.toDraw
}

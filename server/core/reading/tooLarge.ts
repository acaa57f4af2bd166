/*
 * Makes a new 413 refusal, for the reader's own size check and for the limits set around it.
 */
import { Refusal } from '../../frame/refusal'

export const tooLarge = () =>
  new Refusal(413, 'TOO_LARGE_TO_READ', 'This file is too large to read.')

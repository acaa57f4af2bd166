import { tr, trf } from '#/i18n/tr'
import { asNetworkError, StrangeAnswer } from './errors'
import { gatewaySentence } from './gatewaySentence'
import { isRecord } from './isRecord'
import { serverSentence } from './serverSentence'

export interface Refusal {
  message: string
  details: Record<string, unknown> | undefined
}

const WEB_PAGE = /^\s*<(!doctype|html|\?xml)/i

/** "Wait a moment" means the same from whoever says it, and from 500 on nobody is taken to have refused anything. */
const isWordOfServer = (status: number): boolean => status < 500 && status !== 429

/**
 * What an answer that is no success says. The server marks each of its refusals; one without the mark is
 * not its own, and fails as a lost answer.
 */
export function readRefusal({ status, statusText }: Response, text: string): Refusal {
  const said = jsonIn(text)
  if (isWordOfServer(status) && !(isRecord(said) && said['success'] === false)) {
    throw new StrangeAnswer(text, serverSentence(gatewaySentence(status), tr, trf))
  }
  const isPage = WEB_PAGE.test(text)
  const plain = isPage ? gatewaySentence(status) : text || statusText
  if (!isRecord(said)) return { message: plain, details: undefined }
  const { error, message, details } = said
  const sentences = [error, isRecord(error) ? error['message'] : undefined, message]
  return {
    message: sentences.find((one) => typeof one === 'string') ?? plain,
    details: isRecord(details) ? details : undefined,
  }
}

function jsonIn(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch (error) {
    // Cut off on its way, it no longer says what was refused, nor whether anything was.
    if (/^\s*\{/.test(text)) throw asNetworkError(error)
    return undefined
  }
}

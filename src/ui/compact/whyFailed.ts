import { tr, trf } from '#/i18n/tr'
import { ApiError, openWrite } from '#/net/errors'
import { is403, isLost, isModuleOff } from '#/net/refusals'

/** For a press that may be made again: under its key it is done once. */
export const notConfirmed = (): string =>
  tr(
    'The answer got lost, so this is not confirmed yet. Press again: that is safe, nothing is booked twice.',
  )

/** For what changes nothing on the server. */
export const noSignal = (): string =>
  tr('That needs a connection and the server did not answer. Try again when you have signal.')

export const switchedOffWords = (): string =>
  tr('This part of the app is switched off for your shop. The owner can turn it on in Settings.')

/**
 * Why a call to the server failed, as a sentence for whoever waits for it. That nothing was changed is only
 * said by the server, which knows it.
 * @param doing what the user tried, as a translated verb phrase: "see stock"
 */
export function whyFailed(error: unknown, doing: string): string {
  if (isModuleOff(error)) return switchedOffWords()
  if (is403(error)) return trf('Your account may not {0}. Ask the owner for access.', doing)
  const open = isLost(error) ? openWrite(error) : undefined
  if (open === 'safe') return notConfirmed()
  if (open === 'unsafe') {
    return tr(
      'The answer got lost, so this is not confirmed yet. Look whether it is there before you press again.',
    )
  }
  if (isLost(error) && !(error instanceof ApiError)) return noSignal()
  return ownSentence(error) ?? tr('That did not work. Try again.')
}

/** What the machine says of a fault in this program is no sentence for a shopkeeper. */
const ownSentence = (error: unknown): string | undefined =>
  error instanceof ApiError || (error instanceof Error && error.constructor === Error)
    ? error.message || undefined
    : undefined

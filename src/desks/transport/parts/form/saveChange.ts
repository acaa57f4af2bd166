/*
 * Saves a changed receipt and, when the server wants to know why more was paid, asks and sends the
 * change once more with the answer.
 */
import { updateLorryReceipt } from '#/desks/transport/client'
import type { LorryReceipt, LorryReceiptBody, MoreWhy } from '#/desks/transport/rules/lorryReceipt'
import { tr } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import type { Keyed } from '#/net/requestHeaders'
import { said } from '#/net/said'
import { alert } from '#/platform/alert'

const askWhy = (question: string): Promise<MoreWhy | null> =>
  new Promise((resolve) => {
    // Each way out of the question settles the promise; otherwise the save would wait forever.
    alert(
      tr('Why was more paid?'),
      question,
      [
        { text: tr('Not now'), style: 'cancel', onPress: () => resolve(null) },
        { text: tr('It was typed wrongly'), onPress: () => resolve('TYPED_WRONG') },
        { text: tr('More money came'), onPress: () => resolve('MORE_CAME') },
      ],
      { cancelable: true, onDismiss: () => resolve(null) },
    )
  })

/** Only the person at the till knows whether cash that is typed once the drawer was counted lay in it already. */
export async function saveChange(
  id: string,
  body: LorryReceiptBody,
  keyed: Keyed,
): Promise<LorryReceipt> {
  try {
    // The `await` matters: without it a refusal would slip past the `catch` below.
    return await updateLorryReceipt(id, body, keyed)
  } catch (error) {
    if (!(error instanceof ApiError) || codeOf(error.details) !== 'WHY_MORE') throw error
    const moreWhy = await askWhy(said(error.message))
    // No answer means no save, so the caller gets the first refusal.
    if (!moreWhy) throw error
    // Outside the `try`, so a second refusal goes to the caller and nobody is asked twice.
    return updateLorryReceipt(id, { ...body, moreWhy }, keyed)
  }
}

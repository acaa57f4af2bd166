/*
 * Puts refusals of the server into words that a shop can act on, by looking for known phrases in
 * its sentences. Text without such a phrase is passed on, so a new or reworded refusal still
 * reaches the user. `isAboutExpiry` works the other way round and recognises a finished message by
 * the wording it was made from.
 */
import { isMadeFrom } from '#/i18n/isMadeFrom'
import { tr, trf, trk } from '#/i18n/tr'

const NO_BATCH_TRACKING = trk(
  'This medicine was marked as stocked by batch, but batch tracking is not switched on for your business yet. It cannot be saved that way. Ask for the Pharmacy plugin to be turned on, then add the medicine again — batch tracking cannot be added to an item afterwards.',
)
const HAS_RETURN = trk(
  'A return has already been raised against this bill, and its amounts were worked out from this bill. Withdraw that return first, under Return to supplier; then this bill can be changed or withdrawn.',
)
const ALREADY_SOLD = trk(
  'Some of these goods have already been sold, so taking the bill back would leave your stock counts wrong. Send back what is left instead, under Return to supplier.',
)

/**
 * `isAboutExpiry` knows this wording and the next, so another one about expiry must be added to
 * its list.
 */
const EXPIRED_BATCH = trk(
  'This bill uses stock that has passed its expiry date — {0}. It has not been billed. Sell from newer stock, or write the expired batch off under Menu › Stock tools.',
)
const EXPIRED = trk(
  'This bill uses stock that has passed its expiry date. It has not been billed. Sell from newer stock, or write the expired batch off under Menu › Stock tools.',
)

/** Whether a kept refusal asks for an expired batch to be written off. */
export const isAboutExpiry = (refusal: string): boolean =>
  [EXPIRED_BATCH, EXPIRED].some((words) => isMadeFrom(words, refusal))

/** A refusal of the server in the words of a shop; any other text stays as it is. */
export function humanSyncError(text: string): string {
  const said = text.trim()
  if (said.includes('BATCH_EXPIRED_NO_OVERRIDE')) {
    // The match ends at the first ". Provide", so "EXPIRED batch: B.12. Provide" gives "B.12" with
    // its dot. Without a match the wording that names no batch is used.
    const batch = /EXPIRED batch: (.+?)\. Provide/.exec(said)?.[1]
    return batch ? trf(EXPIRED_BATCH, batch) : tr(EXPIRED)
  }
  // The quotation marks are inside the group, so the name keeps them in the message.
  const unstocked = /No batch with available stock for (".+?")/.exec(said)?.[1]
  if (unstocked) {
    return trf(
      '{0} is tracked by batch and no stock has been taken in for it, so there is nothing to sell from. Enter the supplier bill for it under Purchases, with its batch and expiry, and take the delivery in — then it can be billed.',
      unstocked,
    )
  }
  return /pharmacy (module|plugin) to be active/i.test(said) ? NO_BATCH_TRACKING : said
}

/**
 * The same for a purchase bill that is taken back or changed.
 * @param said the server's own sentence, where the text is its translation
 */
export function humanBillError(text: string, said = text): string {
  // The tests read `said`, because a translated `text` would not contain these English phrases.
  if (/debit note\(s\) raised against it|cancel them first/i.test(said)) return tr(HAS_RETURN)
  if (/still in stock, so this bill cannot be withdrawn|raise a debit note instead/i.test(said)) {
    return tr(ALREADY_SOLD)
  }
  // "Batch B7 has only 3 in stock" gives B7 and 3. Without a match `text` is returned, not `said`,
  // so that a translation is kept.
  const sold = /batch (.+?) has only (.+?) in stock/i.exec(said)
  return sold
    ? trf(
        'Some of this batch has already been sold — {0} has {1} left of what came in on this bill, so taking the bill back would leave your stock counts wrong. Nothing has been changed. Send back what is left instead, under Return to supplier.',
        sold[1] ?? '',
        sold[2] ?? '',
      )
    : text
}

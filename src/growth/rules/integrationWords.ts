/*
 * Adds up the results of several batches of greetings and turns the sum into one line of text.
 * `inAll` makes one result out of many, in the shape that `batchSummary` reads.
 */
import { sumOf } from '#/billing/sumOf'
import { tr, trf, trk } from '#/i18n/tr'

export const CATEGORY_WORDS: Readonly<Record<string, string>> = {
  messaging: trk('Messages to customers'),
  payments: trk('Payments'),
  gst: trk('GST'),
  verification: trk('Verification'),
  backup: trk('Backup'),
}

/** How many customers a greeting went to; the others by the reason why it did not. */
export interface CampaignBatchResult {
  sent: number
  skipped: Readonly<Record<string, number>>
}

export function inAll(results: readonly CampaignBatchResult[]): CampaignBatchResult {
  const skipped: Record<string, number> = {}
  for (const result of results) {
    for (const [reason, count] of Object.entries(result.skipped)) {
      // A reason met for the first time starts at 0: { failed: 2 } and { failed: 1, no_phone: 4 }
      // give { failed: 3, no_phone: 4 }.
      skipped[reason] = (skipped[reason] ?? 0) + count
    }
  }
  return { sent: sumOf(results, ({ sent }) => sent), skipped }
}

const SKIPPED_WORDS: Readonly<Record<string, string>> = {
  no_consent: trk('not agreed'),
  no_phone: trk('no mobile number'),
  failed: trk('WhatsApp refused'),
  not_found: trk('not found'),
}

export function batchSummary({ sent, skipped }: CampaignBatchResult): string {
  const reasons = Object.entries(skipped).map(([reason, count]) => {
    // A reason without words here is shown as its code with spaces: `opted_out` becomes "opted
    // out".
    const words = SKIPPED_WORDS[reason]
    return trf('{0} skipped ({1})', count, words ? tr(words) : reason.replace(/_/g, ' '))
  })
  return [trf('{0} sent', sent), ...reasons].join(' · ')
}

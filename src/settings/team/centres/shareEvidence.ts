/*
 * Reads the evidence, writes it as indented JSON and offers it for sharing under a name with the
 * day in it. Problems come in two ways: sharing reports its own in the result, while whatever
 * throws lands in the catch.
 */
import { indiaDay } from '#/billing/indiaDay'
import { exportAndShare } from '#/books/reports/files/appFiles'
import { tr } from '#/i18n/tr'
import { whyNotDone } from '#/money/parts/whyNotDone'
import { alert } from '#/platform/alert'

/** Hands the evidence of a centre to the phone's own sharing, as a file. */
export async function shareEvidence(
  prefix: string,
  read: () => Promise<unknown>,
  setBusy: (busy: boolean) => void,
): Promise<void> {
  setBusy(true)
  try {
    const evidence = JSON.stringify(await read(), null, 2)
    const result = await exportAndShare(
      `${prefix}-${indiaDay()}.json`,
      evidence,
      'application/json',
    )
    if (result.ok) return
    alert(
      tr('Could not share the file'),
      result.reason === 'unavailable' ? tr('This phone has no share sheet.') : result.detail,
    )
  } catch (error) {
    alert(tr('Could not export'), whyNotDone(error, tr('the evidence')))
  } finally {
    // Runs after the early return too, so the button does not stay busy.
    setBusy(false)
  }
}

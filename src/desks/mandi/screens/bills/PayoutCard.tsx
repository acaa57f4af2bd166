/*
 * Shows what farmers are still owed, split by how the money can reach them, and lets a user who
 * holds the banking.write right share a bank transfer file. The download reads the payouts anew,
 * shares the file and only then hands the patti numbers to pattisInFile. AskPaid stands on the
 * same card and gets the rows that were loaded for it.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { downloadAndShare } from '#/sell/issued/files/shareFiles'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useLoad } from '#/ui/page/useLoad'
import { mandiPayoutFileSource, mandiPayouts } from '#/desks/mandi/client'
import { Answer } from '#/desks/kit/Answer'
import type { MandiPayouts } from '#/desks/mandi/types/bills'
import { AskPaid } from './AskPaid'
import { pattisInFile } from './pattisInFile'

/** What farmers still wait for, and one file with which the bank pays them all. */
export const PayoutCard = () => (
  <Answer load={useLoad(mandiPayouts, [])} rows={2}>
    {(payouts) => <Payouts {...payouts} />}
  </Answer>
)

function Payouts({ rows, totals, upiPayout }: MandiPayouts) {
  const [busy, setBusy] = useState(false)
  // Hides AskPaid once its onLater is called. The answer lives in this component's state only, so
  // a fresh mount asks again.
  const [isLater, setLater] = useState(false)
  // The file names whole account numbers.
  const mayPay = canDo(useMyBoxes(), 'banking.write')
  // The hooks above have to run on each draw, so this return must stay below them. With no rows
  // the heading goes, too.
  if (rows.length === 0) return null
  const withoutAccount = rows.filter(({ method }) => method !== 'BANK')
  // The set names a farmer once even if he has three pattis without a bank account. A patti with
  // no farmer name is listed by its number.
  const names = new Set(withoutAccount.map(({ farmerName, number }) => farmerName || number))

  async function download(): Promise<void> {
    setBusy(true)
    try {
      // Read anew: a patti that is not in the file must not count as paid.
      const inFile = (await mandiPayouts()).rows.filter(({ method }) => method === 'BANK')
      const { url, headers } = await mandiPayoutFileSource()
      const name = `farmer-bank-transfer-${todayIso()}.csv`
      const { ok } = await downloadAndShare(url, headers, name, 'text/csv')
      // A result that is not ok is thrown so that it ends in the same alert as a lost connection,
      // and the numbers below are not stored.
      if (!ok) throw new Error('The file was not shared')
      await pattisInFile.take(async () => inFile.map(({ number }) => number))
      // A new file brings the question back, even if it was put off for the file before.
      setLater(false)
    } catch {
      alert(tr('Could not make the file'), tr('Check the connection and try again.'))
    } finally {
      // Runs after success and failure alike; without it a failed download would leave the button
      // disabled.
      setBusy(false)
    }
  }
  return (
    <GuideAnchor id="mandi.payouts">
      <Section>{tr('Pay the farmers')}</Section>
      <Card gap={8}>
        {mayPay && (
          <Words>
            {tr(
              "Download one file of every patti still to pay and upload it in your bank's net banking. Then record each payment on its patti.",
            )}
          </Words>
        )}
        <KV label={tr('By bank')} value={formatPaise(totals.bankPaise)} />
        {totals.upiOnlyPaise > 0 && (
          <KV label={tr('UPI only (no bank account)')} value={formatPaise(totals.upiOnlyPaise)} />
        )}
        {totals.missingPaise > 0 && (
          <KV label={tr('No payout details')} value={formatPaise(totals.missingPaise)} />
        )}
        {mayPay && (
          <Btn
            label={busy ? tr('Making the file…') : tr('Download bank transfer file')}
            disabled={busy || totals.bankPattis === 0}
            onPress={() => void download()}
          />
        )}
        {!isLater && <AskPaid rows={rows} onLater={() => setLater(true)} />}
        <Btn label={tr('Pay by UPI from the patti')} kind="ghost" disabled />
        <Words>{tr(upiPayout.reason)}</Words>
        {names.size > 0 && (
          <Words>
            {trf(
              "Add the bank account and IFSC on the farmer's page for: {0}",
              [...names].join(', '),
            )}
          </Words>
        )}
      </Card>
    </GuideAnchor>
  )
}

/*
 * Shows how a buyer's credit falls on each farmer and lets the user pass it on. The breakdown is
 * loaded for the credit note; passing it on goes through useBooking, and the answer, which has the
 * same shape, replaces the loaded data. The rows and the button are drawn from that data alone, so
 * they change together.
 */
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { getMandiCreditPass, passMandiCredit } from '#/desks/mandi/client'
import type { MandiCreditPass } from '#/desks/mandi/types/bills'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { errText } from '#/ui/doc/errText'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'

type Farmer = MandiCreditPass['farmers'][number]

/**
 * Words for where a farmer's share stands. Passed is tested first, so a share already recovered
 * names its patti even if the lot is in one too; null means there is nothing to add.
 */
function stateOf({ passed, pattiNumber, inPatti }: Farmer): string | null {
  if (passed) {
    return pattiNumber
      ? trf('Recovered in {0}', pattiNumber)
      : tr('Passed on: comes off his next patti')
  }
  return inPatti ? tr('His lot is already in a patti, so this waits for his next patti') : null
}

/** Lets the farmers bear their part of what a commission agent's buyer was credited. */
export function MandiCreditCard({ creditNoteId }: { creditNoteId: string }) {
  const { data, error, reload, setData, online } = useLoadOnline(
    () => getMandiCreditPass(creditNoteId),
    [creditNoteId],
  )
  const { busy, problem, book } = useBooking<MandiCreditPass>({
    form: `pass on credit ${creditNoteId}`,
    doing: tr('pass this credit on'),
    // Adds up the shares of all farmers in the answer: 12000 and 8000 paise are told as 20000
    // paise, that is 200 rupees.
    tell: ({ farmers }) =>
      formatPaise(farmers.reduce((sum, { amountPaise }) => sum + amountPaise, 0)),
    onFound: setData,
  })
  // An error fills the card only while nothing was loaded; data already in hand stays on screen.
  if (!data) {
    if (error)
      return <ErrorState error={error} body={errText(error)} onRetry={() => void reload()} />
    return online ? <LoadingRows rows={2} /> : null
  }
  const { eligible, reason, farmers } = data
  // Not being eligible hides the card only when there are no farmers to list. With farmers the
  // rows stay, without the button, which also needs at least one share not yet passed.
  if (!eligible && farmers.length === 0) return reason ? <Note>{tr(reason)}</Note> : null

  async function pass(): Promise<void> {
    // A booking that did not go through gives nothing back, so the old breakdown stays and the
    // problem is shown under the rows.
    const after = await book((keyed) => passMandiCredit(creditNoteId, keyed))
    if (after) setData(after)
  }
  return (
    <>
      <Section>{tr('Pass the credit to the farmers')}</Section>
      <Card gap={10}>
        <Words>
          {tr(
            "The buyer's credit also falls on the farmer: his sale value, his commission and his market fee come down. Pass it on and it comes off his next patti as an other deduction. A patti already made is not changed.",
          )}
        </Words>
        {farmers.map((farmer) => {
          const state = stateOf(farmer)
          return (
            <View key={farmer.contactId}>
              <Words>{[farmer.name || '—', farmer.village].filter(Boolean).join(' · ')}</Words>
              <Words tone="quiet">
                {trf(
                  'Produce credited {0} · commission {1} · market fee {2}',
                  formatPaise(farmer.producePaise),
                  formatPaise(farmer.commissionPaise),
                  formatPaise(farmer.marketFeePaise),
                )}
              </Words>
              <Words>{trf('Farmer bears {0}', formatPaise(farmer.amountPaise))}</Words>
              {state !== null && <Words tone="quiet">{state}</Words>}
            </View>
          )
        })}
        {problem !== '' && (
          <Words tone="danger" alert>
            {problem}
          </Words>
        )}
        {eligible && farmers.some(({ passed }) => !passed) && (
          <Btn
            label={busy ? tr('Passing on…') : tr('Pass to the patti')}
            disabled={busy || !online}
            onPress={() => void pass()}
          />
        )}
      </Card>
    </>
  )
}

/*
 * Asks whether the bank has paid the pattis put in the last payout file, and records them as paid
 * on a yes. Only pattis that are both in the remembered file and still among the rows are asked
 * about and sent. Once they are saved the remembered list is emptied, so the question goes away.
 */
import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { DeedButton } from '#/desks/kit/DeedButton'
import { recordMandiPayouts } from '#/desks/mandi/client'
import type { MandiPayouts } from '#/desks/mandi/types/bills'
import { tr, trf } from '#/i18n/tr'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Words } from '#/ui/Words'
import { pattisInFile } from './pattisInFile'

interface AskPaidProps {
  rows: MandiPayouts['rows']
  onLater: () => void
}

/** Until somebody says that the bank has paid them, the next file holds the same pattis again. */
export function AskPaid({ rows, onLater }: AskPaidProps) {
  // Without a remembered file the list is empty, nothing is due and nothing is drawn.
  const inFile = pattisInFile.useCopy() ?? []
  const mayRecord = canDo(useMyBoxes(), 'purchases.write')
  // With three pattis in the file and only two of them still in the rows, the question, the amount
  // and the numbers sent all cover those two.
  const due = rows.filter(({ number }) => inFile.includes(number))
  if (!mayRecord || due.length === 0) return null
  const numbers = due.map(({ number }) => number)
  const amount = formatPaise(sumOf(due, ({ duePaise }) => duePaise))
  return (
    <>
      <Words tone="warning">
        {due.length === 1
          ? trf('Has the bank paid this patti, {0}?', amount)
          : trf('Has the bank paid these {0} pattis, {1}?', due.length, amount)}
      </Words>
      <BtnRow>
        <DeedButton
          kind="primary"
          label={tr('Yes, record them')}
          sends="POST /mandi/payouts/paid"
          record={numbers.join(' ')}
          doing={tr('pay farmers')}
          send={(keyed) => recordMandiPayouts(numbers, keyed)}
          onSaved={() => void pattisInFile.take(async () => [])}
        />
        <Btn flex={1} kind="ghost" label={tr('Not yet')} onPress={onLater} />
      </BtnRow>
    </>
  )
}

/*
 * Lets the receiver of a lorry load be picked from the customers and the goods be typed, both held
 * in the work object it is given. What was said goes to Pick as its start only: the consignee
 * itself is set by a pick.
 */
import { tr, trf } from '#/i18n/tr'
import { Input } from '#/ui/doc/Input'
import { Labelled } from '../parts/Labelled'
import { findParty, useParties } from '../money/parts/lists'
import { Pick } from '../parts/Pick'
import type { TradeWork } from './useTradeWork'

interface LorryBoxesProps {
  work: TradeWork
  /** Who gets the goods, as it was said. */
  spoken: string | number | null | undefined
}

export function LorryBoxes({ work, spoken }: LorryBoxesProps) {
  const { consignee, setConsignee, goods, setGoods, setProblem, canType } = work
  const parties = useParties()
  return (
    <>
      <Labelled label={tr('Consignee')}>
        <Pick
          value={consignee}
          start={typeof spoken === 'string' ? spoken : ''}
          label={tr('Consignee (receiver)')}
          find={(text) => findParty(parties, 'customer', text)}
          live={canType}
          onPick={(row) => {
            // A row without a serverId gives no id to book with, so the press leaves a message and
            // the earlier consignee stays.
            if (row && !row.serverId) {
              return setProblem(trf('{0} has not synced yet. Sync, then pick it again.', row.name))
            }
            // Takes away the message of an earlier refused pick. A null row clears the consignee,
            // and missingOf then asks for it again.
            setProblem(null)
            return setConsignee(row?.serverId ? { id: row.serverId, name: row.name } : null)
          }}
        />
      </Labelled>
      <Labelled label={tr('Goods')}>
        <Input
          name=""
          aria-label={tr('Goods')}
          value={goods}
          onChangeText={setGoods}
          editable={canType}
        />
      </Labelled>
    </>
  )
}

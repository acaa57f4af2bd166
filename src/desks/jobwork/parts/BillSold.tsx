import { useState } from 'react'
import { useDesk } from '#/desks/kit/Desk'
import { Err } from '#/desks/kit/Err'
import { itemsOnPhone } from '#/desks/kit/itemsOnPhone'
import { plainQty } from '#/desks/factory/rules/actualLines'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Words } from '#/ui/Words'

interface BillSoldProps {
  productId: string
  quantity: string
}

/** What was sold from the job worker's place counts as stock until its bill takes it out. */
export function BillSold({ productId, quantity }: BillSoldProps) {
  const { open, leads } = useDesk()
  const [problem, setProblem] = useState('')
  const makeBill = async () => {
    const lines = await itemsOnPhone([{ productId, quantity: plainQty(quantity) }])
    if (lines) open({ name: 'newInvoice', cart: { customerId: null, lines } })
    else setProblem(tr('Some of these items are not on this phone yet. Sync and try again.'))
  }
  return (
    <>
      <Words>
        {tr('Make the bill for what was sold there, too: the bill takes it out of your stock.')}
      </Words>
      {leads({ name: 'newInvoice' }) && (
        <BtnRow>
          <Btn flex={1} label={tr('Make the bill')} onPress={() => void makeBill()} />
        </BtnRow>
      )}
      <Err text={problem} />
    </>
  )
}

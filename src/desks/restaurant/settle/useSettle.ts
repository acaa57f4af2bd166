import { said } from '#/net/said'
import { useEffect, useState } from 'react'
import { sellerFssai } from '#/billing/fssai'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useLang } from '#/i18n/useLang'
import { alert } from '#/platform/alert'
import { wait } from '#/platform/wait'
import { useSeller } from '#/sell/bill/hooks/useSeller'
import { startingTerms } from '#/settings/business/suggestedTerms'
import { customers } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { RestOrder } from '#/store/records/restaurant'
import { pushNowAndWait } from '#/store/sync/syncNow'
import { useConnection } from '#/store/useConnection'
import { useTradeView } from '#/trade/useTradeView'
import { isClosingOnServer, settleThroughServer } from '../bills/closeOnServer'
import { hearOthers } from '../bills/hearOthers'
import { settleLocal } from '../bills/settleLocal'
import type { BillPick } from '../rules/split'
import { useStep } from '../sheets/useStep'
import type { SettleRequest } from '../types/settle'

/** On a line that hardly works the table is billed as this phone knows it: guests do not wait for a server. */
const MOST_WAIT_MS = 4000

/** The server's id of whom the bill is for. Somebody who was added a moment ago has to reach it first. */
async function contactOf(customer: Customer): Promise<string> {
  if (customer.serverId) return customer.serverId
  await pushNowAndWait()
  const { serverId } = await customers.find(customer.id)
  if (serverId) return serverId
  throw new Error(trf('{0} has not reached the server yet. Try again in a moment.', customer.name))
}

/** Closes an order, on this phone or through the server, and gives its bills to whoever shows them. */
export function useSettle(order: RestOrder, onSettled: (billIds: string[]) => void) {
  const { id } = order
  const trade = useTradeView()
  const lang = useLang()
  const seller = useSeller(useConnection().online)
  const { busy, run } = useStep()
  const [isAsked, setAsked] = useState(false)
  useEffect(() => {
    let gone = false
    void isClosingOnServer(id).then((asked) => {
      if (!gone) setAsked(asked)
    })
    return () => {
      gone = true
    }
    // Also after a press whose answer got lost.
  }, [id, busy])

  const settle = (work: (terms: string) => Promise<string[]>) =>
    run(tr('Could not settle'), async () =>
      onSettled(await work(await startingTerms('invoice', trade, lang))),
    )

  return {
    busy,
    /** Its bill would get no number, and nobody could pay it. */
    lacksFssai:
      seller !== undefined && sellerFssai(seller, trade.prefOn('shop.sellsFood')) === 'missing',
    /** The server was asked and has not answered: only asking it again tells whether the table has paid. */
    isAsked,
    onPhone: (plan: readonly BillPick[][], customer: Customer | null) =>
      settle(async (terms) => {
        await hearOthers(id, () => Promise.race([pushNowAndWait(), wait(MOST_WAIT_MS)]))
        return settleLocal(order, plan, customer, terms)
      }),
    onServer: (how: () => Partial<SettleRequest>, customer: Customer | null = null) =>
      settle(async (terms) => {
        const body = how()
        const { billIds, changePaise, paymentError } = await settleThroughServer(id, terms, {
          ...(customer && { contactId: await contactOf(customer) }),
          ...body,
        })
        const done = tr('The bill is made and the table is free')
        if (changePaise) alert(done, trf('Change to give back: {0}', formatPaise(changePaise)))
        else if (paymentError) {
          alert(
            done,
            trf('The payment was not taken: {0}. Take it on the bill.', said(paymentError)),
          )
        }
        return billIds
      }),
  }
}

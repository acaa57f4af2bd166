import { said } from '#/net/said'
import { useEffect, useState } from 'react'
import { sellerFssai } from '#/billing/fssai'
import { formatPaise } from '#/billing/units'
import { openDrawer } from '#/devices/print/openDrawer'
import { tr, trf, trk } from '#/i18n/tr'
import { useLang } from '#/i18n/useLang'
import { alert } from '#/platform/alert'
import { useSeller } from '#/sell/bill/hooks/useSeller'
import { startingTerms } from '#/settings/business/suggestedTerms'
import { customers, invoices } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { RestOrder } from '#/store/records/restaurant'
import { passesWithin } from '#/store/sync/passInTime'
import { useConnection } from '#/store/useConnection'
import { useTradeView } from '#/trade/useTradeView'
import {
  isClosingOnServer,
  NotAsked,
  type SettledOnServer,
  settleThroughServer,
} from '../bills/closeOnServer'
import { hearOthers } from '../bills/hearOthers'
import { type HandedMoney, settleLocal } from '../bills/settleLocal'
import type { BillPick } from '../rules/split'
import { useStep } from '../sheets/useStep'
import type { SettlePayMode, SettleRequest, TakenNow } from '../types/settle'

/** On a line that hardly works the table is billed as this phone knows it: guests do not wait for a server. */
const MOST_WAIT_MS = 4000

const LEAVE_OUT = trk(
  "The server doesn't answer. Leave out tip, charges, coupon and points to bill now.",
)

/** The server's id of whom the bill is for. Somebody who was added a moment ago has to reach it first. */
async function contactOf(customer: Customer, hear: () => Promise<boolean>): Promise<string> {
  if (customer.serverId) return customer.serverId
  const isHeard = await hear()
  const { serverId } = await customers.find(customer.id)
  if (serverId) return serverId
  throw isHeard
    ? new NotAsked(trf('{0} has not reached the server yet. Try again in a moment.', customer.name))
    : new NotAsked()
}

const TAKEN = {
  CASH: trk('{0} in cash'),
  UPI: trk('{0} by UPI'),
  CARD: trk('{0} by card'),
  OTHER: trk('{0} in another way'),
} satisfies Record<SettlePayMode, string>

/** What the cashier believes of the money is not what is in the books. */
function earlierWords(paid: readonly TakenNow[]): string {
  if (paid.length === 0) {
    return tr('Your first press was booked, without a payment. Take it on the bill.')
  }
  const taken = paid.map(({ mode, amountPaise }) => trf(TAKEN[mode], formatPaise(amountPaise)))
  return trf(
    'Your first press was booked: {0}. If it was paid otherwise, correct the payment on the bill.',
    taken.join(', '),
  )
}

/** What there is to know beside the bills that open now. */
function tellOf({
  changePaise,
  paymentError,
  paidOtherwise,
}: Omit<SettledOnServer, 'billIds' | 'tookCash'>): void {
  const told = [
    changePaise && trf('Change to give back: {0}', formatPaise(changePaise)),
    paymentError
      ? trf('The payment was not taken: {0}. Take it on the bill.', said(paymentError))
      : paidOtherwise && earlierWords(paidOtherwise),
  ].filter(Boolean)
  if (told.length > 0) alert(tr('The bill is made and the table is free'), told.join('\n'))
}

interface HowOnPhone {
  plan: readonly BillPick[][]
  money?: HandedMoney
}

interface OnServer {
  customer?: Customer | null
  /**
   * How this phone bills the table where the server does not answer; null where it could, were there nothing on the
   * form that only the server can do.
   */
  here?: (() => HowOnPhone) | null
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

  async function billHere(
    { plan, money }: HowOnPhone,
    customer: Customer | null,
    terms: string,
  ): Promise<string[]> {
    const billIds = await settleLocal(order, plan, customer, terms, money)
    if (billIds.length > 0 && money?.modes.includes('CASH')) openDrawer()
    const [billId] = billIds
    if (billId && money?.cashPaise) {
      const { totalPaise } = await invoices.find(billId)
      tellOf({ changePaise: Math.max(0, money.cashPaise - totalPaise) })
    }
    return billIds
  }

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
    onPhone: (how: () => HowOnPhone, customer: Customer | null) =>
      settle(async (terms) => {
        const asked = how()
        await hearOthers(id, passesWithin(MOST_WAIT_MS))
        return billHere(asked, customer, terms)
      }),
    onServer: (how: () => Partial<SettleRequest>, { customer = null, here }: OnServer = {}) =>
      settle(async (terms) => {
        const body = how()
        const passes = passesWithin(here ? MOST_WAIT_MS : undefined)
        const hear = () => hearOthers(id, passes)
        try {
          const contactId = customer && (await contactOf(customer, hear))
          const asked = { ...(contactId && { contactId }), ...body }
          const settled = await settleThroughServer(id, terms, asked, passes)
          if (settled.tookCash) openDrawer()
          tellOf(settled)
          return settled.billIds
        } catch (error) {
          if (!(error instanceof NotAsked)) throw error
          if (here) return billHere(here(), customer, terms)
          throw error.isSilent && here === null ? new Error(tr(LEAVE_OUT)) : error
        }
      }),
  }
}

/*
 * Holds the buyer and the typed entry of one sale, checks them against the lot on each render, and
 * sends the sale when `save` is called. `save` first asks `saleStop` whether anything is in the
 * way, then books the request, and on success readies the form for the next buyer before it tells
 * the caller.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import { alert } from '#/platform/alert'
import type { PartyPick } from '#/documents/parts/partyPick'
import { useBooking } from '#/ui/page/useBooking'
import { sellMandiLot } from '#/desks/mandi/client'
import {
  checkSale,
  restOf,
  saleBody,
  type SaleEntry,
  saleStop,
} from '#/desks/mandi/rules/saleEntry'
import type { MandiLot } from '#/desks/mandi/types/lots'
import type { MandiSale } from '#/desks/mandi/types/sales'

export type SoldFrom = Pick<MandiLot, 'id' | 'unit' | 'leftQty' | 'bagsLeft'>

const NOTHING: SaleEntry = { quantity: '', bags: '', rate: '', rateUnit: 'LOT' }

export const startOf = (lot: SoldFrom | null): SaleEntry => ({
  ...NOTHING,
  ...(lot && restOf(lot)),
})

/** What was saved, with what was typed: a sale that waits for a connection has no figures yet. */
export interface Saved {
  sale: MandiSale
  buyer: PartyPick
  quantity: string
}

interface SaleOptions {
  lot: SoldFrom | null
  start: SaleEntry
  buyer?: PartyPick | null
  again?: Again | undefined
  onSaved: (saved: Saved) => void
}

/** A sale as it is typed and saved, on a lot's page and on the auction floor. */
export function useSale({ lot, start, buyer: first = null, again, onSaved }: SaleOptions) {
  // `first` and `start` count only on the first render. If the lot changes later, the caller must
  // remount or bring in the new figures through `change`.
  const [buyer, setBuyer] = useState<PartyPick | null>(first)
  const [entry, setEntry] = useState(start)
  const checked = checkSale(lot, entry)
  const { busy, problem, clear, book } = useBooking<MandiSale>({
    form: `sale of lot ${lot?.id ?? ''}`,
    doing: tr('save this sale'),
    tell: ({ quantity, unit, buyerName, amountPaise }) =>
      trf('{0} {1} to {2} for {3}', quantity, unit, buyerName ?? '—', formatPaise(amountPaise)),
    again,
  })

  async function save(saleDate: string): Promise<void> {
    if (!lot) return alert(tr('Lot being called'), tr('Choose the lot…'))
    const stop = saleStop(checked, buyer !== null)
    if (stop) return alert(...stop)
    const { ratePaise } = checked
    // Narrows the types for what follows; were either still missing here, the save would end
    // without a message.
    if (!buyer || ratePaise === null) return
    const body = saleBody(entry, { contactId: buyer.serverId, ratePaise, saleDate })
    const sale = await book((keyed) => sellMandiLot(lot.id, body, keyed))
    // Without a sale in return, the buyer and entry stay as typed and `onSaved` is not called.
    if (!sale) return
    setBuyer(null)
    setEntry((now) => ({ ...now, rate: '' }))
    // `buyer` and `entry` are still the values of the render that started the save, so the resets
    // above do not empty them.
    onSaved({ sale, buyer, quantity: entry.quantity.trim() })
  }
  return {
    buyer,
    setBuyer,
    entry,
    checked,
    busy,
    problem,
    save,
    change: (changes: Partial<SaleEntry>) => {
      clear()
      setEntry((now) => ({ ...now, ...changes }))
    },
  }
}

/** Back would take this along. What the lot itself brings is no typing. */
export const isTyped = ({ buyer, entry }: Pick<SaleState, 'buyer' | 'entry'>): boolean =>
  buyer !== null || entry.rate.trim() !== ''

export type SaleState = ReturnType<typeof useSale>

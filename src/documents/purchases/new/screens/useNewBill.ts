/*
 * Holds one supplier's bill from its starting form to its saved record, and works out the rest
 * from that form on each render. The date and the GST status come first, then the reverse charge,
 * the priced rows, the figures and the problem that blocks saving; each step uses results of those
 * before it. The hooks for rows and suppliers write into the same form through setForm. Saving
 * sends the figures through a booking, and a reset puts the next form in place.
 */
import { useCallback, useMemo, useState } from 'react'
import { formatPaise } from '#/billing/units'
import { useNoGstThen } from '#/billing/useSeller'
import { tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { GST_SLABS_BPS } from '#/trade/data/templates'
import { fieldsAt } from '#/trade/rules/fieldsAt'
import { keepsStock } from '#/trade/rules/keepsStock'
import { useTemplate } from '#/trade/useTemplate'
import { useTradeView } from '#/trade/useTradeView'
import { useBooking } from '#/ui/page/useBooking'
import { useToday } from '#/ui/useToday'
import { discardScan } from '#/documents/scan/client'
import { createPurchaseBill, type PurchaseBill } from '#/documents/purchases/client'
import { useTradeFieldsKnown } from '#/documents/purchases/tradeFieldsKnown'
import type { RowDesk } from '../parts/RowDesk'
import { billBody } from '../rules/billBody'
import { billFigures, billProblem, reverseChargeOf } from '../rules/billFigures'
import {
  type BillForm,
  billDateOf,
  type BillStart,
  dueDateOf,
  nextForm,
  paidOnOf,
  startForm,
} from '../rules/billForm'
import { rowPricer } from '../rules/priceRow'
import { useBillRows } from './useBillRows'
import { useNamedSupplier } from './useNamedSupplier'
import { useScannedSupplier } from './useScannedSupplier'

export interface NewBillInputs extends BillStart {
  /** Scrap that is bought by weight. */
  scrap?: boolean | undefined
}

/** What the shop's trade asks on a supplier's bill. */
function useTradeAsks() {
  const view = useTradeView()
  // Keeps the same object while the view is unchanged, as the desk below is rebuilt whenever this
  // one changes.
  return useMemo(() => {
    const { profile, trade, sections, prefOn, fieldOn } = view
    const slabs = profile.gstSlabsBps
    // A profile without slabs falls back to the general list. With transport switched off there
    // are no header fields, and save() then reports none to billBody.
    return {
      trade,
      countsFree: prefOn('bill.freeQty'),
      hasChassis: (sections ?? []).includes('vehicles'),
      gstSlabsBps: slabs.length > 0 ? slabs : GST_SLABS_BPS,
      defaultGstBps: profile.defaultGstBps,
      headerFields: prefOn('buy.transport') ? fieldsAt(profile, 'purchaseHeader') : [],
      lineFields: fieldsAt(profile, 'purchaseLine').filter(({ key }) =>
        fieldOn(`purchaseLine.${key}`),
      ),
    }
  }, [view])
}

export function useNewBill({ fromOrder, guide, scan, scrap = false }: NewBillInputs) {
  const now = useToday()
  const { online } = useConnection()
  const knowsTrade = useTradeFieldsKnown()
  const asks = useTradeAsks()
  const inStock = keepsStock(useTemplate().key)
  const [form, setForm] = useState<BillForm>(() => startForm({ fromOrder, guide, scan }))
  // The same object as the form at first: a change makes a new object, and that difference is what
  // isTyped goes by.
  const [start, setStart] = useState(form)
  const [saved, setSaved] = useState<PurchaseBill | null>(null)
  /** Said over a bill that was saved with less than what stands in the form. */
  const [note, setNote] = useState('')
  // Merges into the latest form, so two changes made before a render are both kept.
  const change = useCallback(
    (changes: Partial<BillForm>) => setForm((was) => ({ ...was, ...changes })),
    [],
  )
  // This hook may call setForm while rendering, when shop items have changed. React allows that
  // only because the state belongs to the same component.
  const table = useBillRows(form, { fromOrder, guide, scan }, setForm)
  useScannedSupplier(form, setForm, online)
  useNamedSupplier(form, setForm)

  const billDate = billDateOf(form, now)
  // Asked for the bill's own date, so an older paper goes by the status of that time.
  const noGst = useNoGstThen(billDate)
  // Only a shop that is registered pays the GST of sellers who are not.
  const isScrap = noGst !== 'unregistered' && scrap
  const { countsFree } = asks
  // Takes the form as an argument so that it can be asked twice: as it stands, and with its
  // reverse charge switches cleared.
  const isOwnTax = (head: BillForm) => reverseChargeOf(head, form.rows, { isScrap, billDate }).isOn
  // With no GSTIN the rows are untaxed, unless the shop pays the tax itself: a blank GSTIN with
  // reverse charge on gives false.
  const isUntaxed = form.vendorGstin.trim() === '' && !isOwnTax(form)
  // Also once somebody has touched its switches: the newspapers beside the iron would have their rate again.
  const taxesScrapOnly = isOwnTax(form) && isOwnTax({ ...form, reverseCharge: null })
  const priceOf = useMemo(
    () => rowPricer({ billDate, knowsTrade, countsFree, isUntaxed, taxesScrapOnly }),
    [billDate, knowsTrade, countsFree, isUntaxed, taxesScrapOnly],
  )
  const rows = form.rows.map(priceOf)
  const isPharmacy = asks.trade === 'pharmacy'
  const figures = billFigures(form, rows, {
    billDate,
    knowsTrade,
    isPharmacy,
    isScrap,
    gstSlabsBps: asks.gstSlabsBps,
    defaultGstBps: asks.defaultGstBps,
    isUntaxed,
  })
  const problem = billProblem(form, rows, figures, billDate)

  const booking = useBooking<PurchaseBill>({
    form: 'new purchase',
    doing: tr('save this bill'),
    tell: (bill) => trf('a purchase bill of {0}', formatPaise(bill.totalPaise)),
    onFound: (bill) => {
      setSaved(bill)
      setNote(
        tr(
          'Your first press had saved this bill. What you changed after it is not in it: open the bill in Purchases to change it.',
        ),
      )
    },
  })
  // The guards repeat those of the button. If the booking returns nothing, the form stays as typed
  // for another press.
  const save = async () => {
    if (problem || !online) return
    const body = billBody(form, rows, figures, {
      billDate,
      dueDate: dueDateOf(form, now),
      paidOn: paidOnOf(form, now),
      knowsTrade,
      trade: asks.trade,
      hasLineFields: asks.lineFields.length > 0,
      hasHeaderFields: asks.headerFields.length > 0,
    })
    // `keyed` comes from the booking and has to reach the request, as it does here.
    const bill = await booking.book((keyed) => createPurchaseBill(body, keyed))
    if (!bill) return
    setSaved(bill)
    // One paper, one bill: it is not offered again.
    if (form.scan?.id) void discardScan(form.scan.id).catch(() => undefined)
  }

  // A price that includes the GST has it already.
  const { isOn, priceIncludesGst } = figures.reverseCharge
  // For example, a shop with a no-GST status adds the GST to a plain price, but not when reverse
  // charge is on and the price includes it.
  const addsGst = noGst !== null && !(isOn && priceIncludesGst)
  const { rowActions, items } = table
  // The id instead of the supplier object, so a new object for the same supplier does not rebuild
  // the desk.
  const supplierId = form.supplier?.id ?? null
  const desk = useMemo<RowDesk>(
    () => ({
      ...rowActions,
      trade: asks.trade,
      knowsTrade,
      countsFree: asks.countsFree,
      gstSlabsBps: asks.gstSlabsBps,
      lineFields: asks.lineFields,
      hasChassis: asks.hasChassis,
      keepsStock: inStock,
      items,
      supplierId,
      isUntaxed,
      addsGst,
    }),
    [rowActions, asks, knowsTrade, inStock, items, supplierId, isUntaxed, addsGst],
  )

  return {
    now,
    online,
    form,
    change,
    update: setForm,
    isTyped: form !== start && !saved,
    rows,
    desk,
    table,
    figures,
    billDate,
    knowsTrade,
    isPharmacy,
    asks,
    inStock,
    problem,
    booking,
    save,
    saved,
    setSaved,
    note,
    // Both states get the same object, so the next bill starts as untyped. Clearing `saved` brings
    // the form back, and clearing the note lets the stock step appear again.
    reset: () => {
      const next = nextForm(form)
      setForm(next)
      setStart(next)
      setSaved(null)
      setNote('')
    },
  }
}

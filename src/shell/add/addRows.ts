/*
 * Holds the sheet of things to add as plain data, in a Sales and a Purchases group, and finds the
 * screen behind one of its rows. Whoever draws the sheet reads `ADD_GROUPS` and gets a pressed
 * row's key back; `addRoute` turns that key into a route the shell can open. The lookup pays no
 * heed to `doc`, so leaving out rows that do not fit a shop's trade is up to the code that draws
 * them.
 */
import { trk } from '#/i18n/tr'
import type { Route } from '../areas'

export interface AddRow {
  /**
   * Must be unique across both groups, since `addRoute` takes the first match. It need not be the
   * name of a route: `paymentIn` and `paymentOut` both open `recordPayment`.
   */
  key: string
  /**
   * Not unique: two rows read "Debit Note", so tell rows apart by `key`.
   */
  label: string
  sub: string
  /**
   * A whole route, inputs included: `paymentIn` carries `direction: 'in'` beside the name.
   */
  opens: Route
  /** Shown only to shops whose trade makes this kind of document. */
  doc?: 'quotation' | 'estimate' | 'proforma'
}

/** What can be added by hand, and the screen that each opens. */
export const ADD_GROUPS: readonly { title: string; rows: readonly AddRow[] }[] = [
  {
    title: trk('Sales'),
    rows: [
      {
        key: 'newInvoice',
        label: trk('Sale Invoice'),
        sub: trk('The full GST bill'),
        opens: { name: 'newInvoice' },
      },
      {
        key: 'paymentIn',
        label: trk('Payment In'),
        sub: trk('Money a customer paid you'),
        opens: { name: 'recordPayment', direction: 'in' },
      },
      {
        key: 'creditNote',
        label: trk('Credit Note'),
        sub: trk('Goods coming back'),
        opens: { name: 'creditNotes' },
      },
      {
        key: 'salesDebitNote',
        label: trk('Debit Note'),
        sub: trk('Customer billed short'),
        opens: { name: 'notes', initialTab: 'credit' },
      },
      {
        key: 'estimates',
        label: trk('Quotation'),
        sub: trk('An offer to a customer, priced by the server'),
        opens: { name: 'estimates' },
        doc: 'quotation',
      },
      {
        key: 'estimateDocs',
        label: trk('Estimate'),
        sub: trk('The price of the job, before you start it'),
        opens: { name: 'estimateDocs' },
        doc: 'estimate',
      },
      {
        key: 'proformas',
        label: trk('Proforma invoice'),
        sub: trk('A request for an advance before dispatch'),
        opens: { name: 'proformas' },
        doc: 'proforma',
      },
      {
        key: 'salesOrders',
        label: trk('Sales Order'),
        sub: trk('Ordered, bill later'),
        opens: { name: 'salesOrders' },
      },
      {
        key: 'challans',
        label: trk('Delivery Challan'),
        sub: trk('Goods out without a bill'),
        opens: { name: 'challans' },
      },
    ],
  },
  {
    title: trk('Purchases'),
    rows: [
      {
        key: 'newPurchaseBill',
        label: trk('Purchase Bill'),
        sub: trk('What a supplier billed you'),
        opens: { name: 'newPurchaseBill' },
      },
      {
        key: 'paymentOut',
        label: trk('Payment Out'),
        sub: trk('Money you paid a supplier'),
        opens: { name: 'recordPayment', direction: 'out' },
      },
      {
        key: 'debitNote',
        label: trk('Debit Note'),
        sub: trk('Goods you sent back to a supplier'),
        opens: { name: 'notes', initialTab: 'debit' },
      },
      {
        key: 'expenses',
        label: trk('Expense'),
        sub: trk('Rent, power, wages'),
        opens: { name: 'expenses' },
      },
    ],
  },
]

/**
 * Flattened once, when the module loads. `docScan` stands in no row, which is why `addRoute`
 * answers it before it searches here; an unknown key gives undefined.
 */
const ROWS = ADD_GROUPS.flatMap(({ rows }) => rows)

/** The screen for a key of the sheet; voice billing is no screen, and opens over the one on show. */
export const addRoute = (key: string): Route | undefined =>
  key === 'docScan' ? { name: 'docScan' } : ROWS.find((row) => row.key === key)?.opens

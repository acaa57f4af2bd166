/*
 * Holds typed sample replies: a prepared action for each action name but `trade_task`, a prepared
 * task for each trade task key, and `replyWith`, which wraps one of them in a whole guide reply.
 * The samples draw on a few shared records, so ids and names agree from one to the next. Money is
 * in paise, with an underscore before the last two digits: 60_00 is 60 rupees. A wrapped reply has
 * no route, so `coachSteps` finds no steps in it.
 */
import type { GuideReply } from './guideReply'
import type { PreparedAction, PreparedTask } from './preparedAction'
import type { TradeTaskKey } from './tradeTask'

// One made-up answer for each kind of work, as the server sends it: cards, speech and server are tried with them.

const GITA = { contactId: 'c-gita', name: 'Gita Stores' }
/**
 * The party on the buying side: supplier of the purchase and payee of `pay_supplier`. In the
 * `supplier` sample the same name is both the new contact and the existing one, which gives a
 * duplicate to try.
 */
const METRO = { contactId: 'c-metro', name: 'Metro Traders' }
/**
 * The matched item of most lines, and the target of the stock, edit and delete samples. A line
 * that holds it as `match` counts as found, while null there is the unmatched case. `gstRateBps`
 * is in hundredths of a percent, so 500 is 5%.
 */
const RICE = {
  productId: 'p-rice',
  name: 'Chawal',
  unit: 'KGS',
  sellingPricePaise: 60_00,
  purchasePricePaise: 48_00,
  hsnCode: '1006',
  gstRateBps: 500,
}
/**
 * Its total of 273_00 is also Gita's balance in the payment, share and remind samples, so change
 * them together. The edit and cancel samples spread this record and add a `status`, while
 * `credit_note` takes it as it is.
 */
const BILL = {
  id: 'i-41',
  number: 'INV-41',
  partyName: GITA.name,
  date: '2026-05-18',
  totalPaise: 273_00,
}
/**
 * Nothing left to ask for and no value to question. Samples spread it first, so that a field
 * written later replaces it, as `edit_item` does with its own `checks`. The empty `need` also
 * matters to `isMoneyAction`, which takes a credit note only when nothing is needed any more.
 */
const nothingOpen = { need: [], checks: [] } as const

/**
 * The mapped type keeps the table complete: an action without a sample does not compile, nor does
 * a sample under another action's key. `trade_task` is left out because that one name covers many
 * tasks, which have a table of their own keyed by task.
 */
type Examples = {
  readonly [Name in Exclude<PreparedAction['action'], 'trade_task'>]: Extract<
    PreparedAction,
    { action: Name }
  >
}

/**
 * Some samples are there for their edge cases. `sale` has a line without a match. `credit_note`
 * has a bill, no open need and a matched line, so `isMoneyAction` takes it and `isDocAction` does
 * not. `edit_item` sets 4500_00 where 60_00 is typical, so `unusual` keeps its check. `remind` has
 * a party without a phone, and its total is the sum of both balances: 273_00 + 1200_50 = 1473_50.
 * For `share`, `remind` and `login_phone`, `hasCard` is false.
 */
export const EXAMPLE_ACTIONS: Examples = {
  sale: {
    ...nothingOpen,
    action: 'sale',
    draft: {
      customer: {
        match: { contactId: GITA.contactId, displayName: GITA.name },
        spokenName: 'gita stores',
      },
      lines: [
        { quantity: '3', spokenItemName: 'chawal', spokenUnit: 'kilo', match: RICE },
        { quantity: '250', spokenItemName: 'haldi', spokenUnit: 'gram', match: null },
      ],
      tradeFields: null,
    },
    prices: [null, 320_00],
  },
  quotation: {
    ...nothingOpen,
    action: 'quotation',
    party: GITA,
    lines: [{ quantity: '10', spokenName: 'chawal', unit: 'KGS', pricePaise: 58_00, match: RICE }],
  },
  purchase: {
    ...nothingOpen,
    action: 'purchase',
    supplier: METRO,
    lines: [{ quantity: '50', spokenName: 'chawal', unit: 'KGS', pricePaise: 48_00, match: RICE }],
  },
  payment: {
    ...nothingOpen,
    action: 'payment',
    party: GITA,
    amountPaise: 200_00,
    balancePaise: 273_00,
  },
  pay_supplier: { ...nothingOpen, action: 'pay_supplier', party: METRO, amountPaise: 1500_00 },
  expense: {
    ...nothingOpen,
    action: 'expense',
    expense: { amountPaise: 850_00, what: 'bijli', party: null, spokenParty: null },
  },
  credit_note: {
    ...nothingOpen,
    action: 'credit_note',
    invoice: BILL,
    party: GITA,
    lines: [
      {
        quantity: '1',
        spokenName: 'chawal',
        match: {
          invoiceLineId: 'l-1',
          productId: RICE.productId,
          name: RICE.name,
          billedQuantity: '3',
        },
      },
    ],
  },
  customer: {
    ...nothingOpen,
    action: 'customer',
    contact: {
      name: 'Ravi Kirana',
      phone: '9876501234',
      city: 'Rajkot',
      state: 'gujarat',
      creditLimitPaise: 20_000_00,
      creditDays: 15,
    },
    existing: null,
  },
  supplier: {
    ...nothingOpen,
    action: 'supplier',
    contact: { name: METRO.name, gstin: '24AAACM1234A1Z5' },
    existing: { name: METRO.name },
  },
  item: {
    ...nothingOpen,
    action: 'item',
    item: { name: 'Poha', sellingPricePaise: 55_00, unit: 'KGS', hsnCode: '1904' },
    existing: null,
  },
  edit_party: {
    ...nothingOpen,
    action: 'edit_party',
    target: { id: GITA.contactId, name: GITA.name },
    changes: { phone: '9825012345' },
    before: { phone: '9825098250' },
  },
  edit_item: {
    ...nothingOpen,
    action: 'edit_item',
    target: { id: RICE.productId, name: RICE.name },
    changes: { sellingPricePaise: 4500_00 },
    before: { sellingPricePaise: 60_00 },
    checks: [
      {
        field: 'price',
        label: RICE.name,
        value: 4500_00,
        typical: 60_00,
        suggestion: 45_00,
        unusual: true,
      },
    ],
  },
  edit_doc: {
    ...nothingOpen,
    action: 'edit_doc',
    docType: 'invoice',
    target: { ...BILL, status: 'ISSUED' },
  },
  cancel_doc: {
    ...nothingOpen,
    action: 'cancel_doc',
    docType: 'invoice',
    target: { ...BILL, status: 'ISSUED' },
    reason: 'wrong customer',
  },
  stock: {
    ...nothingOpen,
    action: 'stock',
    item: { productId: RICE.productId, name: RICE.name, unit: 'KGS' },
    quantity: '2.5',
    direction: 'out',
    reason: 'DAMAGED',
    onHand: '40',
  },
  delete_record: {
    ...nothingOpen,
    action: 'delete_record',
    recordType: 'item',
    target: { id: RICE.productId, name: RICE.name },
    inUse: { bills: 4 },
  },
  edit_business: {
    ...nothingOpen,
    action: 'edit_business',
    changes: { phone: '9825011111', city: 'Surat' },
    before: { phone: '9825022222', city: 'Rajkot' },
  },
  edit_numbering: {
    ...nothingOpen,
    action: 'edit_numbering',
    docType: 'invoice',
    changes: { prefix: 'GS', next: 101 },
    before: { prefix: 'INV', next: 42 },
  },
  staff: {
    ...nothingOpen,
    action: 'staff',
    op: 'invite',
    invite: { name: 'Meena', email: 'meena@example.com' },
    preset: 'cashier',
  },
  share: {
    ...nothingOpen,
    action: 'share',
    party: { ...GITA, phone: '9825012345' },
    balancePaise: 273_00,
    what: 'bill',
    invoice: { id: BILL.id },
  },
  remind: {
    ...nothingOpen,
    action: 'remind',
    parties: [
      { ...GITA, phone: '9825012345', balancePaise: 273_00, bills: 1 },
      { contactId: 'c-ravi', name: 'Ravi Kirana', phone: null, balancePaise: 1200_50, bills: 3 },
    ],
    totalPaise: 1473_50,
  },
  login_phone: { ...nothingOpen, action: 'login_phone' },
}

/**
 * One matched line of rice, for tasks where only the quantity differs. The quantity is a string,
 * as in the other samples' lines.
 */
const lineOf = (quantity: string) => [{ quantity, spokenName: 'chawal', match: RICE }]

/**
 * The `action` is the same throughout, so `task` tells the samples apart. Those that go on with
 * something already there, such as JOB-7 or the stay in room 102, carry a `target`; those that
 * start something have none. `table_order` and `metal_rate` name no party. `values` is present
 * even where it is empty, and its dates are written year first, as in 2026-06-05.
 */
export const EXAMPLE_TASKS: { readonly [Task in TradeTaskKey]: PreparedTask<Task> } = {
  job_new: {
    ...nothingOpen,
    action: 'trade_task',
    task: 'job_new',
    party: GITA,
    values: {
      item: 'Mixer',
      problem: 'does not start',
      estimate: 450_00,
      due: '2026-06-05',
    },
  },
  job_status: {
    ...nothingOpen,
    action: 'trade_task',
    task: 'job_status',
    party: GITA,
    target: { id: 'j-7', label: 'JOB-7' },
    values: { status: 'READY' },
  },
  lr_new: {
    ...nothingOpen,
    action: 'trade_task',
    task: 'lr_new',
    party: GITA,
    values: {
      consignee: 'Metro',
      from: 'Rajkot',
      to: 'Surat',
      vehicle: 'GJ03AB1234',
      goods: 'Tiles',
      packages: 40,
      weight: 1200,
      freight: 6500_00,
      pays: 'TO_PAY',
    },
  },
  enrol_new: {
    ...nothingOpen,
    action: 'trade_task',
    task: 'enrol_new',
    party: GITA,
    values: { plan: 'Monthly', planId: 'plan-1', start: '2026-06-01' },
  },
  enrol_renew: {
    ...nothingOpen,
    action: 'trade_task',
    task: 'enrol_renew',
    party: GITA,
    target: { id: 'e-3', label: 'Monthly' },
    values: {},
  },
  delivery_customer_new: {
    ...nothingOpen,
    action: 'trade_task',
    task: 'delivery_customer_new',
    party: GITA,
    values: {},
    lines: lineOf('1'),
  },
  rental_new: {
    ...nothingOpen,
    action: 'trade_task',
    task: 'rental_new',
    party: GITA,
    values: { out: '2026-06-01', back: '2026-06-03' },
    lines: [{ quantity: '50', spokenName: 'kursi', match: { productId: 's-1', name: 'Chair' } }],
  },
  rental_return: {
    ...nothingOpen,
    action: 'trade_task',
    task: 'rental_return',
    party: GITA,
    target: { id: 'r-5', label: 'RB-5' },
    values: {},
  },
  room_checkin: {
    ...nothingOpen,
    action: 'trade_task',
    task: 'room_checkin',
    party: GITA,
    values: { room: '102', roomId: 'room-102', guests: 2, nights: 1, out: '2026-06-02' },
  },
  room_checkout: {
    ...nothingOpen,
    action: 'trade_task',
    task: 'room_checkout',
    party: GITA,
    target: { id: 'stay-9', label: '102' },
    values: { room: '102' },
  },
  table_order: {
    ...nothingOpen,
    action: 'trade_task',
    task: 'table_order',
    values: { table: 'T4', tableId: 't-4' },
    lines: lineOf('2'),
  },
  metal_rate: {
    ...nothingOpen,
    action: 'trade_task',
    task: 'metal_rate',
    values: { metal: 'GOLD', purity: '22K', rate: 9150_00 },
  },
  project_new: {
    ...nothingOpen,
    action: 'trade_task',
    task: 'project_new',
    party: GITA,
    values: { name: 'Shop front', value: 250_000_00 },
  },
  mandi_arrival: {
    ...nothingOpen,
    action: 'trade_task',
    task: 'mandi_arrival',
    party: GITA,
    values: { bags: 30 },
    lines: lineOf('30'),
  },
}

/** An answer of the server that proposes this work. */
export const replyWith = (
  prepared: PreparedAction,
  say = 'Check this, then save.',
): GuideReply => ({
  kind: 'prepare',
  say,
  route: null,
  anchor: null,
  steps: [],
  prepared,
  proposalId: null,
  logged: false,
  lang: 'en',
  via: 'ai',
})

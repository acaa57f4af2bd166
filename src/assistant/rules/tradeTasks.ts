/*
 * Describes, as one table of data, what the guide can fill in at the trade desks. Each task in the
 * table names its desk's screen, the title and party word for the card, the labels of its fields,
 * which of those are money, and whether its lines are products or services. The list of task keys
 * is derived from that table, and taskFields flattens one entry into rows of key, label and money
 * flag. TRADE_VALUE_WORDS stands beside it and gives the words for values that arrive as codes.
 * Nothing here runs a task or keeps state.
 */
import { trk } from '#/i18n/tr'
import type { TradeTaskKey, TradeTaskValues } from './tradeTask'

/**
 * The type parameter ties the names in fields and money to the values of one task, so a name that
 * the task does not have fails to compile. Every field is optional, so a label that was left out
 * passes the compiler without a word. A name put in money but not in fields compiles too, yet it
 * has no effect in taskFields, which walks over fields alone.
 */
export interface TradeTask<Task extends TradeTaskKey = TradeTaskKey> {
  /** The guide's row of the desk that does it. */
  readonly screen: string
  /**
   * Tells apart tasks that share a screen: job_new and job_status both belong to jobOrders, but
   * one is titled "New job" and the other "Job".
   */
  readonly title: string
  /** What the desk calls whom it is for; null where it is for nobody. */
  readonly party: string | null
  /** What may be said for it, in the order of the card. */
  readonly fields: { readonly [Name in keyof TradeTaskValues<Task>]?: string }
  /** Those of them that are paise. */
  readonly money?: readonly (keyof TradeTaskValues<Task>)[]
  /** What its lines name. */
  readonly lines?: 'product' | 'service'
}

/**
 * The mapped type asks for an entry for every TradeTaskKey, so a new key in the union does not
 * compile until it is described here. The order in which fields are written is kept by taskFields,
 * so moving a line moves the field. A task with nothing to fill in but its party still needs an
 * empty fields object, as enrol_renew has.
 */
export const TRADE_TASKS: { readonly [Task in TradeTaskKey]: TradeTask<Task> } = {
  job_new: {
    screen: 'jobOrders',
    title: trk('New job'),
    party: trk('Customer'),
    fields: {
      item: trk('Item'),
      serial: trk('Serial / IMEI'),
      problem: trk('Problem'),
      estimate: trk('Estimate'),
      due: trk('Promised by'),
    },
    money: ['estimate'],
  },
  job_status: {
    screen: 'jobOrders',
    title: trk('Job'),
    party: trk('Customer'),
    fields: { status: trk('Status') },
  },
  lr_new: {
    screen: 'lorryReceipts',
    title: trk('Lorry receipt'),
    party: trk('Consignor'),
    fields: {
      consignee: trk('Consignee'),
      from: trk('place|From'),
      to: trk('place|To'),
      vehicle: trk('Vehicle no.'),
      goods: trk('Goods'),
      packages: trk('Packages'),
      weight: trk('Weight (kg)'),
      freight: trk('Freight'),
      pays: trk('Freight payment'),
    },
    money: ['freight'],
  },
  enrol_new: {
    screen: 'memberships',
    title: trk('Enrol a member'),
    party: trk('Member'),
    fields: { plan: trk('Plan'), start: trk('Starts on') },
  },
  enrol_renew: { screen: 'memberships', title: trk('Renew'), party: trk('Member'), fields: {} },
  delivery_customer_new: {
    screen: 'delivery',
    title: trk('Delivery customer'),
    party: trk('Customer'),
    fields: {},
    lines: 'product',
  },
  rental_new: {
    screen: 'rentals',
    title: trk('Rental booking'),
    party: trk('Customer'),
    fields: { out: trk('Going out'), back: trk('Due back') },
    lines: 'service',
  },
  rental_return: {
    screen: 'rentals',
    title: trk('Record the return'),
    party: trk('Customer'),
    fields: {},
  },
  room_checkin: {
    screen: 'rooms',
    title: trk('Check in'),
    party: trk('Guest'),
    fields: {
      room: trk('Room'),
      guests: trk('Guests'),
      nights: trk('Nights'),
      out: trk('Check out'),
    },
  },
  room_checkout: {
    screen: 'rooms',
    title: trk('Check out'),
    party: trk('Guest'),
    fields: { room: trk('Room') },
  },
  table_order: {
    screen: 'tables',
    title: trk('Table order'),
    party: null,
    fields: { table: trk('Table') },
    lines: 'product',
  },
  metal_rate: {
    screen: 'metalRates',
    title: trk('Rate board'),
    party: null,
    fields: { metal: trk('Metal'), purity: trk('Purity'), rate: trk('Rate a gram') },
    money: ['rate'],
  },
  project_new: {
    screen: 'projects',
    title: trk('Project'),
    party: trk('Client'),
    fields: { name: trk('Project name'), value: trk('Contract value') },
    money: ['value'],
  },
  mandi_arrival: {
    screen: 'mandi',
    title: trk('Arrival'),
    party: trk('Farmer'),
    fields: { bags: trk('Bags') },
    lines: 'product',
  },
}

/**
 * Object.keys is typed as plain strings, hence the cast; it holds because the table's type admits
 * no other keys. The order is that of the table, from job_new to mandi_arrival.
 */
export const TRADE_TASK_KEYS = Object.keys(TRADE_TASKS) as readonly TradeTaskKey[]

/** What a value is called that comes as a code. */
export const TRADE_VALUE_WORDS: Readonly<Record<string, string>> = {
  IN_PROGRESS: trk('In progress'),
  READY: trk('Ready'),
  DELIVERED: trk('Delivered'),
  PAID: trk('Paid'),
  TO_PAY: trk('To pay'),
  TO_BE_BILLED: trk('To be billed'),
  GOLD: trk('Gold'),
  SILVER: trk('Silver'),
  PLATINUM: trk('Platinum'),
}

/** A value of a task as the card and the server's next question name it: its label, and whether it is money. */
export interface TaskField {
  /**
   * The name of the value within its task, such as "estimate". It is a plain string here, because
   * Object.entries does not keep the narrower type.
   */
  readonly key: string
  /**
   * Taken over from the task's fields as the table has it, without any lookup of a translation in
   * this module.
   */
  readonly label: string
  /**
   * True only for a name that the task lists under money, whose amounts are in paise: estimate in
   * job_new is true, serial is false.
   */
  readonly isMoney: boolean
}

/**
 * Joins the labels of a task with its money list. For metal_rate it gives metal, purity and rate
 * in that order, with isMoney true for rate alone; for enrol_renew it gives an empty list. The
 * party and the lines of a task are not part of the result, so a caller that needs them reads
 * TRADE_TASKS itself.
 */
export const taskFields = (task: TradeTaskKey): readonly TaskField[] => {
  // The annotation widens the entry to the general TradeTask, so that one piece of code reads
  // every task. Most tasks have no money list, and the empty default makes all their fields count
  // as not money.
  const { fields, money = [] }: TradeTask = TRADE_TASKS[task]
  // Object.entries keeps the order of writing, since none of the names looks like a number.
  // String() is there for the type, in which a label may be undefined; a field that is left out of
  // the table has no entry and does not get this far.
  return Object.entries(fields).map(([key, label]) => ({
    key,
    label: String(label),
    isMoney: (money as readonly string[]).includes(key),
  }))
}

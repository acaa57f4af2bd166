/** The work of the trade desks that the guide can prepare, each with what may be said for it. */
interface SaidFor {
  job_new: 'item' | 'serial' | 'problem' | 'estimate' | 'due'
  job_status: 'status'
  lr_new:
    | 'consignee'
    | 'from'
    | 'to'
    | 'vehicle'
    | 'goods'
    | 'packages'
    | 'weight'
    | 'freight'
    | 'pays'
  enrol_new: 'plan' | 'planId' | 'start'
  enrol_renew: never
  delivery_customer_new: never
  rental_new: 'out' | 'back'
  rental_return: never
  room_checkin: 'room' | 'roomId' | 'guests' | 'nights' | 'out'
  room_checkout: 'room'
  table_order: 'table' | 'tableId'
  metal_rate: 'metal' | 'purity' | 'rate'
  project_new: 'name' | 'value'
  mandi_arrival: 'bags'
}

export type TradeTaskKey = keyof SaidFor

/** As they were said: a weight may come as a text, a room as a number. Money is in paise. */
export type TradeTaskValues<Task extends TradeTaskKey> = {
  readonly [Name in SaidFor[Task]]?: string | number | null
}

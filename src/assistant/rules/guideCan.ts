import type { BusinessFields, DocType, PreparedAction } from './preparedAction'

/** The work that this phone can show on a card. It travels with each question. */
export const GUIDE_CAN = [
  'sale',
  'share',
  'payment',
  'remind',
  'item',
  'purchase',
  'customer',
  'supplier',
  'quotation',
  'expense',
  'edit_party',
  'edit_item',
  'edit_doc',
  'cancel_doc',
  'credit_note',
  'stock',
  'pay_supplier',
  'delete_record',
  'edit_business',
  'edit_numbering',
  'staff',
  'login_phone',
  'trade_task',
] as const satisfies readonly PreparedAction['action'][]

/** The settings that it can change. */
export const GUIDE_CHANGES = [
  'invoice_template',
  'bill_colour',
  'theme',
  'language',
  'print_option',
  'notification',
] as const
export type GuideSetting = (typeof GUIDE_CHANGES)[number]

/** What it may change of the shop's own details, in the order in which they are told. */
export const BUSINESS_KEYS = [
  'tradeName',
  'phone',
  'email',
  'address',
  'city',
  'pincode',
  'state',
  'gstin',
] as const satisfies readonly (keyof BusinessFields)[]

export const STOCK_OUT_REASONS = [
  'DAMAGED',
  'EXPIRED',
  'THEFT',
  'WASTAGE',
  'OWN_USE',
  'SAMPLE',
  'OTHER',
] as const

const DOC_TYPES = [
  'invoice',
  'estimate',
  'credit_note',
  'purchase_bill',
  'sales_order',
  'payment',
] as const satisfies readonly DocType[]
export const EDIT_DOC_TYPES = DOC_TYPES
export const CANCEL_DOC_TYPES = DOC_TYPES

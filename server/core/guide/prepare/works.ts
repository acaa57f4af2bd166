/*
 * Builds one lookup table when the module loads, joining the imported works with a work made by
 * `tradeTask` for each trade task key, so that a caller holding only a name can get at the `Work`
 * behind it.
 */
import { TRADE_TASK_KEYS } from '#/assistant/rules/tradeTasks'
import type { Work } from '../Asked'
import { deleteRecord } from './deleteRecord'
import { cancelDocument, editDocument, goodsBack } from './documents'
import { editItem, editParty } from './editRecords'
import { loginPhone, remind, share } from './messages'
import { expense, paySupplier, payment } from './money'
import { customer, item, supplier } from './newRecords'
import { editBusiness, editNumbering } from './shop'
import { stock } from './stock'
import { tradeTask } from './tasks'
import { staff } from './team'
import { purchase, quotation, sale } from './trading'

/**
 * The order here is the order in which the map is iterated, with trade tasks after it. Keys must
 * differ: of two works with one `action` the later replaces the earlier, and a task key equal to
 * an `action` replaces that work.
 */
const OF_ANY_SHOP: readonly Work[] = [
  loginPhone,
  editNumbering,
  expense,
  staff,
  editBusiness,
  cancelDocument,
  remind,
  customer,
  supplier,
  item,
  deleteRecord,
  goodsBack,
  stock,
  editDocument,
  editItem,
  editParty,
  share,
  payment,
  paySupplier,
  quotation,
  purchase,
  sale,
]

/** Each kind of work by the name under which it is weighed: its action, or the task of a trade desk. */
export const WORKS: ReadonlyMap<string, Work> = new Map([
  ...OF_ANY_SHOP.map((work): [string, Work] => [work.action, work]),
  ...TRADE_TASK_KEYS.map((task): [string, Work] => [task, tradeTask(task)]),
])

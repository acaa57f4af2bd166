/*
 * Tells which modules a shop has switched on, and switches them one at a time. The business record
 * holds only what is off; while it has no list of its own, the template of its trade decides.
 * isModuleOn, modulesOf and switchModule all read that through hiddenIn, so that they agree, and
 * switchModule writes the new list back.
 */
import { templateFor } from '#/trade/rules/templateFor'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Business, businessOf } from '../business/business'

export type ModuleKey =
  | 'sales'
  | 'loyalty'
  | 'inventory'
  | 'purchases'
  | 'accounting'
  | 'banking'
  | 'gst-compliance'

interface Module {
  key: ModuleKey
  name: string
  description: string
  group: string
  isCore?: boolean
  /** What it cannot work without. */
  needs?: ModuleKey
  /** The screens that go with it. */
  rows: readonly string[]
}

const MODULES: readonly Module[] = [
  {
    key: 'sales',
    name: 'Sales & Billing',
    description: 'Invoices and bills',
    group: 'Sales',
    isCore: true,
    rows: [],
  },
  {
    key: 'loyalty',
    name: 'Loyalty & offers',
    description: 'Points and coupons',
    group: 'Sales',
    rows: ['loyalty'],
  },
  {
    key: 'inventory',
    name: 'Inventory',
    description: 'Stock tracking',
    group: 'Stock',
    // Whoever counts no stock has items with prices all the same.
    rows: ['stockPro', 'godowns'],
  },
  {
    key: 'purchases',
    name: 'Purchases',
    description: 'Orders & bills',
    group: 'Stock',
    needs: 'inventory',
    rows: ['purchases', 'purchaseOrders', 'newPurchaseBill', 'docScan'],
  },
  {
    key: 'accounting',
    name: 'Accounting',
    description: 'Ledger, P&L',
    group: 'Accounts',
    rows: ['accounting'],
  },
  {
    key: 'banking',
    name: 'Cash & Bank',
    description: 'Accounts, cheques, loans',
    group: 'Accounts',
    rows: ['banking', 'loans'],
  },
  {
    key: 'gst-compliance',
    name: 'GST & Compliance',
    description: 'GSTR filing',
    group: 'Accounts',
    rows: ['gst', 'gstCompliance', 'einvoice'],
  },
]

/**
 * An empty list is a choice, too: only null or undefined falls back to the trade, so a shop that
 * has switched everything on does not get the trade's hidden modules again.
 */
const hiddenIn = ({ hiddenModules, industryType, tradeSections }: Business): readonly string[] =>
  hiddenModules ?? templateFor(industryType, tradeSections).hiddenModules

export const isModuleOn = (shop: Shop, key: ModuleKey): boolean =>
  !hiddenIn(businessOf(shop)).includes(key)

/**
 * What phones leave out: every screen of what the owner has switched off. Until anything is switched, they go by the
 * trade.
 */
export const hiddenScreens = ({ hiddenModules }: Business): string[] | undefined =>
  hiddenModules && [
    ...new Set(
      hiddenModules.flatMap((one) => MODULES.find(({ key }) => key === one)?.rows ?? [one]),
    ),
  ]

const nameOf = (key: ModuleKey): string => MODULES.find((one) => one.key === key)?.name ?? key

export function modulesOf(shop: Shop) {
  const hidden = hiddenIn(businessOf(shop))
  return MODULES.map(({ key, name, description, group, isCore = false, needs }) => ({
    key,
    name,
    description,
    group,
    isCore,
    status: 'active',
    dependencies: needs ? [nameOf(needs)] : [],
    isEnabled: !hidden.includes(key),
  }))
}

export function switchModule(shop: Shop, key: string, isEnabled: boolean) {
  const module = MODULES.find((one) => one.key === key)
  if (!module) return refuse(404, 'NOT_FOUND', 'Module not found')
  if (module.isCore) refuse(409, 'CORE_MODULE', 'This module is always on.')
  const { needs } = module
  // Needs hold in both directions: purchases cannot go on while inventory is off, and inventory
  // cannot go off while purchases are on.
  if (isEnabled && needs && !isModuleOn(shop, needs)) {
    refuse(409, 'MODULE_NEEDS', `${module.name} needs ${nameOf(needs)}. Switch that on first.`)
  }
  const user = MODULES.find((one) => one.needs === key && isModuleOn(shop, one.key))
  if (!isEnabled && user) {
    refuse(
      409,
      'MODULE_NEEDED',
      `${user.name} needs ${module.name}. Switch ${user.name} off first.`,
    )
  }
  // Earlier versions kept the screens, too.
  const known = [key, ...module.rows]
  // Taking out the key and its screens first keeps the key from standing there twice and a screen
  // from staying hidden by itself. From ['loyalty', 'stockPro'], switching inventory on leaves
  // ['loyalty'], and switching it off gives ['loyalty', 'inventory'].
  const others = hiddenIn(businessOf(shop)).filter((one) => !known.includes(one))
  // The first switch writes down the trade's hidden modules along with the change; from then on
  // hiddenIn reads this list and no longer the template.
  shop
    .records<Business>('business')
    .change(shop.id, { hiddenModules: isEnabled ? others : [...others, key] })
  return modulesOf(shop).find((one) => one.key === key)
}

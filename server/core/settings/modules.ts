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
  /** The rows of the menu that go with it. */
  rows?: readonly string[]
}

const MODULES: readonly Module[] = [
  {
    key: 'sales',
    name: 'Sales & Billing',
    description: 'Invoices and bills',
    group: 'Sales',
    isCore: true,
  },
  { key: 'loyalty', name: 'Loyalty & offers', description: 'Points and coupons', group: 'Sales' },
  { key: 'inventory', name: 'Inventory', description: 'Stock tracking', group: 'Stock' },
  {
    key: 'purchases',
    name: 'Purchases',
    description: 'Orders & bills',
    group: 'Stock',
    needs: 'inventory',
    rows: ['purchaseOrders'],
  },
  { key: 'accounting', name: 'Accounting', description: 'Ledger, P&L', group: 'Accounts' },
  {
    key: 'banking',
    name: 'Cash & Bank',
    description: 'Accounts, cheques, loans',
    group: 'Accounts',
    rows: ['loans'],
  },
  {
    key: 'gst-compliance',
    name: 'GST & Compliance',
    description: 'GSTR filing',
    group: 'Accounts',
    rows: ['gst', 'gstCompliance'],
  },
]

const hiddenIn = ({ hiddenModules, industryType, tradeSections }: Business): readonly string[] =>
  hiddenModules ?? templateFor(industryType, tradeSections).hiddenModules

export const isModuleOn = (shop: Shop, key: ModuleKey): boolean =>
  !hiddenIn(businessOf(shop)).includes(key)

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
  const keys = [key, ...(module.rows ?? [])]
  const others = hiddenIn(businessOf(shop)).filter((one) => !keys.includes(one))
  shop
    .records<Business>('business')
    .change(shop.id, { hiddenModules: isEnabled ? others : [...others, ...keys] })
  return modulesOf(shop).find((one) => one.key === key)
}

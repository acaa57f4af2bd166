import { trk } from '#/i18n/tr'
import { POS_GUARDED } from './posConfig'
import {
  POS_ACTIONS,
  POS_ROLES,
  roleCan,
  type PosAction,
  type PosRight,
  type PosRole,
} from './roleCan'

/** What is headed how, in the order in which it is shown. */
export const ACCESS_GROUPS = {
  sell: trk('Selling'),
  bill: trk('Bill changes that may need a manager’s PIN'),
  floor: trk('Floor tools'),
  top: trk('Only an admin or a manager'),
} as const

type AccessGroupKey = keyof typeof ACCESS_GROUPS

/** Actions that every role may do, or not do, alike. */
export interface AccessRow {
  actions: PosAction[]
  cells: Record<PosRole, PosRight>
}

export interface AccessGroup {
  group: AccessGroupKey
  rows: AccessRow[]
}

/** An action keeps its group, whatever the owner switches. */
export function accessGroupOf(action: PosAction): AccessGroupKey {
  if (roleCan('cashier', action) === 'pin') return 'bill'
  if (roleCan('floor', action) !== 'no') return 'floor'
  return roleCan('cashier', action) === 'yes' ? 'sell' : 'top'
}

/** A guarded action is free for the cashier while its switch is off. */
function cellsOf(action: PosAction, managerPinFor: readonly string[]): AccessRow['cells'] {
  const isFree = POS_GUARDED.some((one) => one === action) && !managerPinFor.includes(action)
  const cashier = roleCan('cashier', action)
  return {
    admin: roleCan('admin', action),
    manager: roleCan('manager', action),
    cashier: cashier === 'pin' && isFree ? 'yes' : cashier,
    floor: roleCan('floor', action),
  }
}

const areSame = (a: AccessRow['cells'], b: AccessRow['cells']): boolean =>
  POS_ROLES.every((role) => a[role] === b[role])

/** Who may do what at the counter, by the switches as they stand on the screen. */
export function accessList(managerPinFor: readonly string[]): AccessGroup[] {
  const keys = Object.keys(ACCESS_GROUPS) as AccessGroupKey[]
  const groups = keys.map((group): AccessGroup => ({ group, rows: [] }))
  for (const action of POS_ACTIONS) {
    const rows = groups.find(({ group }) => group === accessGroupOf(action))?.rows
    const cells = cellsOf(action, managerPinFor)
    const row = rows?.find((one) => areSame(one.cells, cells))
    if (row) row.actions.push(action)
    else rows?.push({ actions: [action], cells })
  }
  return groups.filter(({ rows }) => rows.length > 0)
}

export const rolesWith = ({ cells }: AccessRow, value: PosRight): PosRole[] =>
  POS_ROLES.filter((role) => cells[role] === value)

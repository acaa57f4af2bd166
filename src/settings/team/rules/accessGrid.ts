/** The columns of the grid. */
export const ACCESS_ACTIONS = ['see', 'add', 'edit', 'delete', 'export'] as const
export type AccessAction = (typeof ACCESS_ACTIONS)[number]

export const ACTION_HEADING: Readonly<Record<AccessAction, string>> = {
  see: 'See',
  add: 'Add',
  edit: 'Edit',
  delete: 'Delete',
  export: 'Export',
}

export const ACTION_VERB: Readonly<Record<AccessAction, string>> = {
  see: 'see',
  add: 'add',
  edit: 'edit',
  delete: 'delete',
  export: 'share or download',
}

const GRID = [
  {
    id: 'bills',
    label: 'Bills',
    lines: [
      {
        id: 'bills',
        label: 'Sales bills, estimates and orders',
        cells: {
          see: 'billing.read',
          add: 'billing.write',
          edit: 'billing.write',
          delete: 'billing.cancel',
          export: 'billing.share',
        },
      },
      {
        id: 'returns',
        label: 'Returns and credit notes',
        cells: { add: 'billing.adjust', edit: 'billing.adjust' },
      },
      {
        id: 'payments',
        label: 'Payments received',
        cells: {
          see: 'payments.read',
          add: 'payments.write',
          edit: 'payments.write',
          delete: 'billing.refund',
        },
      },
      { id: 'counter', label: 'Counter (POS) screen', cells: { see: 'pos.read' } },
    ],
  },
  {
    id: 'customers',
    label: 'Customers',
    lines: [
      {
        id: 'customers',
        label: 'Customers and suppliers',
        cells: {
          see: 'contacts.read',
          add: 'contacts.write',
          edit: 'contacts.edit',
          delete: 'contacts.delete',
        },
      },
    ],
  },
  {
    id: 'items',
    label: 'Items & stock',
    lines: [
      {
        id: 'items',
        label: 'Items and selling prices',
        cells: {
          see: 'catalog.read',
          add: 'catalog.write',
          edit: 'catalog.write',
          delete: 'catalog.write',
        },
      },
      {
        id: 'stock',
        label: 'Stock in and out, stock count',
        cells: { see: 'inventory.read', add: 'inventory.write', edit: 'inventory.write' },
      },
    ],
  },
  {
    id: 'cost',
    label: 'Cost & profit',
    lines: [
      {
        id: 'cost',
        label: 'Purchase prices, stock value, margin and profit',
        cells: { see: 'reports.read' },
      },
    ],
  },
  {
    id: 'purchases',
    label: 'Purchases & expenses',
    lines: [
      {
        id: 'purchases',
        label: 'Purchase bills, orders and supplier dues',
        cells: { see: 'purchases.read', add: 'purchases.write', edit: 'purchases.write' },
      },
      {
        id: 'expenses',
        label: 'Expenses and other income (salary, rent)',
        cells: {
          see: 'finance.read',
          add: 'finance.write',
          edit: 'finance.write',
          delete: 'finance.write',
        },
      },
    ],
  },
  {
    id: 'bank',
    label: 'Bank & accounts',
    lines: [
      {
        id: 'bank',
        label: 'Cash, bank and loans',
        cells: { see: 'banking.read', add: 'banking.write', edit: 'banking.write' },
      },
      {
        id: 'books',
        label: 'Books: daybook, ledgers, trial balance',
        cells: { see: 'accounting.read', add: 'accounting.write' },
      },
    ],
  },
  {
    id: 'reports',
    label: 'Reports',
    lines: [
      {
        id: 'statements',
        label: 'Profit & loss and balance sheet',
        cells: { see: 'accounting.reports' },
      },
      { id: 'lists', label: 'Download lists (Excel / CSV)', cells: { export: 'data.export' } },
    ],
  },
  {
    id: 'gst',
    label: 'GST',
    lines: [
      {
        id: 'gst',
        label: 'GST summaries and returns',
        cells: { see: 'gst.read', add: 'gst.file' },
      },
    ],
  },
  {
    id: 'settings',
    label: 'Settings',
    lines: [
      { id: 'settings', label: 'Shop settings', cells: { see: 'settings.read' } },
      { id: 'modules', label: 'Which modules are on', cells: { see: 'modules.read' } },
      { id: 'documents', label: 'Licences and certificates', cells: { see: 'documents.read' } },
      { id: 'assistant', label: 'The assistant', cells: { see: 'ai.read' } },
    ],
  },
  {
    id: 'team',
    label: 'Team',
    lines: [
      { id: 'security', label: 'Security log: who did what', cells: { see: 'security.read' } },
    ],
  },
] as const

type ValueOf<Cells> = Cells extends unknown ? Cells[keyof Cells] : never

/** What can be allowed to a member: an area and a verb. */
export type AccessBox = ValueOf<(typeof GRID)[number]['lines'][number]['cells']>

export interface AccessLine {
  readonly id: string
  readonly label: string
  /** The box that each action needs; an action that means nothing here has none. */
  readonly cells: Readonly<Partial<Record<AccessAction, AccessBox>>>
}

export interface AccessSection {
  readonly id: string
  readonly label: string
  readonly lines: readonly AccessLine[]
}

export const ACCESS_GRID: readonly AccessSection[] = GRID

export const boxesOfLine = ({ cells }: AccessLine): AccessBox[] =>
  ACCESS_ACTIONS.flatMap((action) => cells[action] ?? [])

const ALL_LINES = ACCESS_GRID.flatMap(({ lines }) => lines)

/** Every box once. Lists of boxes keep this order, so that two can be compared as they stand. */
export const GRID_BOXES: readonly AccessBox[] = [...new Set(ALL_LINES.flatMap(boxesOfLine))]

const FIXED_NEEDS: readonly (readonly [AccessBox, readonly AccessBox[]])[] = [
  ['billing.write', ['billing.read', 'contacts.read', 'catalog.read']],
  ['billing.adjust', ['billing.read']],
  ['billing.refund', ['payments.write']],
  ['payments.write', ['billing.read', 'contacts.read']],
  ['purchases.write', ['contacts.read', 'catalog.read']],
  ['gst.file', ['gst.read']],
]

function needsOf(box: AccessBox): AccessBox[] {
  const seen = ALL_LINES.filter((line) => boxesOfLine(line).includes(box)).flatMap(
    ({ cells }) => cells.see ?? [],
  )
  const fixed = FIXED_NEEDS.flatMap(([of, needs]) => (of === box ? needs : []))
  return [...new Set([...seen, ...fixed])].filter((need) => need !== box)
}

/** What a box cannot work without: nobody edits what they cannot see. */
export const ACCESS_NEEDS: ReadonlyMap<string, readonly AccessBox[]> = new Map(
  GRID_BOXES.map((box) => [box, needsOf(box)]),
)

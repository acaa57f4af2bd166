/*
 * Defines the grid of access, with sections of lines whose cells name the box that allows each
 * action, and derives everything else from it. The literal grid gives the type of a box, the list
 * of all boxes in a fixed order, and the map of what each box needs. Needs come from two sources,
 * the see cell of the box's own line and a short table for needs that cross lines. All of it is
 * computed once when the module loads, so the constants must stay in this order.
 */
import { trk } from '#/i18n/tr'

/** The columns of the grid. */
export const ACCESS_ACTIONS = ['see', 'add', 'edit', 'delete', 'export'] as const
/**
 * A new action must also get a heading and a verb, because both records are keyed by this type.
 */
export type AccessAction = (typeof ACCESS_ACTIONS)[number]

/** Shown by `trc('access', …)`, as the names of the presets are: on a bill, Export is a sale abroad. */
export const ACTION_HEADING: Readonly<Record<AccessAction, string>> = {
  see: trk('See'),
  add: trk('Add'),
  edit: trk('Edit'),
  delete: trk('Delete'),
  export: trk('Export'),
}

/**
 * Export reads as "share or download" because its column holds both billing.share and data.export.
 */
export const ACTION_VERB: Readonly<Record<AccessAction, string>> = {
  see: trk('see'),
  add: trk('add'),
  edit: trk('edit'),
  delete: trk('delete'),
  export: trk('share or download'),
}

/**
 * The same box may fill several cells of a line: billing.write is both add and edit, so the two
 * can only be given together. The order of sections, lines and actions sets the order of
 * GRID_BOXES. Line ids are what the trades use to hide or rename a line.
 */
const GRID = [
  {
    id: 'bills',
    label: trk('Bills'),
    lines: [
      {
        id: 'bills',
        label: trk('Sales bills, estimates and orders'),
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
        label: trk('Returns and credit notes'),
        cells: { add: 'billing.adjust', edit: 'billing.adjust' },
      },
      {
        id: 'payments',
        label: trk('Payments received'),
        cells: {
          see: 'payments.read',
          add: 'payments.write',
          edit: 'payments.write',
          delete: 'billing.refund',
        },
      },
      { id: 'counter', label: trk('Counter (POS) screen'), cells: { see: 'pos.read' } },
    ],
  },
  {
    id: 'customers',
    label: trk('Customers'),
    lines: [
      {
        id: 'customers',
        label: trk('Customers and suppliers'),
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
    label: trk('Items & stock'),
    lines: [
      {
        id: 'items',
        label: trk('Items and selling prices'),
        cells: {
          see: 'catalog.read',
          add: 'catalog.write',
          edit: 'catalog.write',
          delete: 'catalog.write',
        },
      },
      {
        id: 'stock',
        label: trk('Stock in and out, stock count'),
        cells: { see: 'inventory.read', add: 'inventory.write', edit: 'inventory.write' },
      },
    ],
  },
  {
    id: 'cost',
    label: trk('Cost & profit'),
    lines: [
      {
        id: 'cost',
        label: trk('Purchase prices, stock value, margin and profit'),
        cells: { see: 'reports.read' },
      },
    ],
  },
  {
    id: 'purchases',
    label: trk('Purchases & expenses'),
    lines: [
      {
        id: 'purchases',
        label: trk('Purchase bills, orders and supplier dues'),
        cells: { see: 'purchases.read', add: 'purchases.write', edit: 'purchases.write' },
      },
      {
        id: 'expenses',
        label: trk('Expenses and other income (salary, rent)'),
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
    label: trk('Bank & accounts'),
    lines: [
      {
        id: 'bank',
        label: trk('Cash, bank and loans'),
        cells: { see: 'banking.read', add: 'banking.write', edit: 'banking.write' },
      },
      {
        id: 'books',
        label: trk('Books: daybook, ledgers, trial balance'),
        cells: { see: 'accounting.read', add: 'accounting.write' },
      },
    ],
  },
  {
    id: 'reports',
    label: trk('Reports'),
    lines: [
      {
        id: 'statements',
        label: trk('Profit & loss and balance sheet'),
        cells: { see: 'accounting.reports' },
      },
      { id: 'lists', label: trk('Download lists (Excel / CSV)'), cells: { export: 'data.export' } },
    ],
  },
  {
    id: 'gst',
    label: trk('GST'),
    lines: [
      {
        id: 'gst',
        label: trk('GST summaries and returns'),
        cells: { see: 'gst.read', add: 'gst.file' },
      },
    ],
  },
  {
    id: 'settings',
    label: trk('Settings'),
    lines: [
      { id: 'settings', label: trk('Shop settings'), cells: { see: 'settings.read' } },
      { id: 'modules', label: trk('Which modules are on'), cells: { see: 'modules.read' } },
      {
        id: 'documents',
        label: trk('Licences and certificates'),
        cells: { see: 'documents.read' },
      },
      { id: 'assistant', label: trk('The assistant'), cells: { see: 'ai.read' } },
    ],
  },
  {
    id: 'team',
    label: trk('Team'),
    lines: [
      { id: 'security', label: trk('Security log: who did what'), cells: { see: 'security.read' } },
    ],
  },
] as const

/**
 * The conditional takes the union of cells apart one by one. Without it, keyof would see only the
 * actions that all lines share, and since some lines have only see and one has only export,
 * nothing would be left.
 */
type ValueOf<Cells> = Cells extends unknown ? Cells[keyof Cells] : never

/** What can be allowed to a member: an area and a verb. */
export type AccessBox = ValueOf<(typeof GRID)[number]['lines'][number]['cells']>

/**
 * The id is what trades refer to; the label is only shown and may be replaced for a trade.
 */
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

/**
 * The wider type lets any action be looked up on any line, where the literal type knows only the
 * cells that line has.
 */
export const ACCESS_GRID: readonly AccessSection[] = GRID

/**
 * May repeat a box: the items line gives catalog.read once and catalog.write three times. Empty
 * cells add nothing.
 */
export const boxesOfLine = ({ cells }: AccessLine): AccessBox[] =>
  ACCESS_ACTIONS.flatMap((action) => cells[action] ?? [])

const ALL_LINES = ACCESS_GRID.flatMap(({ lines }) => lines)

/** Every box once. Lists of boxes keep this order, so that two can be compared as they stand. */
export const GRID_BOXES: readonly AccessBox[] = [...new Set(ALL_LINES.flatMap(boxesOfLine))]

/**
 * Needs that a box's own line does not show, such as a bill needing a customer and items. Only
 * direct needs belong here: billing.refund names payments.write and reaches billing.read through
 * it.
 */
const FIXED_NEEDS: readonly (readonly [AccessBox, readonly AccessBox[]])[] = [
  ['billing.write', ['billing.read', 'contacts.read', 'catalog.read']],
  ['billing.adjust', ['billing.read']],
  ['billing.refund', ['payments.write']],
  ['payments.write', ['billing.read', 'contacts.read']],
  ['purchases.write', ['contacts.read', 'catalog.read']],
  ['gst.file', ['gst.read']],
]

/**
 * Gives direct needs only. For payments.write these are payments.read from its line, then
 * billing.read and contacts.read from the table.
 */
function needsOf(box: AccessBox): AccessBox[] {
  // A line without a see cell adds nothing here. That is why billing.adjust has its billing.read
  // in the table, and why data.export needs nothing.
  const seen = ALL_LINES.filter((line) => boxesOfLine(line).includes(box)).flatMap(
    ({ cells }) => cells.see ?? [],
  )
  const fixed = FIXED_NEEDS.flatMap(([of, needs]) => (of === box ? needs : []))
  // A see box finds itself on its own line and must not need itself. The set drops doubles, as
  // when billing.write gets billing.read from both sources.
  return [...new Set([...seen, ...fixed])].filter((need) => need !== box)
}

/** What a box cannot work without: nobody edits what they cannot see. */
export const ACCESS_NEEDS: ReadonlyMap<string, readonly AccessBox[]> = new Map(
  GRID_BOXES.map((box) => [box, needsOf(box)]),
)

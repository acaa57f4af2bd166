/** How a cloth and garment wholesaler works: one record. Metres are decimal text. */
export interface WholesaleSettings {
  /** Cuts are counted in steps of so many metres; "0" takes them as measured. */
  cutStepMetres: string
  cutMode: 'UP' | 'NEAREST'
  /** With less than this left, a roll is a remnant. */
  fentBelowMetres: string
  /** What a new agent earns. */
  agentRateBps: number
}

export interface BundleLine {
  productId: string
  name: string
  /** Pieces in one pack. */
  quantity: number
}

export interface GarmentBundle {
  id: string
  /** The sizes of one article, or parts that are sold together. */
  kind: 'PACK' | 'SET'
  name: string
  parentProductId?: string | null
  pieces: number
  lines: readonly BundleLine[]
}

/** What a length of cloth is called when it comes in. */
export type UnitKind = 'THAN' | 'TAKA' | 'ROLL'

export interface ClothRoll {
  id: string
  rollNo: string
  /** Kept answers of an earlier version have none. */
  unitKind?: UnitKind
  itemName: string
  shade?: string | null
  dyeLot?: string | null
  supplierName?: string | null
  /** Metres that came, and metres that are left. */
  length: string
  remaining: string
  /** Open, a remnant, or used up. */
  status: 'LIVE' | 'FENT' | 'USED'
}

/** The rolls of one cloth. */
export interface RollSummary {
  productId: string
  itemName: string
  wholeRolls: number
  /** Besides the whole rolls. */
  partMetres: string
  totalMetres: string
  fentRolls: number
  /** What the item itself says is in stock. */
  stockMetres: string | null
}

export interface GarmentAgent {
  id: string
  /** As it stands on bills. */
  name: string
  phone?: string | null
  rateBps: number
}

export interface AgentCommissionRow {
  /** None for a name that stands on bills alone. */
  agentId?: string | null
  name: string
  inList: boolean
  salesPaise: number
  returnsPaise: number
  commissionPaise: number
  duePaise: number
}

export interface AgentOutstanding {
  name: string
  outstandingPaise: number
  openBills: number
  bills: readonly {
    invoiceId: string
    invoiceNumber?: string | null
    invoiceDate: string
    customerName?: string | null
    balanceDuePaise: number
  }[]
}

export interface AgentPayout {
  id: string
  agent: { name: string }
  settledAt: string
  amountPaise: number
}

export type BaleStatus = 'PACKED' | 'DISPATCHED' | 'DELIVERED'

export interface BaleLine {
  /** None for a line of free text. */
  productId?: string | null
  description: string
  quantity: string
  unit: string
}

export interface Bale {
  id: string
  baleNo: string
  status: BaleStatus
  contactId: string | null
  buyerName: string | null
  invoiceId: string | null
  invoiceNumber: string | null
  /** A form that is opened again begins with the godown in which the bale lies. */
  godownId: string | null
  godownName: string | null
  notes: string | null
  lrNo: string | null
  transporterName: string | null
  lines: readonly BaleLine[]
  /** One for each unit: metres and pieces are never added up. */
  totals: readonly { quantity: string; unit: string }[]
}

export interface LrBookEntry {
  lrNo: string
  transporterName?: string | null
  lrDate?: string | null
  vehicleNo?: string | null
  baleNos: readonly string[]
  buyers: readonly string[]
  invoiceNumbers: readonly string[]
  delivered: boolean
}

export interface LrBook {
  items: readonly LrBookEntry[]
  /** Those who took bales before. */
  transporters: readonly string[]
}

/** What went out of one godown. */
export interface GodownDispatchRow {
  /** Null for bills that name none. */
  godownId: string | null
  godownName: string
  lines: number
  bills: number
  bales: number
}

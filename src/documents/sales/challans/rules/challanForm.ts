/*
 * Holds the draft of a delivery challan and its way to and from the server. A saved challan is
 * opened as a draft of plain texts by draftOfChallan, and challanBody checks the edited draft and
 * builds what is sent. Picks of batch and serials are kept apart from the rows and joined to them
 * by the row's key. For an existing challan the saved one is needed again at the end, as it
 * decides whether a blank field is sent as null or left out.
 */
import { present } from '#/billing/present'
import { tr } from '#/i18n/tr'
import { stateName } from '#/masters/parties/rules/states'
import { wholePieces } from '#/sell/bill/rules/imei'
import { tradeFieldsProblem } from '#/trade/rules/tradeFieldsProblem'
import type { TradeView } from '#/trade/rules/tradeView'
import type { FieldValues } from '#/trade/rules/withField'
import type { PartyPick } from '#/documents/parts/partyPick'
import { buildItemLines, type DocLineRow, rowKeyOf } from '#/documents/rules/docLine'
import { trimQty } from '#/documents/rules/savedLine'
import type { ChallanBody, DeliveryChallan, ShipTo } from '#/documents/sales/client'
import { type FormProblem, problemWith } from '#/documents/sales/rules/formProblem'
import { partyName } from '#/documents/sales/rules/partyName'

/** Which pieces of a row go out. */
export interface Picked {
  /** Empty leaves the batch to the server. */
  batchId: string
  serials: readonly string[]
}

/**
 * One object shared by all rows without a pick, so it has to be copied and not changed in place.
 */
export const NOT_PICKED: Picked = { batchId: '', serials: [] }

export type ShipToTexts = Record<
  'name' | 'line1' | 'line2' | 'city' | 'stateCode' | 'pincode',
  string
>

export const EMPTY_ADDRESS: ShipToTexts = {
  name: '',
  line1: '',
  line2: '',
  city: '',
  stateCode: '',
  pincode: '',
}

/** What is typed of a challan. */
export interface ChallanDraft {
  party: PartyPick | null
  /** Null until somebody chooses: the shop's trade has its usual one. */
  reason: string | null
  rows: readonly DocLineRow[]
  /** By the row: two batches of one medicine are two rows. */
  picked: Readonly<Record<string, Picked>>
  vehicleNumber: string
  lrNumber: string
  ewayBillNumber: string
  poNumber: string
  poDate: string
  deliveryDate: string
  /** Null until somebody types: the suggested terms are shown until then. */
  notes: string | null
  projectId: string
  /** Null while the goods go to the customer's own address. */
  shipTo: ShipToTexts | null
  tradeFields: FieldValues
}

export const EMPTY_CHALLAN: ChallanDraft = {
  party: null,
  reason: null,
  rows: [],
  picked: {},
  vehicleNumber: '',
  lrNumber: '',
  ewayBillNumber: '',
  poNumber: '',
  poDate: '',
  deliveryDate: '',
  notes: null,
  projectId: '',
  shipTo: null,
  tradeFields: null,
}

/**
 * Cuts a saved time to its day: "2025-03-04T00:00:00.000Z" gives "2025-03-04", and null gives
 * blank text.
 */
const dayOf = (saved: string | null | undefined): string => saved?.slice(0, 10) ?? ''

/**
 * Picks are filed under the id of the saved line, and that has to be the key rowKeyOf gives for
 * the row. Missing notes become blank text and not null, because null would bring the suggested
 * terms into a challan that was saved without any.
 */
export function draftOfChallan(saved: DeliveryChallan): ChallanDraft {
  const { contactId, reason, lines, shipTo } = saved
  return {
    party: { serverId: contactId, name: partyName(saved.buyerSnapshot, tr('Customer')) },
    reason,
    rows: lines.map((line) =>
      present<DocLineRow>({
        lineId: line.id,
        productId: line.productId,
        name: line.sourceName,
        unit: line.unit ?? '',
        qty: trimQty(line.quantity),
        rate: '',
        description: line.description || undefined,
        tradeFields: line.tradeFields ?? undefined,
      }),
    ),
    picked: Object.fromEntries(
      lines.map((line) => [
        line.id,
        { batchId: line.batchId ?? '', serials: line.serialNumbers ?? [] },
      ]),
    ),
    vehicleNumber: saved.vehicleNumber ?? '',
    lrNumber: saved.lrNumber ?? '',
    ewayBillNumber: saved.ewayBillNumber ?? '',
    poNumber: saved.poNumber ?? '',
    poDate: dayOf(saved.poDate),
    deliveryDate: dayOf(saved.deliveryDate),
    notes: saved.notes ?? '',
    projectId: saved.contractProjectId ?? '',
    shipTo: shipTo ? { ...EMPTY_ADDRESS, ...shipTo } : null,
    tradeFields: saved.tradeFields,
  }
}

/**
 * Spaces and dashes go, and digits after the twelfth are cut: "1234 5678 9012" becomes
 * "123456789012". ewayProblem below counts characters of any kind, so it relies on text that went
 * through here.
 */
export const ewayDigits = (typed: string): string => typed.replace(/\D/g, '').slice(0, 12)
export const ewayProblem = (typed: string): string | null =>
  typed === '' || typed.length === 12 ? null : tr('An e-way bill number has 12 digits.')

/**
 * The PIN code is not required. The state is compared without a trim as it comes from a picker.
 */
export const isComplete = ({ line1, city, stateCode }: ShipToTexts): boolean =>
  line1.trim() !== '' && city.trim() !== '' && stateCode !== ''

/**
 * A PIN code without exactly six digits is left out and not refused: "3800" is not sent, while the
 * rest of the address is.
 */
const addressOf = (typed: ShipToTexts): ShipTo =>
  present({
    name: typed.name.trim() || undefined,
    line1: typed.line1.trim(),
    line2: typed.line2.trim() || undefined,
    city: typed.city.trim(),
    state: stateName(typed.stateCode),
    stateCode: typed.stateCode,
    pincode: /^\d{6}$/.test(typed.pincode) ? typed.pincode : undefined,
  })

export const needsAddress = (): string =>
  tr('Needs an address line, a city and a state before it can go on the challan.')

interface Tracked {
  serial: ReadonlySet<string>
  batch: ReadonlySet<string>
}

/**
 * Reason and notes are passed beside the draft because they may still be null in it, while the
 * form already shows the usual reason and the suggested terms. challanBody reads these two and not
 * the draft's.
 */
interface Written {
  draft: ChallanDraft
  /** As they stand in the form. */
  reason: string
  notes: string
  existing: DeliveryChallan | undefined
  tracked: Tracked
  trade: TradeView
  /** An older server takes fewer fields. */
  knowsTradeFields: boolean
}

/**
 * Null and an object without keys both count as nothing filled in.
 */
const hasAny = (values: FieldValues): boolean => Object.keys(values ?? {}).length > 0

const pickedOf = (draft: ChallanDraft, row: DocLineRow): Picked =>
  draft.picked[rowKeyOf(row)] ?? NOT_PICKED

/** What is sent, or the first thing that is wrong. */
export function challanBody(written: Written): ChallanBody | FormProblem {
  const { draft, reason, notes, existing, tracked, trade, knowsTradeFields } = written
  const { party, rows, shipTo, tradeFields } = draft
  // The checks run from customer to items to details and stop at the first problem, which also
  // names the part of the form it belongs to.
  if (!party) return problemWith.customer(tr('Say who the goods are going to.'))
  const lines = buildItemLines(rows)
  if (!lines.ok) return problemWith.items(lines.error)
  // A row of 3 pieces with 2 serials chosen is refused, and so is one with too many, as after the
  // quantity was lowered.
  const lacksSerials = rows.some(
    (row) =>
      tracked.serial.has(row.productId) &&
      wholePieces(row.qty) !== pickedOf(draft, row).serials.length,
  )
  if (lacksSerials) {
    return problemWith.items(tr('Choose the serial numbers that go out — one for each piece.'))
  }
  const eway = ewayProblem(draft.ewayBillNumber)
  if (eway) return problemWith.details(eway)
  const hasAddress = shipTo !== null && isComplete(shipTo)
  // An address that was opened but left blank does not block the challan; it counts as none. One
  // with some text that is still incomplete does, or the typed part would be lost unnoticed.
  if (shipTo && !hasAddress && Object.values(shipTo).some((text) => text.trim() !== '')) {
    return problemWith.details(needsAddress())
  }
  const sections = trade.sections
  const ofHeader = tradeFieldsProblem(
    ...([trade.trade ?? 'other', sections, 'header', 'challan', tradeFields] as const),
  )
  if (ofHeader) return problemWith.details(ofHeader)

  /** What was emptied is sent as emptied; what never was there is not sent. */
  const text = (typed: string, saved: unknown) => typed.trim() || (saved ? null : undefined)
  // Empty for a new challan, so that a blank field there gives undefined. On a saved challan with
  // a vehicle number, a blanked field gives null, which clears it.
  const before: Partial<DeliveryChallan> = existing ?? {}
  // Where knowsTradeFields is false the spread further down adds nothing, so those fields are not
  // sent even if filled; the checks above have run on them all the same.
  return present<ChallanBody>({
    contactId: party.serverId,
    reason,
    lines: rows.map((row, at) => {
      // Relies on buildItemLines giving one line per row in the same order; if it skipped a row,
      // quantities would land on the wrong items.
      const { quantity, description } = lines.value[at]!
      const { batchId, serials } = pickedOf(draft, row)
      return present({
        productId: row.productId,
        quantity,
        description,
        batchId: tracked.batch.has(row.productId) ? batchId || undefined : undefined,
        serialNumbers: tracked.serial.has(row.productId) ? serials : undefined,
        tradeFields: knowsTradeFields ? row.tradeFields : undefined,
      })
    }),
    vehicleNumber: text(draft.vehicleNumber, before.vehicleNumber),
    notes: text(notes, before.notes),
    contractProjectId: draft.projectId || (existing ? null : undefined),
    challanDate: existing?.challanDate,
    ...(knowsTradeFields && {
      lrNumber: text(draft.lrNumber, before.lrNumber),
      ewayBillNumber: text(draft.ewayBillNumber, before.ewayBillNumber),
      poNumber: text(draft.poNumber, before.poNumber),
      poDate: text(draft.poDate, before.poDate),
      deliveryDate: text(draft.deliveryDate, before.deliveryDate),
      shipTo: hasAddress ? addressOf(shipTo) : before.shipTo ? null : undefined,
      tradeFields: hasAny(tradeFields)
        ? tradeFields
        : hasAny(before.tradeFields)
          ? null
          : undefined,
    }),
  })
}

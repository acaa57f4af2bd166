/*
 * Sums up a courier's open work in four tiles: parcels to send, on the way and to bill, and cash
 * on delivery to hand on. `useSnapshot` gets the report, and `tilesOf` picks the figures from it.
 */
import { courierReport } from '#/desks/transport/courier/client'
import type { CourierReport } from '#/desks/transport/courier/rules/parcel'
import { useSnapshot } from '#/books/reports/parts/useSnapshot'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { type StripProps, type Tile, TileStrip } from './TileStrip'

const DELAY_MS = 300

/** A courier's parcels that somebody has to see to, whenever they were booked. */
export function ParcelStrip(props: StripProps) {
  const summary = useSnapshot(
    'card|courier|summary',
    async (): Promise<Shown> => courierReport({}),
    {
      online: props.online,
      example: { booked: 0, inTransit: 0, unbilledParcels: 0, codWaitingPaise: 0 },
      delayMs: DELAY_MS,
    },
  )
  return <TileStrip {...props} summary={summary} tilesOf={tilesOf} />
}

/**
 * Label, figure and lateness are all that differ; every tile has the same line and opens the
 * courier desk.
 */
const tileOf = (label: string, figure: string, isLate = false): Tile => ({
  label,
  figure,
  line: tr('Open parcels'),
  isLate,
  opens: 'courier',
})

const countOf = (parcels: number): string =>
  trf(parcels === 1 ? '{0} parcel' : '{0} parcels', parcels)

/**
 * Only the fields that the tiles show, so a new tile needs its field here and in the example
 * above.
 */
type Shown = Pick<CourierReport, 'booked' | 'inTransit' | 'unbilledParcels' | 'codWaitingPaise'>

/**
 * Waiting to go and being in transit are normal and never marked late. Unbilled parcels and cash
 * still held are marked from the first one on.
 */
const tilesOf = ({ booked, inTransit, unbilledParcels, codWaitingPaise }: Shown): Tile[] => [
  tileOf(tr('Waiting to go'), countOf(booked)),
  tileOf(tr('In transit'), countOf(inTransit)),
  tileOf(tr('Waiting for a bill'), countOf(unbilledParcels), unbilledParcels > 0),
  tileOf(tr('COD waiting to be handed on'), formatPaise(codWaitingPaise), codWaitingPaise > 0),
]

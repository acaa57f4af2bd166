import type { StockSerial } from '#/masters/stock/client'
import type { TradeValues } from '#/trade/rules/tradeField'
import { withField } from '#/trade/rules/withField'
import type { BillRow } from './BillDraft'

/** What a line says of a vehicle, and what the stock calls it. */
const FACTS = [
  ['vColour', 'colour'],
  ['vEngineNo', 'engineNo'],
  ['vKeyNo', 'keyNo'],
] as const

type Numbered = Pick<BillRow, 'serials' | 'tradeFields' | 'vehicles'>

const textOf = (value: unknown): string | null =>
  typeof value === 'string' && value ? value : null

/** What the stock knows of all the line's vehicles alike: two of them share a colour, never an engine. */
function factsOf({ serials, vehicles }: Numbered): Partial<Record<string, string>> {
  const picked = serials.map((serial) => vehicles.find(({ serialNo }) => serialNo === serial))
  return Object.fromEntries(
    FACTS.flatMap(([key, name]) => {
      const fact = picked[0]?.[name]
      return fact && picked.every((vehicle) => vehicle?.[name] === fact) ? [[key, fact]] : []
    }),
  )
}

/** What a vehicle filled in goes with it, or another one's engine would be on the paper; what was typed stays. */
function follow(row: Numbered, next: Numbered): Numbered {
  const [before, now] = [factsOf(row), factsOf(next)]
  const chassis = next.serials.length === 1 ? next.serials[0] : undefined
  const filled = FACTS.reduce<TradeValues | null>(
    (fields, [key]) => {
      const value = fields?.[key]
      return !value || value === before[key] ? withField(fields, key, now[key]) : fields
    },
    withField(row.tradeFields, 'vChassisNo', chassis),
  )
  return { ...next, tradeFields: filled }
}

/** The line with these chassis numbers. */
export const withChassis = (row: Numbered, serials: readonly string[]): Numbered =>
  follow(row, { ...row, serials })

/** The line once the stock has said what it knows of one of its vehicles. */
export const withVehicle = (row: Numbered, vehicle: StockSerial): Numbered =>
  row.vehicles.some(({ serialNo }) => serialNo === vehicle.serialNo)
    ? row
    : follow(row, { ...row, vehicles: [...row.vehicles, vehicle] })

/** Of a line that was put aside or saved nobody knows who filled it in: its numbers are those of its vehicle. */
export function vehiclesOn({
  serials,
  tradeFields,
}: Pick<BillRow, 'serials' | 'tradeFields'>): StockSerial[] {
  const [serialNo, second] = serials
  if (!serialNo || second) return []
  const facts = FACTS.map(([key, name]) => [name, textOf(tradeFields?.[key])])
  return [{ serialNo, ...Object.fromEntries(facts) }]
}

import type { Route } from '#/shell/areas'
import type { ReportKey } from '#/trade/rules/tradeProfile'

export type ReportInput = 'period' | 'periodSearch' | 'party' | 'day' | 'search' | 'none'

/** A report that only some trades have. The server makes a table of it, and one screen shows them all. */
export interface TradeReport {
  title: string
  /** What is asked for on its screen: a period, where nothing else is said. */
  input?: ReportInput
  /** Until the desk whose work it tells of is built, the report has nothing to tell. */
  desk?: Route
  /** The desk's own screen shows it. */
  opens?: Route
  /** It is kept by hand, and drawn by what `screens/trade/registers.tsx` has for it. */
  isRegister?: true
}

/** How a value is written: money in paise, a day, a quantity as a text, or as it is. */
export interface ColumnLook {
  label: string
  kind: 'text' | 'int' | 'qty' | 'paise' | 'date'
}

type Known = { readonly [Key in ReportKey]?: TradeReport }
/** Shown wherever the shop has the desk in its menu. */
type Own = Readonly<Record<string, TradeReport & { desk: Route }>>
type Columns = Readonly<Record<string, ColumnLook>>
// oxlint-disable-next-line typescript/no-generated-empty-object-type -- what is left out adds no key
type None = Readonly<Record<never, never>>

/**
 * What a desk adds to the reports; its server area answers them with `tradeReports({ … })`.
 *
 *     export const rentalsReports = areaReports({
 *       own: { goodsOut: { title: trk('Goods out'), input: 'none', desk: { name: 'rentals' } } },
 *     })
 */
export const areaReports = <
  const Reports extends Known = None,
  const More extends Own = None,
  const Added extends Columns = None,
>(parts: {
  /** Those that the trades' own lists name. */
  reports?: Reports & { readonly [Key in Exclude<keyof Reports, ReportKey>]: never }
  own?: More
  /** Only those that no other report has yet. */
  columns?: Added
}) => ({
  reports: (parts.reports ?? {}) as Reports,
  own: (parts.own ?? {}) as More,
  columns: (parts.columns ?? {}) as Added,
})

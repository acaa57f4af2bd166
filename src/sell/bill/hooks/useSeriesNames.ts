import { DEFAULT_SERIES } from '#/billing/billOptions'
import { getNumberingSeries } from '#/billing/client'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import { useLoad } from '#/ui/page/useLoad'

async function invoiceSeries(): Promise<string[]> {
  const answer = await getNumberingSeries()
  const series = isValueObject(answer) && Array.isArray(answer['series']) ? answer['series'] : []
  return series
    .flatMap((one: unknown) =>
      isValueObject(one) && one['documentType'] === 'invoice' ? [one['series']] : [],
    )
    .filter((name) => typeof name === 'string')
}

/** The series in which bills are numbered; offline the one that every shop has, and the bill's own. */
export function useSeriesNames(own: string | undefined): readonly string[] {
  const { data = [] } = useLoad(invoiceSeries)
  return [...new Set([DEFAULT_SERIES, ...data, ...(own ? [own] : [])])]
}

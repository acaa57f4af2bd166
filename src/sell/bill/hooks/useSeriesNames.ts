import { useEffect, useState } from 'react'
import { DEFAULT_SERIES } from '../../../billing/billOptions'
import { getNumberingSeries } from '../../../billing/client'
import { isValueObject } from '../../../trade/rules/cleanTradeFields'

/** The series in which bills are numbered; offline the one that every shop has, and the bill's own. */
export function useSeriesNames(online: boolean, own: string | undefined): readonly string[] {
  const [names, setNames] = useState<readonly string[]>([])
  useEffect(() => {
    if (!online) return undefined
    let isShown = true
    const read = async () => {
      const answer = await getNumberingSeries().catch(() => null)
      const series =
        isValueObject(answer) && Array.isArray(answer['series']) ? answer['series'] : []
      const found = series.flatMap((one: unknown) =>
        isValueObject(one) && one['documentType'] === 'invoice' ? [one['series']] : [],
      )
      if (isShown) setNames(found.filter((name) => typeof name === 'string'))
    }
    void read()
    return () => {
      isShown = false
    }
  }, [online])
  return [...new Set([DEFAULT_SERIES, ...names, ...(own ? [own] : [])])]
}

import { useState } from 'react'
import { isForbidden } from '#/ui/page/failures'
import { useLoad } from '#/ui/page/useLoad'
import { listUnits } from '../listUnits'

export type ShopUnits = ReturnType<typeof useUnits>

/** The shop's units with their conversions, and which form stands open above them. */
export function useUnits() {
  const { data, error, reload } = useLoad(listUnits)
  const [form, setForm] = useState<'unit' | 'conversion'>()
  return {
    units: data?.units ?? [],
    conversions: data?.conversions ?? [],
    loading: !data && !error,
    error,
    denied: isForbidden(error),
    reload,
    form,
    setForm,
    /** Closes the form that has added something, and shows what it added. */
    added: () => {
      setForm(undefined)
      void reload()
    },
  }
}

import { useEffect, useState } from 'react'

/** A value once it has stood still for so long; null while it has not. */
export function useSettled(value: string, ms: number): string | null {
  const [settled, setSettled] = useState<string | null>(null)
  useEffect(() => {
    const timer = setTimeout(() => setSettled(value), ms)
    return () => clearTimeout(timer)
  }, [value, ms])
  return settled === value ? value : null
}

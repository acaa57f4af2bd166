import { useEffect, useState } from 'react'
import { useConnection } from '../store/useConnection'
import { cachedRoundOff, refreshRoundOff } from './roundOff'

/** Undefined until the phone has looked, then what it knows, then what the server says. */
export function useRoundOff(): boolean | undefined {
  const { online } = useConnection()
  const [on, setOn] = useState<boolean>()
  useEffect(() => {
    let shown = true
    const take = (known: boolean) => {
      if (shown) setOn(known)
    }
    const read = async () => {
      take(await cachedRoundOff())
      if (online) take(await refreshRoundOff())
    }
    void read()
    return () => {
      shown = false
    }
  }, [online])
  return on
}
